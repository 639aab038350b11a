/*
 * Reads the `systemHealth` resource as `SystemHealth` models; the requests themselves are left to
 * the base class.
 */
import { Injectable } from '@angular/core';
import { SystemHealth } from './system-health';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class SystemHealthDataSource extends RestDataSource<SystemHealth> {
  protected readonly resourcePath = 'systemHealth';
  protected readonly objectType = SystemHealth;
}

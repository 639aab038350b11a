/*
 * Connects the REST resource `portAccessControlSettings` to the model class of its objects, with
 * one instance for the whole app. The base class does the work with the three values given here.
 */
import { Injectable } from '@angular/core';
import { PortAccessControlSettings } from './port-access-control-settings';
import { RADIUS_SERVER_TOGETHER } from '@common/networks/radius-server';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class PortAccessControlSettingsDataSource extends RestDataSource<PortAccessControlSettings> {
  protected readonly resourcePath = 'portAccessControlSettings';
  protected readonly objectType = PortAccessControlSettings;
  protected override readonly together = [RADIUS_SERVER_TOGETHER];
}

import { Injectable } from '@angular/core';
import { WiredNetwork } from './wired-network';
import { RestDataSource } from '@common/session/rest-data-source';

/** The default settings of a new wired network. */
@Injectable({ providedIn: 'root' })
export class DefaultWiredNetworkDataSource extends RestDataSource<WiredNetwork> {
  protected readonly resourcePath = 'defaultWiredNetwork';
  protected readonly objectType = WiredNetwork;
}

import { Injectable } from '@angular/core';
import { SiteCapabilities } from './site-capabilities';
import { RestDataSource } from '@common/session/rest-data-source';

/** Only `CapabilitiesService` uses this. All others ask that service. */
@Injectable({ providedIn: 'root' })
export class CapabilitiesDataSource extends RestDataSource<SiteCapabilities> {
  protected readonly resourcePath = 'capabilities';
  protected readonly objectType = SiteCapabilities;
}

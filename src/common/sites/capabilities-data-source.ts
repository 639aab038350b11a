import { Injectable } from '@angular/core';
import { SiteCapabilities } from './site-capabilities';
import { RestDataSource } from '@common/session/rest-data-source';

/** Read by `CapabilitiesService` only, which answers everybody else. */
@Injectable({ providedIn: 'root' })
export class CapabilitiesDataSource extends RestDataSource<SiteCapabilities> {
  protected readonly resourcePath = 'capabilities';
  protected readonly objectType = SiteCapabilities;
}

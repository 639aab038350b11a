import { Injectable } from '@angular/core';
import { SiteGraphTopology, type SiteGraphTopologyData } from './site-graph-topology';
import { RestDataSource } from '@common/session/rest-data-source';

export class SiteTopologyContainer {
  readonly siteGraphTopology?: SiteGraphTopology;

  constructor(reply?: SiteGraphTopologyData | null) {
    this.siteGraphTopology = reply ? new SiteGraphTopology(reply) : undefined;
  }
}

@Injectable({ providedIn: 'root' })
export class SiteTopologyDataSource extends RestDataSource<SiteTopologyContainer> {
  protected readonly resourcePath = 'graphTopology';
  protected readonly objectType = SiteTopologyContainer;
}

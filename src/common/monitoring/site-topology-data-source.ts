/*
 * Reads the topology graph of a site, leaving the requests to the base class, which is told the
 * path and the class for the replies.
 */
import { Injectable } from '@angular/core';
import { SiteGraphTopology } from './site-graph-topology';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class SiteTopologyDataSource extends RestDataSource<SiteGraphTopology> {
  protected readonly resourcePath = 'graphTopology';
  protected readonly objectType = SiteGraphTopology;
}

import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { SpanningTreeSettings, type SpanningTreeSettingsData } from './spanning-tree-settings';
import { RestDataSource } from '@common/session/rest-data-source';
import { ApiSpanningTreeAction } from '@common/vocabulary/api-enums';

export class SpanningTreeContainer {
  readonly spanningTree: SpanningTreeSettings;

  constructor(reply: SpanningTreeSettingsData) {
    this.spanningTree = new SpanningTreeSettings(reply);
  }
}

/** `update` takes the whole settings, or `{ useRstp }` alone. */
@Injectable({ providedIn: 'root' })
export class SpanningTreeDataSource extends RestDataSource<SpanningTreeContainer> {
  protected readonly resourcePath = 'spanningTree';
  protected readonly objectType = SpanningTreeContainer;

  computeDevicesBridgePriority(): Observable<unknown> {
    return this.executeAction({}, { action: ApiSpanningTreeAction.ComputeDevicesBridgePriority });
  }
}

import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { SpanningTreeSettings } from './spanning-tree-settings';
import { RestDataSource } from '@common/session/rest-data-source';
import { ApiSpanningTreeAction } from '@common/vocabulary/api-enums';

/** `update` takes either the whole settings or `{ useRstp }`. */
@Injectable({ providedIn: 'root' })
export class SpanningTreeDataSource extends RestDataSource<SpanningTreeSettings> {
  protected readonly resourcePath = 'spanningTree';
  protected readonly objectType = SpanningTreeSettings;

  computeDevicesBridgePriority(): Observable<unknown> {
    return this.executeAction({}, { action: ApiSpanningTreeAction.ComputeDevicesBridgePriority });
  }
}

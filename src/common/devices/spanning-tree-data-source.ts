import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { SpanningTreeSettings } from './spanning-tree-settings';
import { RestDataSource } from '@common/session/rest-data-source';
import { ApiSpanningTreeAction } from '@common/vocabulary/api-enums';

/** `update` takes the whole settings, or `{ useRstp }` alone. */
@Injectable({ providedIn: 'root' })
export class SpanningTreeDataSource extends RestDataSource<SpanningTreeSettings> {
  protected readonly resourcePath = 'spanningTree';
  protected readonly objectType = SpanningTreeSettings;

  computeDevicesBridgePriority(): Observable<unknown> {
    return this.executeAction({}, { action: ApiSpanningTreeAction.ComputeDevicesBridgePriority });
  }
}

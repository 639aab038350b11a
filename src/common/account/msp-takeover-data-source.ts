import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { MspTakeover } from './msp-takeover';
import { RestDataSource } from '@common/session/rest-data-source';
import { ApiMspTakeoverAction } from '@common/vocabulary/api-enums';

/** The pending request of a service provider to manage sites of this account. A read fails when there is none. */
@Injectable({ providedIn: 'root' })
export class MspTakeoverDataSource extends RestDataSource<MspTakeover> {
  protected readonly resourcePath = 'mspTakeover';
  protected readonly objectType = MspTakeover;
  protected override readonly siteRelated = false;

  acceptMspTakeoverRequest(siteIds: string[]): Observable<unknown> {
    return this.executeAction({ siteIds }, { action: ApiMspTakeoverAction.AcceptMspTakeoverRequest });
  }

  denyMspTakeoverRequest(): Observable<unknown> {
    return this.executeAction({}, { action: ApiMspTakeoverAction.DenyMspTakeoverRequest });
  }
}

import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { MspTakeover, type MspTakeoverData } from './msp-takeover';
import { RestDataSource } from '@common/session/rest-data-source';
import { ApiMspTakeoverAction } from '@common/vocabulary/api-enums';

export class MspTakeoverContainer {
  private readonly mspTakeover: MspTakeover;

  constructor(reply: MspTakeoverData) {
    this.mspTakeover = new MspTakeover(reply);
  }

  getMspTakeover(): MspTakeover {
    return this.mspTakeover;
  }
}

/** The pending request of a service provider to manage sites of this account. A read fails when there is none. */
@Injectable({ providedIn: 'root' })
export class MspTakeoverDataSource extends RestDataSource<MspTakeoverContainer> {
  protected readonly resourcePath = 'mspTakeover';
  protected readonly objectType = MspTakeoverContainer;
  protected override readonly siteRelated = false;

  acceptMspTakeoverRequest(siteIds: string[]): Observable<unknown> {
    return this.executeAction({ siteIds }, { action: ApiMspTakeoverAction.AcceptMspTakeoverRequest });
  }

  denyMspTakeoverRequest(): Observable<unknown> {
    return this.executeAction({}, { action: ApiMspTakeoverAction.DenyMspTakeoverRequest });
  }
}

import { Injectable } from '@angular/core';
import { catchError, EMPTY, ignoreElements, type Observable, of } from 'rxjs';
import { MspTakeover } from './msp-takeover';
import { isAnswerLost } from '@common/session/connectivity-issue-service';
import { RestDataSource } from '@common/session/rest-data-source';
import { ApiMspTakeoverAction } from '@common/vocabulary/api-enums';

/** The pending request of a service provider to manage sites of this account. A read fails when there is none. */
@Injectable({ providedIn: 'root' })
export class MspTakeoverDataSource extends RestDataSource<MspTakeover> {
  protected readonly resourcePath = 'mspTakeover';
  protected readonly objectType = MspTakeover;
  protected override readonly siteRelated = false;

  acceptMspTakeoverRequest(siteIds: string[]): Observable<unknown> {
    const { findAnswer: findOutcome } = this;
    return this.executeAction({ siteIds }, { action: ApiMspTakeoverAction.AcceptMspTakeoverRequest, findOutcome });
  }

  denyMspTakeoverRequest(): Observable<unknown> {
    const { findAnswer: findOutcome } = this;
    return this.executeAction({}, { action: ApiMspTakeoverAction.DenyMspTakeoverRequest, findOutcome });
  }

  /**
   * If the answer is lost, the command has taken place once the request is gone. After a refusal the request may be
   * gone, too, but then another phone has answered it, perhaps differently.
   */
  private readonly findAnswer = (failure: unknown): Observable<unknown> | undefined =>
    isAnswerLost(failure)
      ? this.readNow({}).pipe(
          ignoreElements(),
          catchError((error) => (this.connectivityIssueService.isNotFoundError(error) ? of({}) : EMPTY)),
        )
      : undefined;
}

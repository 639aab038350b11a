import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, ignoreElements, type Observable, of, tap } from 'rxjs';
import { MspTakeover } from './msp-takeover';
import { AlertType } from '@common/monitoring/alert-type';
import { GlobalAlertsDataSource } from '@common/monitoring/global-alerts-data-source';
import { isAnswerLost } from '@common/session/connectivity-issue-service';
import { RestDataSource } from '@common/session/rest-data-source';
import { UserSiteRole } from '@common/session/user-site-role';
import { SiteDataSource } from '@common/sites/site-data-source';
import { ApiMspTakeoverAction } from '@common/vocabulary/api-enums';

/** The pending request of a service provider to manage sites of this account. A read fails when there is none. */
@Injectable({ providedIn: 'root' })
export class MspTakeoverDataSource extends RestDataSource<MspTakeover> {
  protected readonly resourcePath = 'mspTakeover';
  protected readonly objectType = MspTakeover;
  protected override readonly siteRelated = false;
  private readonly alerts = inject(GlobalAlertsDataSource);
  private readonly sites = inject(SiteDataSource);

  /** Afterwards, the provider manages these sites, and the user is only an operator there. */
  acceptMspTakeoverRequest(siteIds: string[]): Observable<unknown> {
    const { mspId, mspName } = this.getLastKnownDataSubject().value ?? {};
    const after = { mspId, mspName, userRoleOnSite: UserSiteRole.OPERATOR.getApiId() };
    return this.answerRequest(ApiMspTakeoverAction.AcceptMspTakeoverRequest, { siteIds }).pipe(
      tap(() => siteIds.forEach((id) => this.sites.openChanges.showWritten({ siteId: undefined, id, after }))),
    );
  }

  denyMspTakeoverRequest(): Observable<unknown> {
    return this.answerRequest(ApiMspTakeoverAction.DenyMspTakeoverRequest, {});
  }

  /** Hides the alert about the request at once, so that the user can't answer a second time. */
  private answerRequest(action: ApiMspTakeoverAction, body: object): Observable<unknown> {
    const known = this.alerts.getLastKnownDataSubject().value?.alertList ?? [];
    const requests = known.filter(({ type }) => type === AlertType.MSP_TAKEOVER_REQUEST);
    return this.executeAction(body, { action, findOutcome: this.findAnswer }).pipe(
      tap(() => requests.forEach(({ id }) => this.alerts.openChanges.showDeleted(undefined, id))),
    );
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

import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { PotentialSiteContainer } from './potential-site';
import { type PotentialSiteRequest } from './potential-site-request';
import { isUnanswered } from '@common/session/connectivity-issue-service';
import { answeredAs, ApiPrefix } from '@common/session/resource-reader';
import { RestDataSource } from '@common/session/rest-data-source';
import { ApiMapAction } from '@common/vocabulary/api-enums';

/** Asks the cloud which new sites the detected devices can form. */
@Injectable({ providedIn: 'root' })
export class DetectedDeviceDataSource extends RestDataSource<PotentialSiteContainer> {
  protected readonly resourcePath = 'potentialSite';
  protected readonly objectType = PotentialSiteContainer;
  protected override readonly siteRelated = false;
  protected override readonly apiPrefix = ApiPrefix.API_NEXT;

  /**
   * This is a question, so a refusal is handled like that of a read. But unlike a read it isn't repeated, so the user
   * must be told if there is no answer.
   */
  detectPotentialDevices(request: PotentialSiteRequest): Observable<PotentialSiteContainer> {
    return this.executeAction(request, { action: ApiMapAction.Map, changesNothing: true }, (error) =>
      isUnanswered(error)
        ? this.connectivityIssueService.handleActionError(error)
        : this.connectivityIssueService.handleReadError(error, this.resourcePath),
    ).pipe(answeredAs(PotentialSiteContainer));
  }
}

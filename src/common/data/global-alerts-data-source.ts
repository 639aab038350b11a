import { Injectable } from '@angular/core';
import { AlertReplyContainer } from '@common/models/alert-container';
import { RestDataSource } from '@common/session/rest-data-source';

/** The alerts of the account. Pages read them through `CombinedAlertDatasource`. */
@Injectable({ providedIn: 'root' })
export class GlobalAlertsDataSource extends RestDataSource<AlertReplyContainer> {
  protected readonly resourcePath = 'globalAlerts';
  protected readonly objectType = AlertReplyContainer;
  protected override readonly siteRelated = false;
}

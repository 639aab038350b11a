import { Injectable } from '@angular/core';
import { AlertReplyContainer } from './alert-container';
import { RestDataSource } from '@common/session/rest-data-source';

/** The alerts of the account. Pages read them through `CombinedAlertDataSource`. */
@Injectable({ providedIn: 'root' })
export class GlobalAlertsDataSource extends RestDataSource<AlertReplyContainer> {
  protected readonly resourcePath = 'globalAlerts';
  protected readonly objectType = AlertReplyContainer;
  protected override readonly siteRelated = false;
}

import { Injectable } from '@angular/core';
import { AlertReplyContainer } from './alert-container';
import { RestDataSource } from '@common/session/rest-data-source';

/** The alerts of the open site. Pages read them through `CombinedAlertDataSource`. */
@Injectable({ providedIn: 'root' })
export class AlertDataSource extends RestDataSource<AlertReplyContainer> {
  protected readonly resourcePath = 'alerts';
  protected readonly objectType = AlertReplyContainer;
}

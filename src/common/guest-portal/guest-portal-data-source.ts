import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { GuestPortalSettings } from './guest-portal-settings';
import { RADIUS_SERVER_TOGETHER } from '@common/networks/radius-server';
import { answeredAs } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class GuestPortalDataSource extends RestDataSource<GuestPortalSettings> {
  protected readonly resourcePath = 'guestPortalSettings';
  protected readonly objectType = GuestPortalSettings;
  protected override readonly together = [
    [
      'provider',
      'region',
      'socialWifiIdentifier',
      'serverHost',
      'serverUrlPath',
      'serverPort',
      'useHttps',
      'isAuthenticationRequired',
    ],
    RADIUS_SERVER_TOGETHER,
    ['radiusNasIpSettings'],
  ];

  override update(settings: GuestPortalSettings, options?: WriteOptions): Observable<GuestPortalSettings> {
    return super.update(settings, options).pipe(answeredAs(GuestPortalSettings));
  }
}

/*
 * Sends the facts about the phone and the app, and reads the reply as a `PortalManagerVersion`.
 * The request goes to the public API prefix and carries headers of its own.
 */
import { type HttpHeaders } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { type MobileDevice } from './mobile-device';
import { PortalManagerVersion } from './portal-manager-version';
import { HttpConstants } from '@common/session/http-constants';
import { answeredAs, ApiPrefix } from '@common/session/resource-reader';
import { RestDataSource } from '@common/session/rest-data-source';

/** Tells whether the cloud still serves this version of the app; asked before anybody signs in. */
@Injectable({ providedIn: 'root' })
export class PortalManagerDataSource extends RestDataSource<PortalManagerVersion> {
  protected readonly resourcePath = 'portalManager';
  protected readonly objectType = PortalManagerVersion;
  protected override readonly siteRelated = false;
  protected override readonly apiPrefix = ApiPrefix.PUBLIC;

  getPortalManagerVersion(mobileDevice: MobileDevice): Observable<PortalManagerVersion> {
    // The question has a body, so it goes out through `create`; `changesNothing` tells the base
    // class that it is no real write.
    return this.create(mobileDevice, { changesNothing: true }).pipe(answeredAs(PortalManagerVersion));
  }

  protected override getHttpHeaderOptions(): HttpHeaders {
    // `HttpHeaders` is immutable: each `set` returns a new object, so the end of the chain must be
    // returned. Header values are strings, hence the conversion of the timeout.
    return super
      .getHttpHeaderOptions()
      .set('Content-Type', 'application/json')
      .set('timeout', String(HttpConstants.REQUEST_SHORT_TIMEOUT_MS));
  }
}

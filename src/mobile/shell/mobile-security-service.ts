import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { SilentNotificationDisplay } from '@common/session/abstract-notification-display';
import { HttpConstants } from '@common/session/http-constants';
import { type OidcCallbackDetails, SecurityService } from '@common/session/security-service';
import { SiteDataSource } from '@common/sites/site-data-source';
import { NavController } from '@ionic/angular/nav-controller';
import { first, map, type Observable, switchMap, timeout } from 'rxjs';
import { ACCESS_LOST } from './access-lost';
import { HiddenBrowser } from './platform/hidden-browser';
import { PlatformService } from './platform/platform-service';

@Injectable({ providedIn: 'root' })
export class MobileSecurityService extends SecurityService {
  private readonly http = inject(HttpClient);
  private readonly navController = inject(NavController);
  private readonly notificationDisplay = inject(SilentNotificationDisplay);
  private readonly platformService = inject(PlatformService);
  private readonly hiddenBrowser = inject(HiddenBrowser);
  private readonly router = inject(Router);
  private readonly siteDataSource = inject(SiteDataSource);

  handleOidcCallback(url: string): Observable<OidcCallbackDetails> {
    const callback = this.platformService.isMobileOnBrowser ? this.follow(url) : this.watchHiddenBrowser(url);
    return callback.pipe(map((address) => this.extractOidcAuthFlowCallbackDetails(address)));
  }

  protected handleUnauthorizedError(): Promise<unknown> {
    return this.navController.navigateRoot('/login');
  }

  protected handleForbiddenError(): void {
    const [, siteId] = /^\/site\/([^/?]+)/.exec(this.router.url) ?? [];
    // Users who have just given up the site know.
    if (siteId && !this.siteDataSource.openChanges.hasDeleted(decodeURIComponent(siteId))) {
      this.notificationDisplay.showNotification(ACCESS_LOST);
    }
    void this.navController.navigateRoot('/site-list');
  }

  /** For desktop browsers: returns the address that `url` redirects to. */
  private follow(url: string): Observable<string> {
    return this.http
      .get(url, { observe: 'response', responseType: 'text' })
      .pipe(map((response) => response.url ?? ''));
  }

  private watchHiddenBrowser(url: string): Observable<string> {
    return this.configService.getSsoRedirectUrlObservable().pipe(
      switchMap((redirectUri) =>
        this.hiddenBrowser.open(url).pipe(
          first((address) => address.startsWith(redirectUri)),
          timeout(HttpConstants.REQUEST_TIMEOUT_MS),
        ),
      ),
    );
  }
}

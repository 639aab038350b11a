import { HttpClient } from '@angular/common/http';
import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { SilentNotificationDisplay } from '@common/session/abstract-notification-display';
import { HttpConstants } from '@common/session/http-constants';
import { type OidcCallbackDetails, SecurityService } from '@common/session/security-service';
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
  private readonly injector = inject(Injector);

  handleOidcCallback(url: string): Observable<OidcCallbackDetails> {
    const callback = this.platformService.isMobileOnBrowser ? this.follow(url) : this.watchHiddenBrowser(url);
    return callback.pipe(map((address) => this.extractOidcAuthFlowCallbackDetails(address)));
  }

  protected handleUnauthorizedError(): Promise<unknown> {
    return this.navController.navigateRoot('/login');
  }

  protected async handleForbiddenError(): Promise<void> {
    const [, siteId] = /^\/site\/([^/?]+)/.exec(this.router.url) ?? [];
    // Users who have just given up the site know.
    if (siteId && !(await this.isGivenUp(decodeURIComponent(siteId)))) {
      this.notificationDisplay.showNotification(ACCESS_LOST);
    }
    void this.navController.navigateRoot('/site-list');
  }

  private async isGivenUp(siteId: string): Promise<boolean> {
    // Imported here, since the first page doesn't need the records of sites.
    const { SiteDataSource } = await import('@common/sites/site-data-source');
    return this.injector.get(SiteDataSource).openChanges.hasDeleted(siteId);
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

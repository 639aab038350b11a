import { HttpClient, type HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { SilentNotificationDisplay } from '@common/session/abstract-notification-display';
import { HttpConstants } from '@common/session/http-constants';
import { type OidcCallbackDetails, SecurityService } from '@common/session/security-service';
import { NavController } from '@ionic/angular/nav-controller';
import { first, map, type Observable, switchMap, timeout } from 'rxjs';
import { ACCESS_LOST } from './access-lost';
import { HiddenBrowser } from './platform/hidden-browser';
import { PlatformService } from './platform/platform-service';

/** The site that an address of the app or of the cloud is about. */
function siteIdIn(address: string): string | undefined {
  const [, siteId] = /\/sites?\/([^/?]+)/.exec(address) ?? [];
  return siteId && decodeURIComponent(siteId);
}

@Injectable({ providedIn: 'root' })
export class MobileSecurityService extends SecurityService {
  private readonly http = inject(HttpClient);
  private readonly navController = inject(NavController);
  private readonly notificationDisplay = inject(SilentNotificationDisplay);
  private readonly platformService = inject(PlatformService);
  private readonly hiddenBrowser = inject(HiddenBrowser);
  private readonly router = inject(Router);

  handleOidcCallback(url: string): Observable<OidcCallbackDetails> {
    const callback = this.platformService.isMobileOnBrowser ? this.follow(url) : this.watchHiddenBrowser(url);
    return callback.pipe(map((address) => this.extractOidcAuthFlowCallbackDetails(address)));
  }

  protected handleUnauthorizedError(): Promise<unknown> {
    return this.navController.navigateRoot('/login');
  }

  protected handleForbiddenError({ method, url }: HttpRequest<unknown>): void {
    const refusedSiteId = siteIdIn(url);
    const openSiteId = siteIdIn(this.router.url);
    if (refusedSiteId && ![openSiteId, this.selectedSiteService.getSelectedId()].includes(refusedSiteId)) {
      // A late answer about a site that the user has left.
      return;
    }
    // Users who have given up the site know. But they must be told if the command for that was refused itself.
    if (openSiteId && (method !== 'GET' || !this.selectedSiteService.isGivenUp(openSiteId))) {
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

import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { HttpConstants } from '@common/session/http-constants';
import { type OidcCallbackDetails, SecurityService } from '@common/session/security-service';
import { NavController } from '@ionic/angular/nav-controller';
import { first, map, type Observable, switchMap, timeout } from 'rxjs';
import { HiddenBrowser } from './platform/hidden-browser';
import { PlatformService } from './platform/platform-service';

@Injectable({ providedIn: 'root' })
export class MobileSecurityService extends SecurityService {
  private readonly http = inject(HttpClient);
  private readonly navController = inject(NavController);
  private readonly platformService = inject(PlatformService);
  private readonly hiddenBrowser = inject(HiddenBrowser);

  handleOidcCallback(url: string): Observable<OidcCallbackDetails> {
    const callback = this.platformService.isMobileOnBrowser ? this.follow(url) : this.watchHiddenBrowser(url);
    return callback.pipe(map((address) => this.extractOidcAuthFlowCallbackDetails(address)));
  }

  protected handleUnauthorizedError(): Promise<unknown> {
    return this.navController.navigateRoot('/login');
  }

  protected handleForbiddenError(): void {
    void this.navController.navigateRoot('/site-list');
  }

  /** Where a desktop browser ends up. */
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

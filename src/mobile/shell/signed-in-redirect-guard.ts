/*
 * Decides by the refresh token whether a page for signing in opens. Without a token it does; with
 * one, the user goes to the list of sites instead. Offline, the page opens for the time being, and
 * the redirect is made up for when the connection returns.
 */
import { inject, Injectable } from '@angular/core';
import { type CanActivate, Router } from '@angular/router';
import { ConnectivityStatus } from '@common/session/abstract-connectivity-service';
import { SecurityTokenService } from '@common/session/security-token-service';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, firstValueFrom } from 'rxjs';
import { ConnectivityService } from './connectivity-service';

/** Skips the pages for signing in if the user is still signed in. */
@Injectable({ providedIn: 'root' })
export class SignedInRedirectGuard implements CanActivate {
  private readonly connectivityService = inject(ConnectivityService);
  private readonly securityTokenService = inject(SecurityTokenService);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);

  async canActivate(): Promise<boolean> {
    if (!(await firstValueFrom(this.securityTokenService.getRefreshToken()))) {
      return true;
    }
    if (this.connectivityService.isOffline()) {
      // Not awaited, or the page would stay closed until the phone is online.
      void this.redirectWhenOnline();
      return true;
    }
    // Starts a navigation that replaces the current one, which the false below refuses.
    void this.navController.navigateRoot('/site-list');
    return false;
  }

  private async redirectWhenOnline(): Promise<void> {
    const online$ = this.connectivityService
      .getConnectivityStatusObservable()
      .pipe(filter((status) => status === ConnectivityStatus.ONLINE));
    await firstValueFrom(online$);
    // The user may have moved on during the wait. The address changes only at the end of a
    // navigation, so one that is still running has to be checked for separately.
    if (/^\/(welcome|login)\b/.test(this.router.url) && !this.router.currentNavigation()) {
      // Reads the token again, as it may be gone by now.
      await this.canActivate();
    }
  }
}

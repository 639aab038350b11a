import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivateChild, type RouterStateSnapshot } from '@angular/router';
import { PortalManagerDataSource } from '@common/account/portal-manager-data-source';
import { HttpConstants } from '@common/session/http-constants';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { firstValueFrom } from 'rxjs';
import { ConnectivityService } from './connectivity-service';
import { MobileDeviceService } from './mobile-device-service';

/** After a check that nobody answered, so that a cloud that keeps silent about it doesn't hold up each page. */
const PAUSE_AFTER_SILENCE = 30_000;

/** Lets an app in that the cloud still serves. While the cloud can't tell, everybody may enter. */
@Injectable({ providedIn: 'root' })
export class SoftwareCompatibilityGuard implements CanActivateChild {
  private readonly connectivityService = inject(ConnectivityService);
  private readonly portalManagerDataSource = inject(PortalManagerDataSource);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly navController = inject(NavController);
  private readonly platform = inject(Platform);
  private readonly logger = inject(LoggerService);

  /** The last address that was let in: each level of a page's path asks once more. */
  private previousRoute?: string;
  /** Null after an answer without a verdict: nobody enters on it, but the next page asks again. */
  private isSoftwareValid?: boolean | null;
  private checking?: Promise<void>;
  private lastSilence = -Infinity;

  async canActivateChild(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Promise<boolean> {
    if (this.connectivityService.isOffline() || url === this.previousRoute) {
      return true;
    }
    this.previousRoute = url;
    // The app starts with a page that asks nothing of the cloud, so it doesn't wait for the answer.
    return url === '/welcome' ? this.verifySoftwareValidity() : this.ensureCompatibility();
  }

  /** Whether the app may go on; otherwise a page says that it needs an update. */
  async ensureCompatibility(): Promise<boolean> {
    await this.check();
    return this.verifySoftwareValidity();
  }

  /** Asks the cloud, unless it has told. */
  async check(): Promise<void> {
    if (typeof this.isSoftwareValid !== 'boolean' && Date.now() - this.lastSilence >= PAUSE_AFTER_SILENCE) {
      await (this.checking ??= this.askCloud().finally(() => (this.checking = undefined)));
    }
  }

  private async askCloud(): Promise<void> {
    await this.platform.ready();
    const start = Date.now();
    this.isSoftwareValid = undefined;
    try {
      const device = await this.mobileDeviceService.createMobileDevice();
      const version = await firstValueFrom(this.portalManagerDataSource.getPortalManagerVersion(device));
      this.logger.debug(`Portal manager API version information: ${logText(version)}`);
      this.isSoftwareValid = version.isApiSupported ?? null;
    } catch {
      if (Date.now() - start >= HttpConstants.REQUEST_SHORT_TIMEOUT_MS) {
        this.lastSilence = Date.now();
      }
    }
  }

  private verifySoftwareValidity(): boolean {
    if (this.isSoftwareValid || this.isSoftwareValid === undefined) {
      return true;
    }
    this.previousRoute = undefined;
    void this.navController.navigateRoot('/incompatible-software');
    return false;
  }
}

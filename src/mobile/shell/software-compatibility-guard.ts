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

/**
 * How long pages open without another check after the cloud has not answered one. Otherwise each page would have to
 * wait.
 */
const PAUSE_WITHOUT_ANSWER_MS = 30_000;

/** Refuses the app if its version is too old for the cloud. If the cloud can't tell, the app can be used. */
@Injectable({ providedIn: 'root' })
export class SoftwareCompatibilityGuard implements CanActivateChild {
  private readonly connectivityService = inject(ConnectivityService);
  private readonly portalManagerDataSource = inject(PortalManagerDataSource);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly navController = inject(NavController);
  private readonly platform = inject(Platform);
  private readonly logger = inject(LoggerService);

  /** The last address that was checked. The router asks again for each level of the same address. */
  private previousRoute?: string;
  /**
   * Null if the cloud has answered, but not whether the version is supported. The page is refused then, and the next
   * page asks again.
   */
  private isSoftwareValid?: boolean | null;
  private checking?: Promise<void>;
  private lastTimeWithoutAnswer = -Infinity;

  async canActivateChild(_route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Promise<boolean> {
    if (this.connectivityService.isOffline() || url === this.previousRoute) {
      return true;
    }
    this.previousRoute = url;
    // The first page after the start doesn't need the cloud, so it doesn't wait for the answer.
    return url === '/welcome' ? this.verifySoftwareValidity() : this.ensureCompatibility();
  }

  /** Whether the version is supported. If not, opens the page that says so. */
  async ensureCompatibility(): Promise<boolean> {
    await this.check();
    return this.verifySoftwareValidity();
  }

  /** Asks the cloud, unless it has answered before. */
  async check(): Promise<void> {
    if (
      typeof this.isSoftwareValid !== 'boolean' &&
      Date.now() - this.lastTimeWithoutAnswer >= PAUSE_WITHOUT_ANSWER_MS
    ) {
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
        this.lastTimeWithoutAnswer = Date.now();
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

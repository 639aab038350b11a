import { inject, Injectable } from '@angular/core';
import { Preferences } from '@capacitor/preferences';
import type { AppUpdateInfo } from '@capawesome/capacitor-app-update';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { Alert } from '@common/monitoring/alert';
import { AlertContainer } from '@common/monitoring/alert-container';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { AlertType } from '@common/monitoring/alert-type';
import { ApiAlertSeverity } from '@common/vocabulary/api-enums';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { WhiteLabelBrand } from '@common/vocabulary/white-label-brand';
import { environment } from '@environment';
import { filter, type Subscription } from 'rxjs';
import { PlatformService } from './platform/platform-service';
import { SystemBrowser } from './platform/system-browser';

/** The version that was announced last. It is stored so that each version is announced only once. */
interface AppUpdateRecord {
  /** Seconds since 1970. */
  readonly raisedTime: number;
  readonly availableVersion?: string;
}

const STORAGE_KEY = 'appUpdateData';
const UPDATE_AVAILABLE = 2;

/**
 * Tells the user about a new version of the app, with an alert in every list of alerts and with one notification, and
 * opens the app store.
 */
@Injectable({ providedIn: 'root' })
export class AppUpdateService {
  private readonly capabilities = inject(CapabilitiesService);
  private readonly platformService = inject(PlatformService);
  private readonly systemBrowser = inject(SystemBrowser);
  private readonly logger = inject(LoggerService);

  private isUpdateAvailable = false;
  /** The answer of the app store. Undefined if the store can't be reached. */
  private appStoreResult?: AppUpdateInfo;
  private notificationNeeded = false;
  private appUpdateAlert?: Alert;
  private capabilitiesSubscription?: Subscription;

  /** Called at each start of the app, and whenever the user returns to it. */
  async init(): Promise<void> {
    try {
      const { AppUpdate } = await import('@capawesome/capacitor-app-update');
      this.appStoreResult = await AppUpdate.getAppUpdateInfo();
    } catch (error) {
      this.logger.debug(`App store not accessible due to: ${logText(error)}`);
    }
    this.isUpdateAvailable = this.appStoreResult?.updateAvailability === UPDATE_AVAILABLE;
    this.logger.debug(`[AppUpdateService:init()] isUpdateAvailable: ${this.isUpdateAvailable}`);
    if (this.isUpdateAvailable) {
      await this.announce();
    } else if (this.appStoreResult) {
      await this.forgetAnnouncement();
    }
  }

  /**
   * For phones on which the app store can't be asked: if the site supports this version only partly, there must be a
   * newer one.
   */
  checkSiteAppUpdate(): void {
    if (this.isUpdateAvailable || this.appStoreResult) {
      return;
    }
    this.capabilitiesSubscription ??= this.capabilities
      .isCapabilitiesInitializedObservable()
      .pipe(filter(Boolean))
      .subscribe(() => {
        this.isUpdateAvailable = this.capabilities.isSitePartiallyCompatible;
        if (this.isUpdateAvailable) {
          void this.announce();
        }
      });
  }

  /** Whether this start of the app has found a version that wasn't announced before. */
  isNotificationNeeded(): boolean {
    return this.notificationNeeded;
  }

  getAppUpdateAlert(): Alert | undefined {
    return this.appUpdateAlert;
  }

  /** The picture of the app store's badge in the language of the app. */
  getAppStoreImage(): string {
    const locale = LocaleHelper.getLocaleName();
    const code = locale.startsWith('zh') ? locale : locale.slice(0, 2);
    return `./assets/img/${this.platformService.isIos ? 'app-store' : 'play-store'}-badges/${code}.svg`;
  }

  async goToAppStore(): Promise<void> {
    if (this.platformService.isMobileOnBrowser) {
      return;
    }
    // On an iPhone the plug-in would need the id of the app. The link already contains it.
    if (this.appStoreResult && this.platformService.isAndroid) {
      const { AppUpdate } = await import('@capawesome/capacitor-app-update');
      await AppUpdate.openAppStore();
    } else {
      this.systemBrowser.open(this.getAppStoreLink());
    }
  }

  private getAppStoreLink(): string {
    const brand = WhiteLabelBrand.fromId(environment.whiteLabellingName)!;
    return this.platformService.isIos ? brand.getAppStoreIosUrl() : brand.getAppStoreAndroidUrl();
  }

  private async announce(): Promise<void> {
    const availableVersion = this.appStoreResult?.availableVersionName ?? this.appStoreResult?.availableVersionCode;
    const announced = await this.readAnnouncement();
    let raisedTime = announced?.raisedTime;
    if (raisedTime === undefined || announced?.availableVersion !== availableVersion) {
      const releaseDate = Date.parse(this.appStoreResult?.availableVersionReleaseDate ?? '');
      raisedTime = Math.round((releaseDate || Date.now()) / 1000);
      this.notificationNeeded = true;
      await this.keepAnnouncement({ raisedTime, availableVersion });
    }
    this.appUpdateAlert = new Alert({
      id: AlertType.NEW_APP_AVAILABLE.getId()!,
      severity: ApiAlertSeverity.Info,
      raisedTime,
    });
    AlertContainer.setPersistentAlert(this.appUpdateAlert);
  }

  private async readAnnouncement(): Promise<AppUpdateRecord | undefined> {
    try {
      const { value } = await Preferences.get({ key: STORAGE_KEY });
      return value ? (JSON.parse(value) as AppUpdateRecord) : undefined;
    } catch {
      this.logger.debug('Failed to read appUpdateData from local storage');
      return undefined;
    }
  }

  private async keepAnnouncement(record: AppUpdateRecord): Promise<void> {
    try {
      await Preferences.set({ key: STORAGE_KEY, value: JSON.stringify(record) });
    } catch {
      this.logger.debug('Failed to write appUpdateData to local storage');
    }
  }

  private async forgetAnnouncement(): Promise<void> {
    try {
      await Preferences.remove({ key: STORAGE_KEY });
    } catch {
      this.logger.debug('Failed to remove appUpdateData from local storage');
    }
  }
}

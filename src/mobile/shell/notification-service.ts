import { inject, Injectable } from '@angular/core';
import type { PushNotificationSchema } from '@capacitor/push-notifications';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { SecurityService } from '@common/session/security-service';
import { sitePath } from '@common/session/site-path';
import { AlertType } from '@common/monitoring/alert-type';
import { NavController } from '@ionic/angular/nav-controller';
import { PopoverController } from '@ionic/angular/popover-controller';
import { TranslateService } from '@ngx-translate/core';
import { filter, type Subscription, take } from 'rxjs';
import { AppUpdateService } from './app-update-service';
import { MobileDeviceService } from './mobile-device-service';
import { NotificationToastComponent } from './notification-toast-component';
import { PlatformService } from './platform/platform-service';

/** What a push notification tells; each part may be missing. */
export interface PushData {
  readonly title?: string;
  readonly body?: string;
  readonly site_id?: string;
  readonly alert_id?: string;
}

/**
 * Push notifications of the cloud: registers the phone for them, shows those that arrive while the app is open, and
 * opens the page that a tapped one is about.
 */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly platformService = inject(PlatformService);
  private readonly appUpdateService = inject(AppUpdateService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly securityService = inject(SecurityService);
  private readonly navController = inject(NavController);
  private readonly popoverController = inject(PopoverController);
  private readonly translateService = inject(TranslateService);
  private readonly logger = inject(LoggerService);

  private toast?: { element: HTMLIonPopoverElement; siteId?: string };
  private loggedInSubscription?: Subscription;

  async init(): Promise<void> {
    if (this.platformService.isMobileOnBrowser) {
      return;
    }
    const { PushNotifications } = await import('@capacitor/push-notifications');
    const permission = await PushNotifications.requestPermissions();
    if (permission.receive !== 'granted') {
      this.logger.error(`User denied local notifications. PushNotifications::${logText(permission)}`);
      return;
    }
    await this.listen();
    await PushNotifications.register();
    if (this.appUpdateService.isNotificationNeeded()) {
      await this.showUpdateNotification();
    }
  }

  /** Registers the phone once somebody is signed in. A newer token takes the place of one that still waits. */
  updateToken(token: string): void {
    this.logger.info('A push token has arrived.');
    this.loggedInSubscription?.unsubscribe();
    this.loggedInSubscription = this.securityService
      .isLoggedInObservable()
      .pipe(filter(Boolean), take(1))
      .subscribe(() => {
        this.logger.info('Registering the push token.');
        this.sendToken(token);
      });
  }

  /** Opens what a tapped notification is about. */
  async goToAlert({ alert_id: alertId, site_id: siteId }: PushData): Promise<void> {
    if (alertId === AlertType.NEW_APP_AVAILABLE.getId()) {
      this.logger.info('AppStore alert received. Moving to the store');
      await this.appUpdateService.goToAppStore();
    } else if (siteId) {
      const page = alertId ? `alert-details/${encodeURIComponent(alertId)}` : 'alerts-list';
      await this.goTo(`${sitePath(siteId)}/${page}`);
    } else if (alertId) {
      await this.goTo(`/administration/alerts/${encodeURIComponent(alertId)}`);
    } else {
      this.logger.error('Received an alert without a site_id or alert_id');
    }
  }

  private async listen(): Promise<void> {
    const { PushNotifications } = await import('@capacitor/push-notifications');
    const { LocalNotifications } = await import('@capacitor/local-notifications');
    await PushNotifications.addListener('registration', ({ value }) => void this.receiveToken(value));
    await PushNotifications.addListener('registrationError', (error) =>
      this.logger.error(`Error on registration: ${logText(error)}`),
    );
    await PushNotifications.addListener('pushNotificationReceived', (push) => void this.receive(push));
    await PushNotifications.addListener('pushNotificationActionPerformed', (event) => {
      this.logger.debug(`pushNotificationActionPerformed: ${logText(event)}`);
      void this.goToAlert(event.notification.data);
    });
    await LocalNotifications.addListener('localNotificationActionPerformed', (event) => {
      this.logger.debug(`localNotificationActionPerformed: ${logText(event)}`);
      if (event.notification.extra) {
        void this.goToAlert(event.notification.extra);
      }
    });
  }

  /** An iPhone registers with a token of its maker's; the cloud sends through another service. */
  private async receiveToken(token: string): Promise<void> {
    if (this.platformService.isAndroid) {
      return this.updateToken(token);
    }
    try {
      const { FCM } = await import('@capacitor-community/fcm');
      this.updateToken((await FCM.getToken()).token);
    } catch (error) {
      this.logger.error(`Error getting FCM token. Error: ${logText(error)}`);
    }
  }

  private sendToken(token: string): void {
    this.mobileDeviceService.register(token).subscribe({
      next: () => this.logger.debug('Set fcmRegistrationToken successful.'),
      error: (error) => this.logger.debug(`Set fcmRegistrationToken error: ${logText(error)}`),
    });
  }

  private async receive(push: PushNotificationSchema): Promise<void> {
    this.logger.debug(`pushNotificationReceived: ${logText(push)}`);
    await this.show(push.data);
  }

  private async showUpdateNotification(): Promise<void> {
    const title: string = this.translateService.instant(AlertType.NEW_APP_AVAILABLE.getStr());
    await this.show({ title, alert_id: AlertType.NEW_APP_AVAILABLE.getId() });
  }

  /** The phone itself shows no push of an app that is open. */
  private async show(data: PushData): Promise<void> {
    const { LocalNotifications } = await import('@capacitor/local-notifications');
    await LocalNotifications.schedule({
      notifications: [
        {
          id: Math.round(Date.now() / 1000),
          title: data.title ?? '',
          body: data.body ?? '',
          schedule: { at: new Date(Date.now() + 1000) },
          extra: data,
        },
      ],
    });
    if (this.platformService.isAndroid) {
      await this.showToast(data);
    }
  }

  /** A second one of the same site takes the place of the first and says that there are several. */
  private async showToast(data: PushData): Promise<void> {
    const previous = this.toast;
    const isSameSite = previous?.siteId === data.site_id;
    if (previous && isSameSite) {
      await previous.element.dismiss();
    }
    const title = previous && isSameSite ? 'notification-settings.multiple-notifications' : data.title;
    const element = await this.popoverController.create({
      component: NotificationToastComponent,
      componentProps: { title, text: data.body },
      cssClass: 'notification-toast',
      translucent: true,
    });
    const toast = { element, siteId: data.site_id };
    this.toast = toast;
    void element.onDidDismiss<boolean>().then(({ data: isTapped }) => {
      if (this.toast === toast) {
        this.toast = undefined;
      }
      if (isTapped) {
        void this.goToAlert(data);
      }
    });
    await element.present();
  }

  private async goTo(url: string): Promise<void> {
    if (await this.securityService.hasAccess()) {
      await this.navController.navigateRoot(url);
    } else {
      await this.navController.navigateRoot('/login', { queryParams: { redirectUrl: url } });
    }
  }
}

import { inject, Injectable, Injector } from '@angular/core';
import { FCM } from '@capacitor-community/fcm';
import { LocalNotifications } from '@capacitor/local-notifications';
import { PushNotifications, type PushNotificationSchema } from '@capacitor/push-notifications';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { AbstractConnectivityService } from '@common/session/abstract-connectivity-service';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { SecurityService } from '@common/session/security-service';
import { sitePath } from '@common/session/site-path';
import { AlertType } from '@common/monitoring/alert-type';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import {
  catchError,
  combineLatest,
  defer,
  EMPTY,
  filter,
  first,
  firstValueFrom,
  map,
  merge,
  type Observable,
  of,
  startWith,
  Subject,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { AppUpdateService } from './app-update-service';
import { fromOutside } from './from-outside';
import { MobileDeviceService } from './mobile-device-service';
import { AppInformation } from './platform/app-information';
import { PlatformService } from './platform/platform-service';

/** The data of a push notification. Any part may be missing. */
export interface PushData {
  readonly title?: string;
  readonly body?: string;
  readonly site_id?: string;
  readonly alert_id?: string;
}

/** For the log, which must not contain the texts: they may have names that the user has given. */
const tellIds = (data?: PushData | null) => logText({ site_id: data?.site_id, alert_id: data?.alert_id });

/** How long after a sign-out the push service may still return the old token. It deletes that token later. */
const OLD_TOKEN_LIFETIME_MS = 10_000;

/**
 * Push notifications of the cloud. Registers the phone for the signed-in user, shows the notifications that arrive
 * while the app is open, and opens the right page after a tap.
 */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly injector = inject(Injector);
  private readonly platformService = inject(PlatformService);
  private readonly appInformation = inject(AppInformation);
  private readonly appUpdateService = inject(AppUpdateService);
  private readonly connectivityService = inject(AbstractConnectivityService);
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly securityService = inject(SecurityService);
  private readonly navController = inject(NavController);
  private readonly translateService = inject(TranslateService);
  private readonly logger = inject(LoggerService);

  private readonly token$ = new Subject<string>();
  private toast?: { element: Promise<HTMLIonToastElement>; siteId?: string };

  /**
   * `updateCheck` may never end if the app store doesn't answer, so only the notification about an update waits for it.
   */
  async init(updateCheck: Promise<void>): Promise<void> {
    if (this.platformService.isMobileOnBrowser) {
      return;
    }
    const permission = await PushNotifications.requestPermissions();
    const isGranted = permission.receive === 'granted';
    if (isGranted) {
      await this.listen();
    } else {
      this.logger.error(`User denied local notifications. PushNotifications::${logText(permission)}`);
    }
    combineLatest([this.securityService.isLoggedInObservable(), isGranted ? of(true) : this.waitForPermission()])
      .pipe(
        switchMap(([isLoggedIn, isAllowed]) => (!isLoggedIn ? this.unregister() : isAllowed ? this.register() : EMPTY)),
      )
      .subscribe();
    await updateCheck;
    if (isGranted && this.appUpdateService.isNotificationNeeded()) {
      await this.showUpdateNotification();
    }
  }

  /** Opens the page that the notification is about. */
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

  /**
   * Emits true when notifications are allowed. A user who has refused them can still allow them in the phone's
   * settings.
   */
  private waitForPermission(): Observable<boolean> {
    return this.appInformation.active$.pipe(
      filter(Boolean),
      switchMap(() => PushNotifications.checkPermissions()),
      first(({ receive }) => receive === 'granted'),
      switchMap(() => this.listen()),
      map(() => true),
      startWith(false),
    );
  }

  private async listen(): Promise<void> {
    await PushNotifications.addListener('registration', ({ value }) => void this.receiveToken(value));
    await PushNotifications.addListener('registrationError', (error) =>
      this.logger.error(`Error on registration: ${logText(error)}`),
    );
    await PushNotifications.addListener('pushNotificationReceived', (push) => void this.receive(push));
    await PushNotifications.addListener('pushNotificationActionPerformed', (event) => {
      this.logger.debug(`pushNotificationActionPerformed: ${tellIds(event.notification.data)}`);
      void this.goToAlert(event.notification.data);
    });
    await LocalNotifications.addListener('localNotificationActionPerformed', (event) => {
      this.logger.debug(`localNotificationActionPerformed: ${tellIds(event.notification.extra)}`);
      if (event.notification.extra) {
        void this.goToAlert(event.notification.extra);
      }
    });
  }

  /**
   * Sends the phone's token to the cloud. Asks for the token again after a while, because the first one may be that of
   * the last user, and whenever the connection may be back, because the cloud may not have got it.
   */
  private register(): Observable<unknown> {
    let sentToken: string | undefined;
    return merge(
      this.token$.pipe(
        filter((token) => token !== sentToken),
        tap((token) => (sentToken = token)),
        switchMap((token) => this.sendToken(token).pipe(catchError(() => of((sentToken = undefined))))),
      ),
      merge(timer(OLD_TOKEN_LIFETIME_MS), this.connectivityService.getConnectivityStatusObservable()).pipe(
        switchMap(() => PushNotifications.register()),
      ),
    );
  }

  /** Repeats this whenever the connection may be back, because the push service may not have heard of it. */
  private unregister(): Observable<unknown> {
    const logFailure = (error: unknown) =>
      this.logger.error(`Error while unregistering from notifications: ${logText(error)}`);
    return merge(
      defer(() => this.removeNotifications().catch(logFailure)),
      this.connectivityService
        .getConnectivityStatusObservable()
        .pipe(switchMap(() => this.giveUpToken().catch(logFailure))),
    );
  }

  private async removeNotifications(): Promise<void> {
    await this.toast?.element.then((toast) => toast.dismiss());
    await LocalNotifications.cancelAll();
    await LocalNotifications.removeAllDeliveredNotifications();
  }

  private async giveUpToken(): Promise<void> {
    await PushNotifications.unregister();
    if (this.platformService.isIos) {
      await FCM.deleteInstance();
    }
  }

  /**
   * An iPhone has two tokens. The cloud needs that of the other push service, not the one that the phone has just
   * received.
   */
  private async receiveToken(token: string): Promise<void> {
    this.logger.info('A push token has arrived.');
    try {
      this.token$.next(this.platformService.isIos ? (await FCM.getToken()).token : token);
    } catch (error) {
      this.logger.error(`Error getting FCM token. Error: ${logText(error)}`);
    }
  }

  private sendToken(token: string): Observable<unknown> {
    this.logger.info('Registering the push token.');
    return this.mobileDeviceService.register(token).pipe(
      tap({
        next: () => this.logger.debug('Set fcmRegistrationToken successful.'),
        error: (error) => this.logger.debug(`Set fcmRegistrationToken error: ${logText(error)}`),
      }),
    );
  }

  private async receive(push: PushNotificationSchema): Promise<void> {
    this.logger.debug(`pushNotificationReceived: ${tellIds(push.data)}`);
    if (await firstValueFrom(this.securityService.isLoggedInObservable())) {
      await this.show(push.data);
    }
  }

  private async showUpdateNotification(): Promise<void> {
    const title: string = this.translateService.instant(AlertType.NEW_APP_AVAILABLE.getStr());
    await this.show({ title, alert_id: AlertType.NEW_APP_AVAILABLE.getId() });
  }

  /** The phone doesn't show push notifications while the app is open, so the app does it. */
  private async show(data: PushData): Promise<void> {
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
      this.showToast(data);
    }
  }

  /**
   * Replaces the last toast. If both are about the same site, the new one says that there are several notifications.
   */
  private showToast(data: PushData): void {
    const previous = this.toast;
    const isOneOfSeveral = previous && previous.siteId === data.site_id;
    const title = isOneOfSeveral ? 'notification-settings.multiple-notifications' : data.title;
    const toast = { element: this.presentToast(title, data, previous?.element), siteId: data.site_id };
    this.toast = toast;
    void toast.element
      .then((element) => element.onDidDismiss())
      .then(() => {
        if (this.toast === toast) {
          this.toast = undefined;
        }
      });
  }

  /** The toast closes by itself, and doesn't take the focus from the page. */
  private async presentToast(
    title = '',
    data: PushData,
    previous?: Promise<HTMLIonToastElement>,
  ): Promise<HTMLIonToastElement> {
    const { ToastController } = await import('@ionic/angular/toast-controller');
    await previous?.then((toast) => toast.dismiss());
    const header: string = this.translateService.instant(title);
    const toast = await this.injector.get(ToastController).create({
      header,
      message: this.translateService.instant(data.body ?? ''),
      position: 'top',
      duration: AbstractNotificationDisplay.MESSAGE_HIDE_DELAY,
      swipeGesture: 'vertical',
      cssClass: 'notification-toast',
      // A tap anywhere on the toast opens the page. The button is for users of screen readers.
      buttons: [{ side: 'start', htmlAttributes: { 'aria-label': header } }],
    });
    const open = () => {
      void toast.dismiss();
      void this.goToAlert(data);
    };
    toast.addEventListener('click', open, { once: true });
    await toast.present();
    return toast;
  }

  private async goTo(url: string): Promise<void> {
    if (await this.securityService.hasAccess()) {
      await this.navController.navigateRoot(url, fromOutside);
    } else {
      await this.navController.navigateRoot('/login', { ...fromOutside, queryParams: { redirectUrl: url } });
    }
  }
}

/*
 * Plays whole stories of sign-ins, lost connections and taps against the real notification
 * service. The plugins are replaced by a small model of a phone, whose token appears on
 * registering and vanishes some time after unregistering. A fake cloud remembers which token each
 * user has sent. Comparing the two shows whose alerts would reach the phone. Fake timers drive all
 * of it, so a test must advance the clock before it looks at a result.
 */
import { TestBed } from '@angular/core/testing';
import { AbstractConnectivityService, ConnectivityStatus } from '@common/session/abstract-connectivity-service';
import { SecurityService } from '@common/session/security-service';
import { NavController } from '@ionic/angular/nav-controller';
import { ToastController } from '@ionic/angular/toast-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, delay, distinctUntilChanged, map, of, Subject, tap } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { AppUpdateService } from './app-update-service';
import { fromOutside } from './from-outside';
import { MobileDeviceService } from './mobile-device-service';
import { NotificationService, type PushData } from './notification-service';
import { AppInformation } from './platform/app-information';
import { PlatformService } from './platform/platform-service';

type Listener = (event: unknown) => unknown;

/**
 * Hoisted because the mock factories below run before the ordinary constants of this module exist.
 */
const phone = vi.hoisted(() => ({
  permission: 'granted',
  isOnline: true,
  /** The current token of the phone at the push service. */
  token: undefined as string | undefined,
  tokens: 0,
  listeners: new Map<string, (event: unknown) => unknown>(),
  shown: [] as { title: string }[],
}));

vi.mock('@capacitor/push-notifications', () => ({
  PushNotifications: {
    requestPermissions: async () => ({ receive: phone.permission }),
    checkPermissions: async () => ({ receive: phone.permission }),
    // The map keeps one listener per event name, and the tests call it to play an event of the
    // phone.
    addListener: async (name: string, listener: Listener) => phone.listeners.set(name, listener),
    // The token arrives at once, so the app must listen before it registers.
    register: async () => {
      // A token that still exists is returned again. A new one is made only after the old one was
      // deleted, and the counter isn't reset between tests.
      phone.token ??= `secret-token-${phone.tokens++}`;
      phone.listeners.get('registration')?.({ value: phone.token });
    },
    // Returns before the push service has deleted the token. Without a connection, the service never does.
    unregister: async () => void (phone.isOnline && setTimeout(() => (phone.token = undefined), 1000)),
  },
}));
vi.mock('@capacitor/local-notifications', () => ({
  LocalNotifications: {
    // Shares the map of the push plugin, as the event names differ.
    addListener: async (name: string, listener: Listener) => phone.listeners.set(name, listener),
    schedule: async ({ notifications }: { notifications: typeof phone.shown }) => phone.shown.push(...notifications),
    cancelAll: async () => undefined,
    removeAllDeliveredNotifications: async () => (phone.shown.length = 0),
  },
}));

describe('NotificationService', () => {
  let user: BehaviorSubject<string | undefined>;
  let connectivity: BehaviorSubject<ConnectivityStatus>;
  const active$ = new Subject<boolean>();
  /** The user whose alerts the cloud sends, by token. */
  const receivers = new Map<string, string>();
  const navigateRoot = vi.fn();
  const appUpdateService = { goToAppStore: vi.fn(), isNotificationNeeded: vi.fn() };
  const toasts: (HTMLElement & { header: string; message: string })[] = [];
  const logged = vi.fn();
  let service: NotificationService;

  // Works only after init has added the listeners.
  const push = (data: PushData) => phone.listeners.get('pushNotificationReceived')!({ data });
  // If the cloud holds secret-token-0 for Ann and secret-token-1 for Ben, and the phone now has
  // secret-token-1, the result is Ben alone. A phone without a token matches nobody.
  const showsOnPhone = () => [...receivers.keys()].filter((name) => receivers.get(name) === phone.token);

  beforeEach(() => {
    vi.useFakeTimers();
    vi.resetAllMocks();
    for (const way of ['log', 'info', 'error'] as const) {
      vi.spyOn(console, way).mockImplementation(logged);
    }
    // The model is shared by the tests, so each one starts with an online phone that has no token.
    Object.assign(phone, { permission: 'granted', isOnline: true, token: undefined, shown: [] });
    phone.listeners.clear();
    receivers.clear();
    toasts.length = 0;
    user = new BehaviorSubject<string | undefined>(undefined);
    connectivity = new BehaviorSubject<ConnectivityStatus>(ConnectivityStatus.ONLINE);
    // The toast is a real div, so that the service can add its click listener and a test can click
    // it. Calling dismiss settles the promise behind onDidDismiss, as the service waits for that
    // to forget the toast.
    const create = async (content: object) => {
      let dismiss!: () => void;
      const dismissed = new Promise<void>((resolve) => (dismiss = resolve));
      const toast = { ...content, present: async () => undefined, dismiss, onDidDismiss: () => dismissed };
      toasts.push(Object.assign(document.createElement('div'), toast as object as (typeof toasts)[0]));
      return toasts.at(-1);
    };
    const register = (token: string) => {
      // The name is read when the call starts, so an answer that comes after a change of user is
      // still counted for the one who sent it.
      const name = user.value!;
      return of({}).pipe(
        delay(500),
        tap(() => {
          // The connection is checked when the answer is due, so a call can start online and still
          // fail. The service then forgets the token as sent and can send the same one again.
          if (!phone.isOnline) throw new Error('cut off');
          receivers.set(name, token);
        }),
      );
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: ToastController, useValue: { create } },
        { provide: NavController, useValue: { navigateRoot } },
        { provide: MobileDeviceService, useValue: { register } },
        { provide: AppUpdateService, useValue: appUpdateService },
        { provide: AppInformation, useValue: { active$ } },
        { provide: AbstractConnectivityService, useValue: { getConnectivityStatusObservable: () => connectivity } },
        {
          provide: SecurityService,
          useValue: {
            // Emits on a change between signed in and signed out, not on a change of name alone.
            isLoggedInObservable: () => user.pipe(map(Boolean), distinctUntilChanged()),
            hasAccess: async () => !!user.value,
          },
        },
      ],
    });
    TestBed.inject(PlatformService).devicePlatform = 'mobile';
    service = TestBed.inject(NotificationService);
  });
  afterEach(() => {
    vi.restoreAllMocks();
    vi.useRealTimers();
  });

  const steps = {
    'Ann signs in': () => user.next('Ann'),
    'Ben signs in': () => user.next('Ben'),
    'the session ends': () => user.next(undefined),
    'time passes': () => vi.advanceTimersByTimeAsync(20_000),
    'the connection goes': () => {
      phone.isOnline = false;
      connectivity.next(ConnectivityStatus.OFFLINE);
    },
    'the connection comes back': () => {
      phone.isOnline = true;
      connectivity.next(ConnectivityStatus.ONLINE);
    },
    'the push service gives a new token': () => {
      // The token changes without a call to register, so the service has to react to the event by
      // itself.
      phone.token = 'renewed';
      phone.listeners.get('registration')!({ value: phone.token });
    },
  };

  // Each row names the users whose alerts should reach the phone, then the steps. In the fifth,
  // Ann's first call fails because the connection goes within its 500 ms, and the return of the
  // connection sends her token again. In the last, unregistering has no effect offline, so it must
  // be repeated once the phone is online, or Ann's token would stay valid.
  it.each<[string[], (keyof typeof steps)[]]>([
    [['Ann'], ['Ann signs in', 'time passes', 'the push service gives a new token']],
    [['Ben'], ['Ann signs in', 'time passes', 'the session ends', 'time passes', 'Ben signs in']],
    // For a while, the push service still returns the token of the last user.
    [['Ben'], ['Ann signs in', 'time passes', 'the session ends', 'Ben signs in']],
    // The call that registers Ann's token is still running.
    [['Ben'], ['Ann signs in', 'the session ends', 'Ben signs in']],
    [['Ann'], ['Ann signs in', 'the connection goes', 'time passes', 'the connection comes back']],
    [[], ['Ann signs in', 'time passes', 'the connection goes', 'the session ends', 'the connection comes back']],
  ])('shows the notifications of %j after: %j', async (names, story) => {
    void service.init(Promise.resolve());
    // The added wait lets the timers of the last step run out before the result is read.
    for (const step of [...story, 'time passes'] as const) {
      await steps[step]();
      // Advancing by zero lets pending promises settle without moving the clock.
      await vi.advanceTimersByTimeAsync(0);
    }
    expect(showsOnPhone()).toEqual(names);
    expect(JSON.stringify(logged.mock.calls)).not.toContain('secret-token');
  });

  // Ids are encoded so that a slash can't add a path segment: "a/b" becomes "a%2Fb" and "../7"
  // becomes "..%2F7".
  it.each<[PushData, string]>([
    [{ site_id: 'a/b', alert_id: '../7' }, '/site/a%2Fb/alert-details/..%2F7'],
    [{ site_id: 'office' }, '/site/office/alerts-list'],
    [{ alert_id: '7' }, '/administration/alerts/7'],
  ])('opens the page for %o, after the sign-in if that is needed', async (data, url) => {
    await service.goToAlert(data);
    // Without access, the target travels along as redirectUrl, in the same encoded form.
    expect(navigateRoot).toHaveBeenLastCalledWith('/login', { ...fromOutside, queryParams: { redirectUrl: url } });
    user.next('Ann');
    await service.goToAlert(data);
    expect(navigateRoot).toHaveBeenLastCalledWith(url, fromOutside);
  });

  it('goes to the store for a new version and nowhere for an empty notification', async () => {
    await service.goToAlert({ alert_id: 'newAppAvailable' });
    expect(appUpdateService.goToAppStore).toHaveBeenCalledOnce();
    await service.goToAlert({});
    expect(navigateRoot).not.toHaveBeenCalled();
  });

  it("opens the notification that started the app even if the store doesn't answer", async () => {
    user.next('Ann');
    appUpdateService.isNotificationNeeded.mockReturnValue(true);
    // This check stays pending forever. The update notification is due but waits for it, so no
    // toast may appear, while the tap must still be handled.
    void service.init(new Promise(() => undefined));
    await vi.advanceTimersByTimeAsync(0);
    phone.listeners.get('pushNotificationActionPerformed')!({ notification: { data: { site_id: 'office' } } });
    await vi.advanceTimersByTimeAsync(0);
    expect(navigateRoot).toHaveBeenCalledExactlyOnceWith('/site/office/alerts-list', fromOutside);
    expect(toasts).toHaveLength(0);
  });

  it('shows notifications while the app is open: one for each site, and none after a sign-out', async () => {
    const log = vi.spyOn(console, 'log').mockReturnValue();
    user.next('Ann');
    await service.init(Promise.resolve());
    push({ site_id: 'office', alert_id: '1', title: 'Lobby is offline', body: 'Since noon' });
    push({ site_id: 'office', alert_id: '2', title: 'Terrace is offline', body: 'Since one' });
    await vi.advanceTimersByTimeAsync(0);
    // The second toast is about the same site, so its title gives way to the general one, but its
    // text stays. No translations are loaded, so the key itself appears.
    expect(toasts.map(({ header, message }) => [header, message])).toEqual([
      ['Lobby is offline', 'Since noon'],
      ['notification-settings.multiple-notifications', 'Since one'],
    ]);
    // The phone's own list keeps both titles, as only the toasts are merged.
    expect(phone.shown.map(({ title }) => title)).toEqual(['Lobby is offline', 'Terrace is offline']);
    expect(log).toHaveBeenCalledWith(expect.stringContaining('"alert_id":"1"'));
    expect(JSON.stringify(log.mock.calls), 'names stay out of the log').not.toContain('Lobby');
    // The second toast carries the data of alert 2, so the click opens that alert and not the list
    // of the site.
    toasts[1].click();
    await vi.advanceTimersByTimeAsync(0);
    expect(navigateRoot).toHaveBeenCalledExactlyOnceWith('/site/office/alert-details/2', fromOutside);
    user.next(undefined);
    await vi.advanceTimersByTimeAsync(0);
    // The listener is still attached after the sign-out, so the service must drop the message by
    // checking the session.
    push({ site_id: 'office', alert_id: '3', title: 'Sent before the push service knew' });
    await vi.advanceTimersByTimeAsync(0);
    // Two toasts are left from before, and the sign-out has emptied the phone's list.
    expect([toasts.length, phone.shown]).toEqual([2, []]);
  });

  it("doesn't ask in a browser, and registers only after the user has allowed notifications, also in the settings", async () => {
    user.next('Ann');
    // With this platform, init returns before it asks for permission or adds a listener.
    TestBed.inject(PlatformService).devicePlatform = 'web';
    await service.init(Promise.resolve());
    TestBed.inject(PlatformService).devicePlatform = 'mobile';
    phone.permission = 'denied';
    await service.init(Promise.resolve());
    // Coming to the foreground triggers a new look at the permission. It is still denied, so the
    // service goes on waiting.
    active$.next(true);
    await steps['time passes']();
    expect(phone.listeners.size).toBe(0);
    active$.next(false);
    phone.permission = 'granted';
    // Now the check succeeds. The listeners are added first and the phone registers after that,
    // since the token arrives during the call.
    active$.next(true);
    await steps['time passes']();
    expect(showsOnPhone()).toEqual(['Ann']);
  });
});

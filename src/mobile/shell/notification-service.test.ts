import { TestBed } from '@angular/core/testing';
import { SecurityService } from '@common/session/security-service';
import { MobileDeviceService } from './mobile-device-service';
import { NavController } from '@ionic/angular/nav-controller';
import { PopoverController } from '@ionic/angular/popover-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, of } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { AppUpdateService } from './app-update-service';
import { NotificationService, type PushData } from './notification-service';
import { PlatformService } from './platform/platform-service';

type Listener = (event: unknown) => unknown;

const phone = vi.hoisted(() => ({
  permission: 'granted',
  listeners: new Map<string, (event: unknown) => unknown>(),
  scheduled: [] as { title: string; body: string; extra: unknown }[],
}));

vi.mock('@capacitor/push-notifications', () => ({
  PushNotifications: {
    requestPermissions: async () => ({ receive: phone.permission }),
    addListener: async (name: string, listener: Listener) => phone.listeners.set(name, listener),
    // The token comes at once: whoever listens only after registering misses it.
    register: async () => phone.listeners.get('registration')?.({ value: 'secret-token' }),
  },
}));
vi.mock('@capacitor/local-notifications', () => ({
  LocalNotifications: {
    addListener: async (name: string, listener: Listener) => phone.listeners.set(name, listener),
    schedule: async ({ notifications }: { notifications: typeof phone.scheduled }) =>
      phone.scheduled.push(...notifications),
  },
}));

describe('NotificationService', () => {
  const isLoggedIn = new BehaviorSubject(false);
  const register = vi.fn(() => of({}));
  const navigateRoot = vi.fn(async () => true);
  const goToAppStore = vi.fn();
  const popovers: { componentProps: object; close: (isTapped?: boolean) => void }[] = [];
  const logged = vi.fn();
  let service: NotificationService;

  beforeEach(async () => {
    for (const way of ['log', 'info', 'error'] as const) {
      vi.spyOn(console, way).mockImplementation(logged);
    }
    vi.clearAllMocks();
    Object.assign(phone, { permission: 'granted', scheduled: [] });
    phone.listeners.clear();
    popovers.length = 0;
    isLoggedIn.next(false);
    const create = async ({ componentProps }: { componentProps: object }) => {
      let close!: (isTapped?: boolean) => void;
      const dismissed = new Promise((resolve) => (close = (data) => resolve({ data })));
      popovers.push({ componentProps, close });
      return { present: async () => undefined, dismiss: async () => close(), onDidDismiss: () => dismissed };
    };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: PopoverController, useValue: { create } },
        { provide: NavController, useValue: { navigateRoot } },
        { provide: MobileDeviceService, useValue: { register } },
        { provide: AppUpdateService, useValue: { goToAppStore, isNotificationNeeded: () => false } },
        {
          provide: SecurityService,
          useValue: {
            isLoggedInObservable: () => isLoggedIn,
            hasAccess: () => Promise.resolve(isLoggedIn.value),
          },
        },
      ],
    });
    TestBed.inject(PlatformService).devicePlatform = 'mobile';
    service = TestBed.inject(NotificationService);
  });
  afterEach(() => vi.restoreAllMocks());

  it('registers the phone once somebody is signed in, and never logs its token', async () => {
    await service.init();
    expect(register).not.toHaveBeenCalled();
    isLoggedIn.next(true);
    await vi.waitFor(() => expect(register).toHaveBeenCalledExactlyOnceWith('secret-token'));
    expect(JSON.stringify(logged.mock.calls)).not.toContain('secret-token');
  });

  it.each<[PushData, string]>([
    [{ site_id: 'a/b', alert_id: '../7' }, '/site/a%2Fb/alert-details/..%2F7'],
    [{ site_id: 'office' }, '/site/office/alerts-list'],
    [{ alert_id: '7' }, '/administration/alerts/7'],
  ])('opens what %o is about, after signing in if need be', async (data, url) => {
    await service.goToAlert(data);
    expect(navigateRoot).toHaveBeenLastCalledWith('/login', { queryParams: { redirectUrl: url } });
    isLoggedIn.next(true);
    await service.goToAlert(data);
    expect(navigateRoot).toHaveBeenLastCalledWith(url);
  });

  it('goes to the store for a new version and nowhere for an empty notification', async () => {
    await service.goToAlert({ alert_id: 'newAppAvailable' });
    expect(goToAppStore).toHaveBeenCalledOnce();
    await service.goToAlert({});
    expect(navigateRoot).not.toHaveBeenCalled();
  });

  it('shows what arrives while the app is open, two of one site as one', async () => {
    await service.init();
    const push = (data: PushData) => phone.listeners.get('pushNotificationReceived')!({ data });
    push({ site_id: 'office', alert_id: '1', title: 'Lobby is offline', body: 'Since noon' });
    await vi.waitFor(() => expect(popovers).toHaveLength(1));
    push({ site_id: 'office', alert_id: '2', title: 'Terrace is offline', body: 'Since one' });
    await vi.waitFor(() => expect(popovers).toHaveLength(2));
    expect(popovers.map(({ componentProps }) => componentProps)).toEqual([
      { title: 'Lobby is offline', text: 'Since noon' },
      { title: 'notification-settings.multiple-notifications', text: 'Since one' },
    ]);
    expect(phone.scheduled.map(({ title }) => title)).toEqual(['Lobby is offline', 'Terrace is offline']);
    isLoggedIn.next(true);
    popovers[1].close(true);
    await vi.waitFor(() => expect(navigateRoot).toHaveBeenCalledExactlyOnceWith('/site/office/alert-details/2'));
  });

  it('asks for nothing in a browser and listens to nothing when refused', async () => {
    phone.permission = 'denied';
    await service.init();
    TestBed.inject(PlatformService).devicePlatform = 'web';
    phone.permission = 'granted';
    await service.init();
    expect(phone.listeners.size).toBe(0);
  });
});

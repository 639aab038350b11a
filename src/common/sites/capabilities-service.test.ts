/*
 * Checks how `CapabilitiesService` reads, keeps and drops what a site supports, with fake HTTP and
 * fake time. Each test starts with the site `home` selected and two requests open, one for the
 * capabilities and one for the inventory. Tests must answer or at least claim both, because
 * `http.verify()` fails on requests that nobody expected.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { type DeviceData } from '@common/devices/device';
import { Site } from './site';
import { type SiteCapabilitiesData } from './site-capabilities';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { Capability } from './capability';
import { DeviceModel } from '@common/devices/device-model';
import { CapabilitiesService } from './capabilities-service';

const urlOf = (siteId: string, resource: string) => `http://localhost:8101/api/sites/${siteId}/${resource}`;

describe('CapabilitiesService', () => {
  let http: HttpTestingController;
  let service: CapabilitiesService;
  const isInitialized = vi.fn();

  const select = (id: string) =>
    TestBed.inject(SelectedSiteService).setSelected(new Site({ id, name: id, timezoneIana: 'Europe/Paris' }));

  const answer = (capabilities: SiteCapabilitiesData, devices: DeviceData[] = [], siteId = 'home') => {
    // The service applies nothing until both requests have been answered, so the helper always
    // flushes the two together.
    http.expectOne(urlOf(siteId, 'capabilities')).flush(capabilities);
    http.expectOne(urlOf(siteId, 'inventory')).flush({ elements: devices });
  };

  beforeEach(() => {
    // The fake clock must be in place before `initCapabilities` starts its refresh timer.
    vi.useFakeTimers();
    vi.spyOn(console, 'debug').mockReturnValue();
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(CapabilitiesService);
    isInitialized.mockClear();
    service.isCapabilitiesInitializedObservable().subscribe(isInitialized);
    select('home');
    service.initCapabilities();
  });

  afterEach(() => {
    http.verify();
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('combines the capabilities of the site and of its devices', () => {
    const voiceSwitch: DeviceData = { id: 'a', capabilities: { switching: true, voiceNetwork: true } };
    // `levitation` is an id that `Capability` doesn't have, and the limit of 0 wired networks is
    // expected to come out as 22 below.
    const grants: SiteCapabilitiesData = {
      capabilities: ['rstp', 'voice-network', 'wired-network-acl', 'levitation' as 'rstp'],
      maxDevicesNumber: 2,
      maxWiredNetworkCount: 0,
    };
    const gateway: DeviceData = { id: 'g', deviceRole: 'gateway', model: 'ELVARO' };
    // The gateway is being deleted, so only the switch counts: 1 device of 2.
    answer(grants, [voiceSwitch, { ...gateway, operationalState: 'deleting' }]);
    expect(isInitialized).toHaveBeenCalledOnce();
    expect([service.isRstpSupported, service.isPoeScheduleSupported]).toEqual([true, false]);
    expect(service.maxWiredNetworkCount).toBe(22);
    expect(service.isMaximumDeviceSupportedReached).toBe(false);
    expect(service.hasPartialDeviceSupport(Capability.VOICE_NETWORK)).toBe(false);
    expect(service.hasPartialDeviceSupport(Capability.WIRED_NETWORK_ACL)).toBe(true);
    // The model is missing here because `gateway-configuration` isn't granted yet.
    expect(service.configuredGatewayDeviceModel).toBeUndefined();

    service.forceRefresh();
    expect(service.isRstpSupported).toBe(true);
    // Now the gateway counts too, and 2 devices reach the limit of 2.
    answer({ ...grants, capabilities: ['gateway-configuration'] }, [voiceSwitch, gateway]);
    expect(service.isMaximumDeviceSupportedReached).toBe(true);
    expect(service.configuredGatewayDeviceModel).toBe(DeviceModel.ELVARO);
  });

  it('never uses the answers for another site', () => {
    const late = http.expectOne(urlOf('home', 'capabilities'));
    select('office');
    // Selecting another site unsubscribes from the running read, which cancels both of its
    // requests.
    expect(late.cancelled).toBe(true);
    expect(http.expectOne(urlOf('home', 'inventory')).cancelled).toBe(true);
    answer({ capabilities: ['rstp'] }, [], 'office');
    expect(service.isRstpSupported).toBe(true);
    TestBed.inject(SelectedSiteService).clearSelected();
    expect(service.isRstpSupported).toBe(false);
  });

  it('supports nothing after six failures, and asks again every 10 s', () => {
    answer({ capabilities: ['rstp'], maxDevicesNumber: 7 });
    service.forceRefresh();
    for (let attempt = 0; attempt < 6; attempt++) {
      expect(service.isRstpSupported).toBe(true);
      // Claims the inventory request before the other one fails. The failure starts the next try
      // at once, and a second inventory request would then make `expectOne` ambiguous.
      http.expectOne(urlOf('home', 'inventory'));
      http.expectOne(urlOf('home', 'capabilities')).flush('', { status: 400, statusText: 'Bad Request' });
    }
    // The sixth failure in a row clears the features, while the limit of 7 from the last good
    // answer stays.
    expect([service.isRstpSupported, service.maxDevicesNumber]).toEqual([false, 7]);
    expect(isInitialized).toHaveBeenCalledOnce();
    vi.advanceTimersByTime(10_000);
    http.expectOne(urlOf('home', 'inventory'));
    http.expectOne(urlOf('home', 'capabilities')).flush('', { status: 400, statusText: 'Bad Request' });
    // Only 20 s have passed by now, so the refresh of every 60 s plays no part in this read.
    vi.advanceTimersByTime(10_000);
    answer({ capabilities: ['rstp'] });
    expect(service.isRstpSupported).toBe(true);
    expect(isInitialized).toHaveBeenCalledTimes(2);
  });

  it('counts the other networks on 6 GHz', () => {
    answer({});
    const [one, two, three] = ['1', '2', '3'].map(
      (id) => ({ id, isAvailableOn6GHzRadioBand: true }) as WirelessNetwork,
    );
    // An answer without limits has to allow 2 such networks: 1 other network leaves room, 2 others
    // don't.
    expect(service.canWirelessNetworkHave6GHz(one, [one, two])).toBe(true);
    expect(service.canWirelessNetworkHave6GHz(one, [one, two, three])).toBe(false);
  });
});

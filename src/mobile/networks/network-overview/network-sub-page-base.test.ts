/*
 * Checks when a sub-page passes its copy of a network back to the editor service and when it drops
 * the copy. NamePage is a minimal subclass that changes the SSID and treats an empty one as
 * invalid. The edit helper puts a network under edit as two objects, the original and a clone. The
 * tests then call the Ionic lifecycle methods by hand, entering first, because the page remembers
 * at that point which network it belongs to.
 */
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AllowList } from '@common/networks/allow-list';
import { WirelessNetwork, type WirelessNetworkData } from '@common/networks/wireless-network';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { openSiteWithServicesForTests } from '@mobile/site-services/open-site-for-tests';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { NetworkSubPageBase } from './network-sub-page-base';

class NamePage extends NetworkSubPageBase<WirelessNetwork> {
  protected readonly networkBaseService = inject(WirelessNetworkService);

  rename(ssid: string): void {
    this.change({ ssid });
  }

  protected override isValid(): boolean {
    return this.network().ssid !== '';
  }
}

describe('a sub-page of a network', () => {
  const edit = (networkName: string, data?: Partial<WirelessNetworkData>) => {
    const network = new WirelessNetwork({ id: networkName, networkName, isEnabled: true, ...data });
    const service = TestBed.inject(WirelessNetworkService);
    service.originalNetwork = network;
    // The edited network must be a separate object, so that the original keeps its values and the
    // two can be compared.
    service.network = network.clone();
    return service;
  };

  afterEach(() => vi.restoreAllMocks());

  it.each([
    ['what was changed, not before it is left', true, 'Visitors', 'Visitors'],
    ['nothing that is wrong', true, '', 'Guests'],
    ['nothing of an operator', false, 'Visitors', 'Guests'],
  ])('hands back %s', (_case, isAdministrator, name, expected) => {
    openSiteWithServicesForTests();
    // Must come before the page is made, since the base class reads the role once, in a field
    // initializer.
    vi.spyOn(TestBed.inject(SelectedSiteService), 'isUserAdministratorOnSite').mockReturnValue(isAdministrator);
    const service = edit('Guests');
    const page = TestBed.runInInjectionContext(() => new NamePage());
    page.ionViewWillEnter();
    page.rename(name);
    // The new name is so far in the page's own copy, so the service doesn't see a change yet.
    expect(service.hasChanges()).toBe(false);
    page.ionViewWillLeave();
    expect(service.network.ssid).toBe(expected);
    expect(service.originalNetwork.ssid).toBe('Guests');
  });

  it("doesn't change another network that was opened before the page was closed", () => {
    openSiteWithServicesForTests();
    vi.spyOn(TestBed.inject(SelectedSiteService), 'isUserAdministratorOnSite').mockReturnValue(true);
    edit('Guests');
    const page = TestBed.runInInjectionContext(() => new NamePage());
    page.ionViewWillEnter();
    page.rename('Visitors');
    // Puts another object into originalNetwork. The page compares it by identity on leaving, so
    // "Visitors" isn't written into "Staff".
    const service = edit('Staff');
    page.ionViewWillLeave();
    expect(service.network.ssid).toBe('Staff');
  });

  it('keeps what was changed when the cloud confirms late that a client was allowed', () => {
    openSiteWithServicesForTests();
    vi.spyOn(TestBed.inject(SelectedSiteService), 'isUserAdministratorOnSite').mockReturnValue(true);
    const allowList = { id: 'tills', allowListState: 'allowed' as const };
    const service = edit('Tills', { type: 'employee', authentication: 'psk', allowList });
    const page = TestBed.runInInjectionContext(() => new NamePage());
    page.ionViewWillEnter();
    page.rename('Shop');
    // The result must hold both changes: the name "Shop" from the page and the one client from the
    // late list.
    service.takeAllowList(new AllowList({ ...allowList, allowedClients: [{ macAddress: 'a' }] }));
    page.ionViewWillLeave();
    expect(service.network).toMatchObject({ ssid: 'Shop', allowList: { allowedClients: [{}] } });
  });
});

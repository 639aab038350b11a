import { TestBed } from '@angular/core/testing';
import { type CloudForTests } from '@common/session/cloud-for-tests';
import { type ClientListItem } from '@common/clients/client-list-item';
import { SilentNotificationDisplay } from '@common/session/abstract-notification-display';
import { ListFilter } from '@common/vocabulary/list-filter';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ClientAction, ClientListService } from './client-list-service';
import { openSiteWithServicesForTests } from './open-site-for-tests';

describe('ClientListService', () => {
  let cloud: CloudForTests;
  let service: ClientListService;

  const client = (id: string, data: object = {}) => ({ id, name: id, macAddress: '06:5e:c1:00:00:05', ...data });
  const tabTexts = () => service.topNavigationTabs.map(({ text }) => text);

  beforeEach(async () => {
    vi.useFakeTimers();
    cloud = openSiteWithServicesForTests({
      'clients-list.popup-selected-list.label': '({{clientCount}})',
      'clients-list.toast-blocked': '{{clientName}} is being blocked',
    });
    cloud.records['sites/s/clientSummary'] = {
      elements: [
        client('phone', { isWatchlisted: true }),
        client('laptop', { isWatchlisted: true, connectedToPorts: [{ portNumber: 4 }] }),
        client('printer'),
      ],
    };
    cloud.records['sites/s/clientBlacklist'] = { elements: [client('guest')] };
    cloud.records['sites/s/clientDetails/phone'] = client('phone');
    cloud.records['sites/s/clientDetails/gone'] = 404;
    service = TestBed.inject(ClientListService);
    service.startPolling();
  });

  afterEach(() => {
    service.stopPolling();
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('counts the clients that pass the filters', async () => {
    expect(tabTexts()).toEqual(['', '', '']);
    await vi.advanceTimersByTimeAsync(10);
    expect(tabTexts()).toEqual(['(3)', '(2)', '(1)']);
    const filter = new ListFilter(({ id }: ClientListItem) => id === 'phone', 'Phones');
    service.setFiltering({ filter, label: 'Phones' });
    expect(tabTexts()).toEqual(['(1)', '(2)', '(1)']);
    service.resetFiltering();
    service.setWatchlistFiltering({ filter, label: 'Phones' });
    expect(tabTexts()).toEqual(['(3)', '(1)', '(1)']);
  });

  it('selects a client unless another one was selected while it was being read', async () => {
    const answers: unknown[] = [];
    const select = (id: string) => service.setSelectedClientById(id).subscribe((found) => answers.push(found?.id));
    select('phone');
    service.clearClient();
    await vi.advanceTimersByTimeAsync(10);
    expect([answers, service.getCurrentClient()]).toEqual([[], undefined]);

    select('phone');
    await vi.advanceTimersByTimeAsync(10);
    select('gone');
    await vi.advanceTimersByTimeAsync(10);
    expect([answers, service.getCurrentClient()?.id]).toEqual([['phone', undefined], 'phone']);
    select('called off').unsubscribe();
    cloud.takeCalls();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(cloud.takeCalls().filter((call) => call.includes('clientDetails'))).toEqual([
      'GET sites/s/clientDetails/phone',
    ]);
  });

  it.each([
    ['succeeded', {}, ['laptop is being blocked']],
    ['failed', 404, []],
  ])('reads the lists again after a command that %s', async (_case, reply, messages) => {
    await vi.advanceTimersByTimeAsync(10);
    const shown: string[] = [];
    vi.spyOn(TestBed.inject(SilentNotificationDisplay), 'showNotification').mockImplementation(({ messageKey }) =>
      shown.push(messageKey),
    );
    cloud.records['sites/s/clientBlacklist'] = reply;
    cloud.takeCalls();
    service.performAction(ClientAction.BLOCK, service.clientList[0]).subscribe({ error: () => {} });
    await vi.advanceTimersByTimeAsync(10);
    expect(shown).toEqual(messages);
    expect(cloud.takeCalls()).toEqual([
      'GET sites/s/clientBlacklist',
      'GET sites/s/clientSummary',
      'POST sites/s/clientBlacklist',
    ]);
  });

  it('shows at once that a client is blocked or power cycled, although the cloud still has it as before', async () => {
    await vi.advanceTimersByTimeAsync(10);
    const effects = { isBlocked: ClientAction.BLOCK, isPowerCycling: ClientAction.POWER_CYCLE };
    for (const [effect, action] of Object.entries(effects)) {
      service.resetFiltering();
      service.performAction(action, service.clientList[0]).subscribe();
      expect(service.clientList[0]).toMatchObject({ [effect]: true });
      await vi.advanceTimersByTimeAsync(1000);
    }
    expect(service.clientList[0]).toMatchObject({ isBlocked: true, isPowerCycling: true });
  });
});

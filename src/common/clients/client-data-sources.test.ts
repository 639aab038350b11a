import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it } from 'vitest';
import { BlockedClient } from './blocked-client';
import { ClientDetails } from './client-details';
import { ClientBlacklistDataSource } from './client-blacklist-data-source';
import { ClientDetailsDataSource } from './client-details-data-source';
import { ClientSummaryDataSource } from './client-summary-data-source';
import { exchange, openSiteForTests } from '@common/session/exchange-for-tests';

const record = {
  id: 'c',
  clientType: 'wired' as const,
  macAddress: '06:5e:c1:00:00:05',
  name: 'Phone',
  isWatchlisted: false,
};

describe('data sources of clients', () => {
  beforeEach(openSiteForTests);

  it('rename and watch a client', () => {
    const details = TestBed.inject(ClientDetailsDataSource);
    const client = new ClientDetails(record);
    client.name = 'Telephone';
    expect(exchange(details.update(client), {}).sent).toEqual([
      'PUT',
      'sites/s/clientDetails/c',
      { kind: 'clientDetails', name: 'Telephone' },
    ]);
    const readLateList = () =>
      exchange(TestBed.inject(ClientSummaryDataSource).getOnce(), { elements: [record] }).answer;
    expect(readLateList()?.getEntity('c')?.name).toBe('Telephone');
    const watched = exchange(details.addClientToWatchlist('c'), { ...record, isWatchlisted: true });
    expect(watched.sent).toEqual(['POST', 'sites/s/clientDetails/c?action=addToWatchlist', { id: 'c' }]);
    expect(watched.answer?.isWatchlisted).toBe(true);
    expect(readLateList()?.getSortedClientsWatchlisted()).toMatchObject([{ isWired: true }]);
    expect(exchange(details.removeClientFromWatchlist('c'), {}).answer).toBeUndefined();
    expect(readLateList()?.getSortedClientsWatchlisted()).toEqual([]);
    expect(exchange(details.removeClientFromWatchlist('c'), record).answer?.name).toBe('Phone');
  });

  it('block a client and let it in again', () => {
    const blacklist = TestBed.inject(ClientBlacklistDataSource);
    expect(exchange(blacklist.create(new BlockedClient({ macAddress: record.macAddress })), {}).sent).toEqual([
      'POST',
      'sites/s/clientBlacklist',
      { kind: 'clientBlacklist', macAddress: '06:5E:C1:00:00:05' },
    ]);
    expect(exchange(blacklist.delete(new BlockedClient(record)), {}).sent).toEqual([
      'DELETE',
      'sites/s/clientBlacklist/c',
      null,
    ]);
  });
});

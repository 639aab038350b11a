/*
 * Checks what `AllowList` makes of a sparse record: the order of both client lists, the data it
 * writes and the defaults for missing fields.
 */
import { AllowListStatus } from './allow-list-status';
import { describe, expect, it } from 'vitest';
import { AllowList } from './allow-list';

describe('AllowList', () => {
  it('orders its clients and writes none of them', () => {
    const list = new AllowList({
      id: 'list',
      isAllowListEnabled: true,
      allowedClients: [
        { macAddress: 'a1', clientName: 'Client 10' },
        { macAddress: 'a2', clientName: 'client 2' },
        { macAddress: 'aa:bb' },
      ],
      availableClients: [
        { macAddress: 'b1' },
        { macAddress: 'b2', connectionDurationInSeconds: 5 },
        { macAddress: 'b3', connectionDurationInSeconds: 60 },
      ],
    });
    // The nameless client sorts by its formatted address, and 2 comes before 10 because numbers in
    // names are compared as numbers, whatever the case of the letters.
    expect(list.allowedClients.map((client) => client.clientName)).toEqual(['AA:BB', 'client 2', 'Client 10']);
    // 'b1' has no duration, counts as 0 and comes last.
    expect(list.availableClients.map((client) => client.macAddress.getValue())).toEqual(['b3', 'b2', 'b1']);
    expect(list.prepareData()).toEqual({ id: 'list', isExtendAllowListEnabled: false, isAllowListEnabled: true });
    expect([list.allowListState, list.maxAllowedClients]).toEqual([AllowListStatus.FORBIDDEN, 10]);
  });
});

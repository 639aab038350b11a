/*
 * Runs the data sources against Angular's HTTP testing backend and checks the requests they send
 * and what they make of the answers: the block action, the encoded path of the client ranking, and
 * the write of the visibility level with its recovery from a failure. `openSiteForTests` runs
 * before each test, and the expected paths contain the site 's'.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { first } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ApplicationCategory } from './application-category';
import { ApplicationVisibilityAndControlLevel } from './application-visibility-and-control-level';
import { ApplicationsConfigDataSource } from './applications-config-data-source';
import { ApplicationsDataSource } from './applications-data-source';
import { exchange, openSiteForTests } from '@common/session/exchange-for-tests';
import { StatsDataSource } from './stats-data-source';

describe('data sources of applications', () => {
  beforeEach(() => {
    // Keeps `console.error` silent during the tests; `restoreAllMocks` puts it back.
    vi.spyOn(console, 'error').mockReturnValue();
    openSiteForTests();
  });

  afterEach(() => vi.restoreAllMocks());

  it('block a category on some networks and allow it on others', () => {
    const applications = TestBed.inject(ApplicationsDataSource);
    const call = applications.updateNetworksApplicationBlockStatus(['1'], ['2'], ApplicationCategory.GAMING);
    expect(exchange(call, {}).sent).toEqual([
      'POST',
      'sites/s/applicationCategoryUsage?action=updateNetworksApplicationBlockStatus',
      {
        networksApplicationBlockStatus: {
          blockedNetworkIds: ['1'],
          unblockedNetworkIds: ['2'],
          applicationCategory: 'gaming',
        },
      },
    ]);
  });

  it('rank the clients of a network by the traffic of a category', () => {
    const usage = TestBed.inject(StatsDataSource).getClientTrafficUsagePeriodically(
      'Café/1',
      ApplicationCategory.GAMING,
    );
    const client = { clientId: 'c', clientName: 'Xbox', dataTransferredDuringLast24HoursInBytes: 5 };
    // `first()` ends the periodic reading after one answer. The null element is there to be
    // dropped.
    const { sent, answer } = exchange(usage.pipe(first()), { elements: [null, client] });
    // The name is encoded as one path segment: 'é' becomes %C3%A9 and the slash %2F, which would
    // otherwise split the path.
    expect(sent[1]).toBe('sites/s/stats/Caf%C3%A9%2F1/client/usage?appCategory=gaming');
    expect(answer?.getAsClientTrafficUsage().map(({ clientName }) => clientName)).toEqual(['Xbox']);
  });

  it('write the level of visibility, and read it again after a failure', () => {
    const http = TestBed.inject(HttpTestingController);
    const url = 'http://localhost:8101/api/sites/s/applicationCategoryUsageConfiguration';
    const config = TestBed.inject(ApplicationsConfigDataSource);
    const levels: (boolean | undefined)[] = [];
    const watching = config
      .getPeriodically()
      .subscribe((known) => levels.push(known?.isApplicationCategorizationEnabled));
    // Answers the latest open read, and does nothing if there is none.
    const answerRead = () =>
      http.match({ method: 'GET', url }).at(-1)?.flush({ isApplicationCategorizationEnabled: true });
    answerRead();

    config.updateApplicationVisibilityAndControl(ApplicationVisibilityAndControlLevel.SUMMARY);
    const write = http.expectOne({ method: 'PUT', url });
    expect(write.request.body).toEqual({
      kind: 'applicationCategoryUsageConfiguration',
      isApplicationCategorizationEnabled: false,
    });
    write.flush('', { status: 400, statusText: 'Bad Request' });
    answerRead();
    // Nothing is known at first, then the read gives true. The write shows false before the server
    // has answered; its failure and the new read bring true twice.
    expect(levels).toEqual([undefined, true, false, true, true]);
    watching.unsubscribe();
  });
});

/*
 * Checks where the guard leads for an alert, given the alerts and sites of the account. Both data
 * sources are replaced by fixed answers, and the guard's result is compared as text. Only a
 * takeover request with at least one suitable site leads to a page.
 */
import { TestBed } from '@angular/core/testing';
import { type ActivatedRouteSnapshot } from '@angular/router';
import { CombinedAlertDataSource } from '@common/monitoring/combined-alert-data-source';
import { SiteDataSource } from '@common/sites/site-data-source';
import { AlertReplyContainer } from '@common/monitoring/alert-container';
import { SiteContainer } from '@common/sites/site-container';
import { EMPTY, firstValueFrom, of } from 'rxjs';
import { expect, it } from 'vitest';
import { MspTakeoverAlertGuard } from './msp-takeover-alert-guard';

/**
 * The slash in the first id shows that the guard encodes it: `a/1` must become `a%2F1`, or it
 * would split into two path segments.
 */
const alerts = new AlertReplyContainer({
  elements: [
    { id: 'a/1', type: 'mspTakeoverRequest', severity: 'info' },
    { id: '2', type: 'deviceDown', severity: 'major' },
  ],
});
const owned = { id: 'owned' };
const operated = { id: 'operated', userRoleOnSite: 'operator' };

// One site that isn't merely operated leads to the alert of that site, two lead to the general
// page, and none gives false.
it.each([
  ['a/1', [owned, operated], '/site/owned/alert-details/a%2F1'],
  ['a/1', [owned, operated, { id: 'other' }], '/administration/msp-takeover'],
  ['a/1', [operated], 'false'],
  ['2', [owned], 'false'],
  ['gone', [owned], 'false'],
])('leads from alert %s with the sites %o to %s', async (alertId, elements, page) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: CombinedAlertDataSource, useValue: { getOnce: () => of(alerts) } },
      { provide: SiteDataSource, useValue: { getOnce: () => of(new SiteContainer({ elements } as never)) } },
    ],
  });
  const route = { params: { alertId } } as unknown as ActivatedRouteSnapshot;
  // `String` turns a URL tree into its path and false into 'false', so one comparison fits all
  // rows.
  expect(String(await firstValueFrom(TestBed.inject(MspTakeoverAlertGuard).canActivate(route)))).toBe(page);
});

// `EMPTY` ends without a value, and `firstValueFrom` would reject if the guard passed that on. So
// the guard itself has to supply the false.
it('opens nothing when the cloud refuses to tell', async () => {
  TestBed.configureTestingModule({
    providers: [{ provide: CombinedAlertDataSource, useValue: { getOnce: () => EMPTY } }],
  });
  const route = { params: { alertId: '1' } } as unknown as ActivatedRouteSnapshot;
  expect(await firstValueFrom(TestBed.inject(MspTakeoverAlertGuard).canActivate(route))).toBe(false);
});

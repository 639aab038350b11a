/*
 * Checks how the two pages merge a fresh list of alerts into the one on screen.
 */
import { expect, it } from 'vitest';
import { Alert, type AlertData } from '@common/monitoring/alert';
import { refreshInPlace } from './alert-details/alert-details-page';
import { keepInPlace } from './alerts-list/alerts-list-page';

const alert = (id: string, data: Partial<AlertData> = {}) =>
  new Alert({ id, type: 'deviceDown', severity: 'minor', raisedTime: 1, ...data });
const shown = [alert('a'), alert('b')];
const ids = (alerts: Alert[]) => alerts.map(({ id }) => id);

it('rows keep their order when severities change, but not when an alert is added, removed or cleared', () => {
  const graver = keepInPlace(shown, [alert('b', { severity: 'major' }), alert('a')]);
  expect([ids(graver), graver[1].severity.getApiId()]).toEqual([['a', 'b'], 'major']);
  // Both ids are still listed, so it is the title, different for a cleared alert, that makes
  // keepInPlace take the fresh order.
  expect(ids(keepInPlace(shown, [alert('b'), alert('a', { clearedTime: 2 })]))).toEqual(['b', 'a']);
  expect(ids(keepInPlace(shown, [alert('c'), alert('a')]))).toEqual(['c', 'a']);
  expect(ids(keepInPlace(shown, []))).toEqual([]);
});

it('an alert on screen is updated in place, and stays after the cloud has removed it', () => {
  // The alert a is missing from the fresh list, so the very object that was shown is kept. The
  // alert c is new and gets no place.
  const [gone, cleared] = refreshInPlace(shown, [alert('c'), alert('b', { clearedTime: 2 })]);
  expect([gone, cleared.id, cleared.isCleared]).toEqual([shown[0], 'b', true]);
  expect(ids(refreshInPlace([], shown))).toEqual(['a', 'b']);
});

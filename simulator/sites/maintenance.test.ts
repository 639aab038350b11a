/*
 * Checks the weekly time across a clock change, a complete update, and an update that the user has
 * scheduled. The last two sign in to a simulated cloud and move its clock forward instead of
 * waiting. Each uses its own account.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { TestCloud } from '../test-client.ts';
import { localTime, momentOf, nextWeekly } from './state/local-time.ts';

const cloud = new TestCloud();

test('the weekly time is in the time zone of the site', () => {
  const zone = 'Europe/Paris';
  // Paris is one hour ahead of UTC here and two hours ahead after the change. So 23:30 is 22:30
  // UTC, and 03:30 is 01:30 UTC, three hours later.
  const saturdayNight = momentOf('2026-03-28T23:30:00', zone);
  const sunday = nextWeekly(saturdayNight, 'sunday', '03:30', zone);
  assert.equal(localTime(sunday, zone), '2026-03-29T03:30:00');
  assert.equal(sunday - saturdayNight, 3 * 3600, 'an hour less in the night of the clock change');
  // The search starts exactly at a matching time and must return the one a week later, not the
  // same one again.
  assert.equal(localTime(nextWeekly(sunday, 'sunday', '03:30', zone), zone), '2026-04-05T03:30:00');
});

test('an update goes through all states, and skips offline devices', async () => {
  const owner = await cloud.signIn('several+update@example.com');
  const start = (site: string) => owner.send('POST', `sites/${site}/maintenance?action=updateSoftwareNow`, {});
  assert.equal((await start('shop')).status, 400, 'nothing to install');
  const { newUpdateVersion } = await owner.get('sites/warehouse/maintenance');
  const started = await start('warehouse');
  // The first state comes from the answer to the start itself, when no time has passed.
  const states = [started.body.state];
  let percentage = started.body.updatePercentage;
  // An update takes four steps of 15 seconds. After each of these three moves, another quarter is
  // done, so the percentage must rise each time.
  for (let step = 1; step <= 3; step++) {
    await owner.forward(15);
    const { state, updatePercentage } = await owner.get('sites/warehouse/maintenance');
    states.push(state);
    assert.ok(updatePercentage > percentage);
    percentage = updatePercentage;
    for (const resource of ['sites/warehouse', 'sites/warehouse/landingPage', 'sites/warehouse/systemHealth']) {
      assert.equal((await owner.get(resource)).updateInProgress, true, resource);
    }
  }
  assert.deepEqual(states, ['started-maintenance', 'downloading-installing', 'rebooting', 'completing']);

  // This completes the 60 seconds, after which the new version becomes the current one.
  await owner.forward(15);
  const done = await owner.get('sites/warehouse/maintenance');
  assert.deepEqual([done.state, done.currentVersion], ['not-in-maintenance', newUpdateVersion]);
  assert.equal(done.newUpdateVersion, undefined);
  const { elements } = await owner.get('sites/warehouse/alerts');
  const activeTypes = elements.filter((alert: { clearedTime?: number }) => !alert.clearedTime);
  // The device that was down took no part in the update, so it is still reported as down and now
  // as not updated, too.
  assert.deepEqual(activeTypes.map((alert: { type: string }) => alert.type).sort(), ['deviceDown', 'deviceNotUpdated']);
  const news = elements.find((alert: { type: string }) => alert.type === 'newSoftwareAvailable');
  assert.ok(news.clearedTime, 'the news is cleared');
});

test('an update installs itself at the planned time', async () => {
  const owner = await cloud.signIn('owner+planned@example.com');
  const path = 'sites/office/maintenance';
  const { currentTimeStr } = await owner.get('sites/office/timezone');
  // The site's time has no offset. Reading it as UTC allows adding two hours, and the cut removes
  // the milliseconds and the "Z" again.
  const soon = new Date(Date.parse(`${currentTimeStr}Z`) + 2 * 3_600_000).toISOString().slice(0, 19);

  // The format of this date is valid, so the refusal comes from the deadline of the update.
  const late = { localDateTime: '2099-01-01T00:00:00' };
  assert.equal((await owner.send('POST', `${path}/schedule`, late)).status, 400);
  for (const localDateTime of ['', '2026-02-30T03:00:00', '2026-13-01T03:00:00']) {
    assert.equal((await owner.send('POST', `${path}/schedule`, { localDateTime })).status, 400);
  }
  assert.equal((await owner.send('POST', `${path}/schedule`, { localDateTime: soon })).status, 200);
  const planned = await owner.get(path);
  assert.equal(planned.updateScheduleDateTime, planned.updateExpectedDateTime);
  // Real time passes between the requests, hence the tolerance of five seconds.
  assert.ok(Math.abs(Date.parse(planned.updateExpectedDateTime) - Date.now() - 2 * 3_600_000) < 5000);
  assert.equal((await owner.send('PUT', path, { day: 'someday', startTime: '03:00' })).status, 400);

  // Five seconds before the planned time nothing may have started. Ten seconds later the update is
  // about five seconds old, still in its first step.
  await owner.forward(2 * 3600 - 5);
  assert.equal((await owner.get(path)).state, 'not-in-maintenance');
  await owner.forward(10);
  assert.equal((await owner.get(path)).state, 'started-maintenance');
});

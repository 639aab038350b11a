/*
 * Checks what the PoE schedule and the port access control settings write after reading a record,
 * and that their clones can be edited on their own. The schedule tests also cover records that
 * name no active schedule.
 */
import { describe, expect, it } from 'vitest';
import { PoeSchedule, type PoeScheduleData } from './poe-schedule';
import { PortAccessControlSettings } from './port-access-control-settings';
import { WeekSchedule } from '@common/networks/week-schedule';

const week = new WeekSchedule().prepareData();
const record: PoeScheduleData = {
  schedule: { enabled: false, activeDays: ['monday'], activeTimeRange: { enabled: false } },
  weekSchedule: { ...week, enabled: true },
  activeSchedule: 'week',
  poeScheduleDeviceMappings: [
    {
      deviceId: 'd1',
      poeSchedulePortMappings: [
        {
          portNumber: 1,
          isPoeScheduleAllowed: true,
          usePoeSchedule: false,
          directlyConnectedDeviceId: 'd2',
          directlyConnectedDeviceMacAddress: 'AA:BB:CC:00:00:02',
          directlyConnectedDeviceModel: 'ELVARO',
          isUplink: false,
          isDestinationMirroringPort: false,
          memberOfTrunkNumber: 2,
        },
        {
          portNumber: 2,
          isPoeScheduleAllowed: false,
          usePoeSchedule: false,
          isUplink: true,
          isDestinationMirroringPort: false,
        },
      ],
    },
  ],
};

/**
 * Text also compares the order of the keys, which `toEqual` ignores. `JSON.stringify` drops
 * `undefined` fields, so port 2, without a connected device, still matches its record.
 */
const text = (model: { prepareData(): object }) => JSON.stringify(model.prepareData(), null, 1);

describe('PoeSchedule', () => {
  it('writes its whole record, also of a clone', () => {
    const schedule = new PoeSchedule(record);
    const body = JSON.stringify({ kind: 'poeSchedule', ...record }, null, 1);
    const clone = schedule.clone();
    expect([text(schedule), text(clone)]).toEqual([body, body]);
    // Fails the next check if the clone shares its port mappings with the original.
    clone.poeScheduleDeviceMappings[0].getPoeSchedulePortMappings()[0].usePoeSchedule = true;
    expect(text(schedule)).toBe(body);
  });

  it('is always on when neither schedule is enabled', () => {
    // With `none` named and neither schedule enabled, the constructor puts in the simple schedule
    // that covers the whole week.
    const schedule = new PoeSchedule({ ...record, weekSchedule: week, activeSchedule: 'none' });
    expect(schedule.prepareData()).toMatchObject({
      schedule: { enabled: true, activeTimeRange: { enabled: false } },
      activeSchedule: 'simple',
    });
    expect(schedule.schedule.simpleSchedule.isEnabledAllWeek24Hours()).toBe(true);
  });

  it('keeps the hours of an enabled schedule that the cloud does not name as active', () => {
    const hours = { enabled: true, activeDays: ['monday'], activeTimeRange: { enabled: true, startTime: '08:00' } };
    // `none` contradicts the enabled simple schedule here. The enabled one has to win, or the
    // default would replace the start at 08:00.
    const odd = { ...record, schedule: hours, weekSchedule: week, activeSchedule: 'none' } as PoeScheduleData;
    expect(new PoeSchedule(odd).prepareData()).toMatchObject({ schedule: hours, activeSchedule: 'simple' });
  });
});

describe('PortAccessControlSettings', () => {
  const server = {
    serverHost: 'a',
    sharedSecret: 's',
    timeout: 5,
    retryCount: 3,
    authPort: 1812,
    accountingPort: 1813,
  };

  it('has no NAS', () => {
    // The NAS identifier goes in but must not come out again. The switches that the record lacks
    // are written as `false`, and the secondary server as `null`.
    const settings = new PortAccessControlSettings({ radiusServerPrimary: server, radiusNasIdentifier: 'nas' });
    expect(settings.prepareData()).toEqual({
      kind: 'portAccessControlSettings',
      isRadiusAccountingEnabled: false,
      isSecondaryRadiusServerEnabled: false,
      radiusServerPrimary: server,
      radiusServerSecondary: null,
    });
    const edited = settings.clone();
    expect(settings.equals(edited)).toBe(true);
    // The record had no secondary server, yet the model has an object for it that can be filled
    // in.
    edited.radiusServerSecondary.serverHost = 'b';
    expect([settings.equals(edited), edited.equals(edited.clone())]).toEqual([false, true]);
  });
});

/*
 * Checks how an `Alert` derives its state, texts, version and device severities from one raw
 * record, and how alerts are ordered. The cases start from the same active, major device-down
 * record and override just the members they are about, so an expectation can be traced back to its
 * override. The model is built straight from data, so neither an injector nor HTTP is involved.
 */
import { describe, expect, it } from 'vitest';
import { AlertSeverity } from './alert-severity';
import { Alert, type AlertData } from './alert';

const alert = (data: Partial<AlertData>) => new Alert({ id: '1', type: 'deviceDown', severity: 'major', ...data });

describe('Alert', () => {
  it('is cleared by any cleared time, 0 included', () => {
    // Zero is falsy, so a plain truthiness test would take this alert for an active one.
    expect(alert({ clearedTime: 0 }).isActive()).toBe(false);
    expect(alert({ clearedTime: null }).isActive()).toBe(true);
  });

  it('sorts the most severe first, of equal ones the older or the shorter', () => {
    const sorted = [
      alert({ id: 'raised first', raisedTime: 100 }),
      alert({ id: 'raised later', raisedTime: 200 }),
      alert({ id: 'info', severity: 'info', raisedTime: 1 }),
      alert({ id: 'unknown severity', severity: 'fatal' as never, raisedTime: 2 }),
      alert({ id: 'cleared major', raisedTime: 1, clearedTime: 2 }),
      alert({ id: 'cleared after 30 s', severity: 'minor', raisedTime: 100, clearedTime: 130 }),
      alert({ id: 'cleared after 60 s', severity: 'minor', raisedTime: 10, clearedTime: 70 }),
    ];
    // Reversed first, so that the sort has to restore the order. The two cleared minor alerts
    // lasted 130 - 100 = 30 and 70 - 10 = 60, so the one raised later comes first.
    expect(sorted.toReversed().sort(Alert.compareBySeverity)).toEqual(sorted);
  });

  it('names the version that will be installed, and afterwards the one that was', () => {
    const data: Partial<AlertData> = {
      type: 'newSoftwareAvailable',
      alertTypeProperties: { newSoftwareVersion: '2.8.0', maintenanceInfo: { newUpdateVersion: '2.9.0' } },
    };
    // While the alert is active, the version of the maintenance wins over the one next to it.
    expect(alert(data).newSoftwareVersion).toBe('2.9.0');
    expect(alert({ ...data, clearedTime: 1 }).newSoftwareVersion).toBe('2.8.0');
  });

  it('describes a device that restarted by itself', () => {
    const { title, description } = alert({ clearedTime: 1, alertTypeProperties: { unexpectedReboot: true } });
    expect(title).toBe('alert-type-enum.DEVICE_DOWN.strCleared');
    expect(description).toBe('alert-type-enum.DEVICE_DOWN.descriptionClearedUnexpected');
  });

  it('gives its devices the severity of an active or a cleared alert', () => {
    const devices = [
      { deviceId: 'a', deviceName: 'Lobby', severity: 'minor' as const },
      { deviceId: 'b', deviceName: 'Office' },
    ];
    const cleared = alert({ clearedTime: 1, alertTypeProperties: { devices } });
    expect(cleared.deviceNameStr).toBe('Lobby, Office');
    // Office has no severity of its own and stays without one; it doesn't inherit the major of the
    // alert.
    expect(cleared.devicesData.map((device) => device.severity)).toEqual([AlertSeverity.MINOR_CLEARED, undefined]);
  });

  it('waits for the user only while it is active', () => {
    const type = 'mspTakeoverRequest';
    expect(alert({ type }).hasPendingAction).toBe(true);
    expect(alert({ type, clearedTime: 1 }).hasPendingAction).toBe(false);
    expect(alert({}).hasPendingAction).toBe(false);
  });

  it('has neither type nor texts when the app does not know its type', () => {
    const unknown = alert({ type: 'coffeeIsOut' as never });
    // The texts are empty strings, not undefined, so a template can use them without a check.
    expect([unknown.type, unknown.title, unknown.description]).toEqual([undefined, '', '']);
  });
});

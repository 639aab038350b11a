import { AlertType } from '@common/monitoring/alert-type';
import { Power } from '@common/vocabulary/power';
import { type Device } from './device';
import { type DeviceStack } from './device-stack';

/** The power that a switch can deliver at its ports, and how much of it is in use. */
export interface PoePowerSummary {
  total: Power;
  consumed: Power;
  /** "fault": the switch delivers no power. "denied": a port gets less power than it asks for. */
  problem?: 'fault' | 'denied';
}

/** Undefined for a device without power figures. `stack`: alerts about a member may be in the record of its stack. */
export function summarizePoePower(device: Device, stack?: DeviceStack): PoePowerSummary | undefined {
  const { powerTotal: total, powerConsumed: consumed } = device;
  if (!total || !consumed) {
    return undefined;
  }
  const hasProblem = (type: AlertType) =>
    device.alerts.some((alert) => alert.type === type) ||
    !!stack?.alerts.some(
      (alert) => alert.category === type && alert.devicesData.some(({ deviceId }) => deviceId === device.id),
    );
  if (hasProblem(AlertType.POE_PSE_FAULT)) {
    return { total: new Power(0), consumed: new Power(0), problem: 'fault' };
  }
  return { total, consumed, ...(hasProblem(AlertType.POE_PSE_PORT_DENIED) && { problem: 'denied' }) };
}

import { AlertType } from '@common/monitoring/alert-type';
import { Power } from '@common/vocabulary/power';
import { type Device } from './device';
import { type DeviceStack } from './device-stack';

/** What a switch can hand out through its ports, and what it does hand out. */
export interface PoePowerSummary {
  total: Power;
  consumed: Power;
  /** "fault" when it hands out nothing, "denied" when a port gets less than it asks for. */
  problem?: 'fault' | 'denied';
}

/** Of members, the stack may tell what is wrong. None for a device that reports no power. */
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

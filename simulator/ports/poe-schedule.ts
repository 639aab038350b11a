/*
 * Reads and changes the hours in which ports provide power, and which ports follow them. The hours
 * are kept once for the site, the choice to follow them on each port. Both directions trace the
 * cables first, because the wiring decides whether a port may follow the schedule.
 */
import { flag, listOf, number, optional, read, record, text } from '../body.ts';
import type { Device } from '../devices/state/device.ts';
import { factsOf } from '../devices/state/models.ts';
import type { Wiring } from '../devices/state/wiring.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { scheduleMembers, schedulesRecord } from '../sites/state/schedules.ts';

function mappingsOf(wiring: Wiring, device: Device) {
  const { ports } = factsOf(device.model);
  // The index must still be that of device.ports here, so the filter has to come before the map.
  return device.ports
    .filter((_, index) => ports[index].isPoe)
    .map((port) => {
      const { portNumber, trunkNumber, usePoeSchedule } = port;
      const neighbour = wiring.neighbourAt(device, portNumber);
      return {
        portNumber,
        isPoeScheduleAllowed: wiring.canFollowSchedule(device, port),
        usePoeSchedule,
        directlyConnectedDeviceId: neighbour?.id,
        directlyConnectedDeviceMacAddress: neighbour?.macAddress,
        directlyConnectedDeviceModel: neighbour?.model,
        isUplink: wiring.isUplink(device, portNumber),
        isDestinationMirroringPort: wiring.isMirroringDestination(device, portNumber),
        memberOfTrunkNumber: trunkNumber,
      };
    });
}

function scheduleRecord(site: Site) {
  const wiring = site.traceCables();
  // Devices without a single PoE port are left out.
  return {
    ...schedulesRecord(site.devices.poeHours, site.localTime),
    poeScheduleDeviceMappings: site.devices.all
      .filter(({ model }) => factsOf(model).ports.some(({ isPoe }) => isPoe))
      .map((device) => ({ deviceId: device.id, poeSchedulePortMappings: mappingsOf(wiring, device) })),
  };
}

function change({ site, body }: SiteCall): void {
  // The body is read before the first change, so one that is refused with an error changes
  // nothing. Without mappings, only the hours change.
  const { poeScheduleDeviceMappings = [], ...hours } = read(body, {
    ...scheduleMembers,
    poeScheduleDeviceMappings: optional(
      listOf(
        record({
          deviceId: text,
          poeSchedulePortMappings: listOf(record({ portNumber: number, usePoeSchedule: optional(flag) })),
        }),
      ),
    ),
  });
  site.devices.poeHours = hours;
  const wiring = site.traceCables();
  for (const { deviceId, poeSchedulePortMappings } of poeScheduleDeviceMappings) {
    const device = site.devices.find(deviceId);
    for (const { portNumber, usePoeSchedule } of poeSchedulePortMappings) {
      const port = device?.ports.find((each) => each.portNumber === portNumber);
      // Unknown devices and ports, and ports that can't follow the schedule, are skipped without
      // an error. A missing usePoeSchedule counts as false and ends following.
      if (device && port && wiring.canFollowSchedule(device, port)) port.usePoeSchedule = usePoeSchedule === true;
    }
  }
}

export const poeSchedule: Route<SiteCall>[] = [
  { method: 'GET', path: 'poeSchedule', answer: ({ site }) => scheduleRecord(site) },
  { method: 'PUT', path: 'poeSchedule', answer: change },
];

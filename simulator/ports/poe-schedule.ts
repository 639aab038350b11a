import { flag, listOf, number, optional, read, record, text } from '../body.ts';
import type { Route, SiteCall } from '../route.ts';
import { isWithinHours, noSchedule, scheduleMembers, schedulesRecord } from '../sites/schedules.ts';
import type { Site } from '../sites/site.ts';
import type { Device } from '../devices/device.ts';
import { factsOf } from '../devices/models.ts';
import { Wiring } from '../devices/wiring.ts';

/** The hours in which the ports that follow them give power. */
export class PoeSchedule {
  hours = noSchedule();
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
  }

  get isActive(): boolean {
    return isWithinHours(this.hours, this.site);
  }
}

function mappingsOf(wiring: Wiring, device: Device) {
  const { ports } = factsOf(device.model);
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
  const wiring = new Wiring(site);
  return {
    ...schedulesRecord(site.devices.poeSchedule.hours, site),
    poeScheduleDeviceMappings: site.devices.all
      .filter(({ model }) => factsOf(model).ports.some(({ isPoe }) => isPoe))
      .map((device) => ({ deviceId: device.id, poeSchedulePortMappings: mappingsOf(wiring, device) })),
  };
}

function change({ site, body }: SiteCall): void {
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
  site.devices.poeSchedule.hours = hours;
  const wiring = new Wiring(site);
  for (const { deviceId, poeSchedulePortMappings } of poeScheduleDeviceMappings) {
    const device = site.devices.find(deviceId);
    for (const { portNumber, usePoeSchedule } of poeSchedulePortMappings) {
      const port = device?.ports.find((each) => each.portNumber === portNumber);
      if (device && port && wiring.canFollowSchedule(device, port)) port.usePoeSchedule = usePoeSchedule === true;
    }
  }
}

export const poeSchedule: Route<SiteCall>[] = [
  { method: 'GET', path: 'poeSchedule', answer: ({ site }) => scheduleRecord(site) },
  { method: 'PUT', path: 'poeSchedule', answer: change },
];

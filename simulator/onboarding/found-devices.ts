import type { ApiDeviceIgnoredReason } from '../../src/common/vocabulary/api-enums.ts';
import { number, optional, record, spellMacAddress, text } from '../body.ts';
import type { Device } from '../devices/state/device.ts';
import { factsOf } from '../devices/state/models.ts';
import type { World } from '../world.ts';
import type { FreeDevice } from './state/stock.ts';

/** A device as the app found it: by a typed serial number or MAC address, or by its Bluetooth address. */
export const found = record({
  serialNumber: optional(text),
  macAddress: optional(text),
  bleMacAddress: optional(text),
  bleRssi: optional(number),
});

/** The device that was found. It can be spelled in many ways. */
export function findAmong<T extends Device>(devices: T[], sent: ReturnType<typeof found>): T | undefined {
  const names = [sent.serialNumber, sent.macAddress, sent.bleMacAddress].flatMap((name) =>
    name ? spellMacAddress(name) : [],
  );
  return devices.find((device) =>
    [device.serialNumber, device.macAddress, device.bleMacAddress].some((name) => names.includes(name)),
  );
}

type Found = ReturnType<typeof found>;

/** Whether a phone heard the beacon. Else somebody named the device by what its label says. */
export const isHeard = ({ serialNumber, macAddress }: Found) => !serialNumber && !macAddress;

/** A device that was found, and those that come with it. */
export function withCompanions({ freeDevices }: World, device: FreeDevice, wasHeard = false): FreeDevice[] {
  const { isBehindModem, place, stackId } = device;
  const others = [...freeDevices].filter((each) => {
    if (stackId && each.stackId === stackId) return true;
    // The cloud sees everything at one modem. Switches have no Bluetooth, it knows them from their network.
    const isSeen = isBehindModem || (wasHeard && factsOf(each.model).deviceType === 'switch');
    return isSeen && place !== undefined && each.place === place;
  });
  return [device, ...others.filter((each) => each !== device)];
}

/** Sorts what was found into devices that a site can take, by the place where they stand, and others with the reason. */
export function sortFound(
  world: World,
  sent: Found[],
  whyNot = (device: FreeDevice): ApiDeviceIgnoredReason | undefined => device.ignoredReason,
) {
  const taken = [...world.sites.values()].flatMap(({ devices }): FreeDevice[] => devices.all);
  const usable = new Set<FreeDevice>();
  const ignored = new Map<FreeDevice, ApiDeviceIgnoredReason>();
  for (const each of sent) {
    const device = findAmong([...world.freeDevices, ...taken], each);
    if (!device) continue;
    const ignoredReason = taken.includes(device) ? 'deviceAlreadyInASite' : whyNot(device);
    if (ignoredReason) ignored.set(device, ignoredReason);
    else for (const one of withCompanions(world, device, isHeard(each))) if (!whyNot(one)) usable.add(one);
  }
  return {
    groups: [...Map.groupBy(usable, ({ place }) => place).values()],
    ignoredDevices: [...ignored].map(([device, ignoredReason]) => ({ ...mappedRecord(device), ignoredReason })),
  };
}

/** How the cloud describes a device that could be added. */
export function discoveredRecord(device: FreeDevice) {
  const { id, macAddress, bleMacAddress, serialNumber, model, firmwareUpgradeRequired, snrInDb } = device;
  return {
    id,
    macAddress,
    bleMacAddress,
    serialNumber,
    model,
    deviceType: factsOf(model).deviceType,
    linkType: snrInDb ? 'wireless' : 'wired',
    snrDB: snrInDb,
    firmwareUpgradeRequired,
    deviceStackRole: device.stackRole,
  };
}

/** The same where the cloud names the model otherwise. */
export function mappedRecord(device: FreeDevice) {
  const { model, ...discovered } = discoveredRecord(device);
  return { ...discovered, deviceModel: model };
}

/** The stacks that free devices form. */
export function stackRecords(devices: FreeDevice[]) {
  const stackIds = new Set(devices.flatMap((device) => device.stackId ?? []));
  return [...stackIds].map((availableDeviceStackId) => ({
    availableDeviceStackId,
    devices: devices.filter((device) => device.stackId === availableDeviceStackId).map(discoveredRecord),
  }));
}

import type { ApiDeviceIgnoredReason } from '../../src/common/vocabulary/api-enums.ts';
import { number, optional, record, spellMacAddress, text } from '../body.ts';
import type { Device } from '../devices/state/device.ts';
import { factsOf } from '../devices/state/models.ts';
import type { World } from '../world.ts';
import type { FreeDevice } from './state/stock.ts';

/** A device as the app reports it: by a typed serial number or MAC address, or by its Bluetooth address. */
export const found = record({
  serialNumber: optional(text),
  macAddress: optional(text),
  bleMacAddress: optional(text),
  bleRssi: optional(number),
});

/** Finds the device that was reported. Its identifiers can be spelled in several ways. */
export function findAmong<T extends Device>(devices: T[], sent: ReturnType<typeof found>): T | undefined {
  const names = [sent.serialNumber, sent.macAddress, sent.bleMacAddress].flatMap((name) =>
    name ? spellMacAddress(name) : [],
  );
  return devices.find((device) =>
    [device.serialNumber, device.macAddress, device.bleMacAddress].some((name) => names.includes(name)),
  );
}

type Found = ReturnType<typeof found>;

/** Whether a phone has found the device by Bluetooth. Otherwise the user has typed or scanned its label. */
export const isHeard = ({ serialNumber, macAddress }: Found) => !serialNumber && !macAddress;

/** The device, and others that the cloud finds together with it. */
export function withCompanions({ freeDevices }: World, device: FreeDevice, wasHeard = false): FreeDevice[] {
  const { isBehindModem, place, stackId } = device;
  const others = [...freeDevices].filter((each) => {
    if (stackId && each.stackId === stackId) return true;
    // The cloud finds all devices at the same modem. It also finds switches, which have no Bluetooth, in the network of
    // a device that a phone has found.
    const isSeen = isBehindModem || (wasHeard && factsOf(each.model).deviceType === 'switch');
    return isSeen && place !== undefined && each.place === place;
  });
  return [device, ...others.filter((each) => each !== device)];
}

/**
 * Groups the devices that can be added by their places. The others are returned with the reason why they can't be
 * added.
 */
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

/** The record of a device that could be added. */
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

/** The same record for calls in which the model has another name. */
export function mappedRecord(device: FreeDevice) {
  const { model, ...discovered } = discoveredRecord(device);
  return { ...discovered, deviceModel: model };
}

/** The stacks that these devices form. */
export function stackRecords(devices: FreeDevice[]) {
  const stackIds = new Set(devices.flatMap((device) => device.stackId ?? []));
  return [...stackIds].map((availableDeviceStackId) => ({
    availableDeviceStackId,
    devices: devices.filter((device) => device.stackId === availableDeviceStackId).map(discoveredRecord),
  }));
}

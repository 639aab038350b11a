import {
  ApiCountryCode,
  type ApiDeviceIgnoredReason,
  type ApiDeviceModel,
  type ApiDeviceStackRole,
} from '../../src/common/vocabulary/api-enums.ts';
import { number, optional, record, spellMacAddress, text } from '../body.ts';
import type { Account } from '../account/account.ts';
import { type Device, newDevice } from '../devices/device.ts';
import { factsOf } from '../devices/models.ts';
import type { Site } from '../sites/site.ts';
import type { World } from '../world.ts';

/**
 * Where a free device stands. What stands in one place is on the same local network. Phones and sites at the shop and
 * in the workshop have different places around them.
 */
type Place = 'shop' | 'stockroom' | 'next door' | 'modem' | 'other modem' | 'shared modem' | 'workbench' | 'trade fair';

interface StockItem {
  serialNumber: string;
  model: ApiDeviceModel;
  /** Without one it is somewhere else, and found only by those who type its serial number. */
  place?: Place;
  /** Plugged into a modem, so it can only be the router of its site. */
  isBehindModem?: boolean;
  firmwareUpgradeRequired?: boolean;
  /** It lets itself be added, and is never heard of again. */
  isBroken?: boolean;
  /** It has no cable, and the outdoor access points of a site hear it that well. */
  snrInDb?: number;
  /** Sold for these countries only. */
  countries?: ApiCountryCode[];
  /** Why the cloud does not let it into any site. */
  ignoredReason?: ApiDeviceIgnoredReason;
  /** What its Bluetooth beacon reports of its state. */
  beaconMinor?: number;
  isBeaconNameless?: boolean;
  /** Switches that are cabled as a stack already. */
  stackId?: string;
  stackRole?: ApiDeviceStackRole;
}

/** A device that belongs to no site. */
export type FreeDevice = Device & Omit<StockItem, keyof Device>;

const stackable = { model: 'DORNAK_24G_POE_2XGT_2SFP_370W' } as const;
const unreachable = { ignoredReason: 'deviceCurrentlyUnreachable' } as const;

/** What the owner of an account has at hand. The serial numbers are for typing them into the app. */
export const stock: StockItem[] = [
  { serialNumber: 'TVAP1001', model: 'TRESSIK', place: 'shop' },
  { serialNumber: 'TVAP1002', model: 'KESTRAV', place: 'shop' },
  { serialNumber: 'TVSW2001', model: 'BRANTEL_8G_POE_65W', place: 'shop' },

  { serialNumber: 'TVAP1003', model: 'HALWICK', place: 'stockroom', firmwareUpgradeRequired: true },
  { serialNumber: 'TVAP1006', model: 'DRUVELL', place: 'stockroom', countries: ['US'] },
  { serialNumber: 'TVAP1011', model: 'PYRRANE', place: 'stockroom', snrInDb: 24 },
  { serialNumber: 'TVSW2002', model: 'CALVEX_24G_POE_4SFP_370W', place: 'stockroom' },
  { serialNumber: 'TVSW2003', ...stackable, place: 'stockroom' },
  { serialNumber: 'TVSW2004', ...stackable, place: 'stockroom' },
  { serialNumber: 'TVSW2101', ...stackable, place: 'stockroom', stackId: 'free-stack', stackRole: 'conductor' },
  { serialNumber: 'TVSW2102', ...stackable, place: 'stockroom', stackId: 'free-stack', stackRole: 'backup' },

  { serialNumber: 'TVAP1012', model: 'LUNZET', place: 'next door' },
  { serialNumber: 'TVAP1013', model: 'MORVASH', place: 'next door' },
  {
    serialNumber: 'TVAP1008',
    model: 'OMBREL',
    place: 'next door',
    ignoredReason: 'deviceAlreadyInASite',
    beaconMinor: 0x8000,
  },

  { serialNumber: 'TVAP1004', model: 'ELVARO', place: 'modem', isBehindModem: true },
  { serialNumber: 'TVAP1005', model: 'OSSALIN', place: 'shared modem', isBehindModem: true },
  { serialNumber: 'TVAP1014', model: 'ELVARO', place: 'shared modem', isBehindModem: true },
  { serialNumber: 'TVGW3001', model: 'HAVRETTE', place: 'other modem', isBehindModem: true },
  { serialNumber: 'TVAP1015', model: 'ELVARO', isBehindModem: true, isBroken: true },
  { serialNumber: 'TVAP1007', model: 'CORVANE', countries: ['JP'] },
  { serialNumber: 'TVAP1009', model: 'OMBREL', ignoredReason: 'deviceSeenOnGatewayUplink' },
  { serialNumber: 'TVAP1010', model: 'FENWOLD', ...unreachable },

  { serialNumber: 'TVAP1101', model: 'TRESSIK', place: 'workbench' },
  { serialNumber: 'TVAP1102', model: 'KESTRAV', place: 'workbench', isBroken: true },
  { serialNumber: 'TVAP1103', model: 'HALWICK', place: 'workbench', ...unreachable, beaconMinor: 1 },
  { serialNumber: 'TVAP1104', model: 'FENWOLD', place: 'workbench', ...unreachable, beaconMinor: 2 },
  { serialNumber: 'TVAP1105', model: 'LUNZET', place: 'workbench', ...unreachable, beaconMinor: 3 },
  { serialNumber: 'TVAP1106', model: 'PYRRANE', place: 'workbench', ...unreachable, beaconMinor: 0x4004 },
  { serialNumber: 'TVAP1107', model: 'MORVASH', place: 'workbench', isBeaconNameless: true },
  {
    serialNumber: 'TVAP1108',
    model: 'CORVANE',
    place: 'workbench',
    ignoredReason: 'deviceSeenOnAnotherSiteNetwork',
  },
  { serialNumber: 'TVAP1109', model: 'pellux', place: 'workbench', ignoredReason: 'deviceUnsupportedModel' },
  {
    serialNumber: 'TVAP1110',
    model: 'OMBREL',
    place: 'workbench',
    ignoredReason: 'deviceIncompatibleProvisionedVlan',
  },
  { serialNumber: 'TVSW2201', model: 'CALVEX_24G_POE_4SFP_370W', place: 'workbench' },
  { serialNumber: 'TVSW2202', model: 'CALVEX_24G_POE_4SFP_370W', place: 'workbench', isBroken: true },
  { serialNumber: 'TVSW2203', ...stackable, place: 'workbench' },
  { serialNumber: 'TVAP1201', model: 'DRUVELL', place: 'trade fair', countries: ['US'] },
  { serialNumber: 'TVAP1202', model: 'CORVANE', place: 'trade fair', countries: ['JP'] },
];

/** The places from which a phone hears the beacons. */
export function placesInEarshot({ isInWorkshop }: Pick<Account, 'isInWorkshop'>): (Place | undefined)[] {
  return isInWorkshop ? ['workbench', 'trade fair', 'modem'] : ['shop', 'next door', 'modem'];
}

/** The places whose devices are on the network of a site. */
export function placesAt({ start }: Site): (Place | undefined)[] {
  return start.isInWorkshop ? ['workbench'] : ['shop', 'stockroom'];
}

export function startStock(now: number): FreeDevice[] {
  return stock.map((item, index) => {
    const lastByte = (0x10 + index).toString(16).toUpperCase();
    const device = newDevice({
      id: `device-${item.serialNumber.toLowerCase()}`,
      serialNumber: item.serialNumber,
      macAddress: `02:7F:5A:00:00:${lastByte}`,
      bleMacAddress: `02:7F:5A:FF:00:${lastByte}`,
      model: item.model,
      startedAt: now,
    });
    return { ...device, ...item };
  });
}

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
  const others = freeDevices.filter((each) => {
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

/** The countries in which all these devices may work. */
export function commonCountries(devices: FreeDevice[]): ApiCountryCode[] {
  return Object.values(ApiCountryCode).filter((code) =>
    devices.every(({ countries }) => !countries || countries.includes(code)),
  );
}

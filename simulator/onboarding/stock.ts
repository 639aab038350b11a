import {
  ApiCountryCode,
  type ApiDeviceIgnoredReason,
  type ApiDeviceModel,
  type ApiDeviceStackRole,
} from '../../src/common/vocabulary/api-enums.ts';
import { number, optional, record, spellMacAddress, text } from '../body.ts';
import type { World } from '../world.ts';
import { type Device, newDevice } from '../devices/device.ts';
import { factsOf } from '../devices/models.ts';

interface StockItem {
  serialNumber: string;
  model: ApiDeviceModel;
  /** Plugged into a modem, so it can only be the router of its site. */
  isBehindModem?: boolean;
  firmwareUpgradeRequired?: boolean;
  /** It has no cable, and the outdoor access points of a site hear it that well. */
  snrInDb?: number;
  /** Sold for these countries only. */
  countries?: ApiCountryCode[];
  /** Why the cloud does not let it into any site. */
  ignoredReason?: ApiDeviceIgnoredReason;
  /** What its Bluetooth beacon reports: 1 starting, 2 no IP address, 3 no way to the cloud. */
  beaconTrouble?: number;
  /** Switches that are cabled as a stack already. */
  stackId?: string;
  stackRole?: ApiDeviceStackRole;
}

/** A device that belongs to no site. */
export type FreeDevice = Device & Omit<StockItem, keyof Device>;

const stackable = { model: 'DORNAK_24G_POE_2XGT_2SFP_370W' } as const;

/** What the owner of an account has at hand. The serial numbers are for typing them into the app. */
export const stock: StockItem[] = [
  { serialNumber: 'TVAP1001', model: 'TRESSIK' },
  { serialNumber: 'TVAP1002', model: 'KESTRAV' },
  { serialNumber: 'TVAP1003', model: 'HALWICK', firmwareUpgradeRequired: true },
  { serialNumber: 'TVAP1004', model: 'ELVARO', isBehindModem: true },
  { serialNumber: 'TVAP1005', model: 'OSSALIN', isBehindModem: true },
  { serialNumber: 'TVAP1006', model: 'DRUVELL', countries: ['US'] },
  { serialNumber: 'TVAP1007', model: 'CORVANE', countries: ['JP'] },
  { serialNumber: 'TVAP1008', model: 'OMBREL', ignoredReason: 'deviceAlreadyInASite' },
  { serialNumber: 'TVAP1009', model: 'OMBREL', ignoredReason: 'deviceSeenOnGatewayUplink' },
  {
    serialNumber: 'TVAP1010',
    model: 'FENWOLD',
    ignoredReason: 'deviceCurrentlyUnreachable',
    beaconTrouble: 2,
  },
  { serialNumber: 'TVAP1011', model: 'PYRRANE', snrInDb: 24 },
  { serialNumber: 'TVSW2001', model: 'BRANTEL_8G_POE_65W' },
  { serialNumber: 'TVSW2002', model: 'CALVEX_24G_POE_4SFP_370W' },
  { serialNumber: 'TVSW2003', ...stackable },
  { serialNumber: 'TVSW2004', ...stackable },
  { serialNumber: 'TVSW2101', ...stackable, stackId: 'free-stack', stackRole: 'conductor' },
  { serialNumber: 'TVSW2102', ...stackable, stackId: 'free-stack', stackRole: 'backup' },
  { serialNumber: 'TVGW3001', model: 'HAVRETTE', isBehindModem: true },
];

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

/** Sorts what was found into devices that a site can take, and others with the reason. With one switch of a stack come all. */
export function sortFound(
  { freeDevices }: World,
  sent: ReturnType<typeof found>[],
  whyNot = (device: FreeDevice) => device.ignoredReason,
) {
  const known = new Set(sent.flatMap((each) => findAmong(freeDevices, each) ?? []));
  const fitting = [...known].filter((device) => !whyNot(device));
  const stackIds = fitting.flatMap((device) => device.stackId ?? []);
  return {
    usable: freeDevices.filter((device) => fitting.includes(device) || stackIds.includes(device.stackId ?? '')),
    ignored: [...known].flatMap((device) => {
      const ignoredReason = whyNot(device);
      return ignoredReason ? { device, ignoredReason } : [];
    }),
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

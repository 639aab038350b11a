import {
  ApiCountryCode,
  type ApiDeviceIgnoredReason,
  type ApiDeviceModel,
  type ApiDeviceStackRole,
} from '../../../src/common/vocabulary/api-enums.ts';
import { type Device, newDevice } from '../../devices/state/device.ts';

/**
 * The place of a free device. Devices in the same place are in the same local network. Phones and sites in the workshop
 * find devices in other places than those in the shop.
 */
type Place = 'shop' | 'stockroom' | 'next door' | 'modem' | 'other modem' | 'shared modem' | 'workbench' | 'trade fair';

interface StockItem {
  serialNumber: string;
  model: ApiDeviceModel;
  /** Undefined for a device elsewhere. It is found only by its serial number. */
  place?: Place;
  /** Whether the device is connected to a modem. Then it can only be the router of a site. */
  isBehindModem?: boolean;
  firmwareUpgradeRequired?: boolean;
  /** Whether the device never comes online after it was added. */
  isBroken?: boolean;
  /** For a device without a cable: the signal quality at the outdoor access points of a site. */
  snrInDb?: number;
  /** The countries in which the device can be used. */
  countries?: ApiCountryCode[];
  /** The reason why the device can't be added to any site. */
  ignoredReason?: ApiDeviceIgnoredReason;
  /** The state that the device reports by Bluetooth. */
  beaconMinor?: number;
  isBeaconNameless?: boolean;
  /** The stack that the switch is already cabled for. */
  stackId?: string;
  stackRole?: ApiDeviceStackRole;
}

/** A device that doesn't belong to a site. */
export type FreeDevice = Device & Omit<StockItem, keyof Device>;

const stackable = { model: 'DORNAK_24G_POE_2XGT_2SFP_370W' } as const;
const unreachable = { ignoredReason: 'deviceCurrentlyUnreachable' } as const;

/** The devices that can be added in the demo. Their serial numbers can be typed into the app. */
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

/** The places from which a phone receives Bluetooth signals. */
export function placesInEarshot(isInWorkshop = false): (Place | undefined)[] {
  return isInWorkshop ? ['workbench', 'trade fair', 'modem'] : ['shop', 'next door', 'modem'];
}

/** The places whose devices are in the network of a site. */
export function placesAt(isInWorkshop = false): (Place | undefined)[] {
  return isInWorkshop ? ['workbench'] : ['shop', 'stockroom'];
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

/** The countries in which all these devices can be used. */
export function commonCountries(devices: FreeDevice[]): ApiCountryCode[] {
  return Object.values(ApiCountryCode).filter((code) =>
    devices.every(({ countries }) => !countries || countries.includes(code)),
  );
}

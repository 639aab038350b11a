import { factsOf } from '../devices/state/models.ts';
import type { Call, Route } from '../route.ts';
import { type FreeDevice, placesInEarshot } from './state/stock.ts';

// The digits of base 85 as RFC 1924 defines them.
const digits = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz!#$%&()*+-;<=>?@^_`{|}~';

/** The Bluetooth name of a device that hasn't been set up yet. */
function beaconName({ bleMacAddress, beaconMinor = 0 }: FreeDevice, uptime: number): string {
  const bytes = Buffer.alloc(20);
  bytes.writeUInt16LE(1, 0);
  bytes.writeUInt16LE(beaconMinor, 2);
  Buffer.from(bleMacAddress.replaceAll(':', ''), 'hex').reverse().copy(bytes, 5);
  bytes.writeUInt32LE(uptime, 11);
  return [0, 4, 8, 12, 16].map((offset) => base85(bytes.readUInt32BE(offset))).join('');
}

function base85(value: number): string {
  return [4, 3, 2, 1, 0].map((power) => digits[Math.floor(value / 85 ** power) % 85]).join('');
}

/**
 * The Bluetooth signals that the phone of an account receives, for the app in a browser. Switches have no Bluetooth.
 */
export const bluetooth: Route<Call>[] = [
  {
    method: 'GET',
    path: 'simulator/bluetooth',
    answer: ({ cloud, query }) => {
      const email = query.get('account') ?? '';
      const world = cloud.worldOf(email);
      const places = placesInEarshot(cloud.accountOf(email)?.isInWorkshop);
      const heard = [...world.freeDevices].filter(({ model, place }) => {
        return places.includes(place) && factsOf(model).deviceType !== 'switch';
      });
      return {
        elements: heard.map((device, index) => ({
          deviceId: device.bleMacAddress,
          localName: device.isBeaconNameless
            ? undefined
            : beaconName(device, Math.max(60, world.clock.now - device.startedAt)),
          rssi: -45 - 2 * index,
        })),
      };
    },
  },
];

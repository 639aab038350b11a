/** What a device that isn't set up yet sends by Bluetooth. */
export interface BleBeacon {
  /** In lower case, with ":" between the groups. */
  bleMacAddress: string;
  major: number;
  minor: number;
  /** In seconds. */
  uptime: number;
}

/** The digits of base 85 as RFC 1924 defines them. */
const DIGITS = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz!#$%&()*+-;<=>?@^_`{|}~';
const GROUP_LENGTH = 5;

/** The position of the MAC address in the decoded bytes, by the length of the name. */
const ADDRESS_OFFSETS = new Map([
  [20, 4],
  [25, 5],
]);

/** Decodes the Bluetooth name of a device: it holds numbers in base 85. Undefined for the name of any other device. */
export function deviceInfoFromName(name: string): BleBeacon | undefined {
  const digits = name.length === 29 ? name.slice(4) : name;
  const addressOffset = ADDRESS_OFFSETS.get(digits.length);
  if (addressOffset === undefined || !/^[ -~]*$/.test(digits)) {
    return undefined;
  }
  const bytes = new DataView(new ArrayBuffer((digits.length / GROUP_LENGTH) * 4));
  for (let group = 0; group < digits.length / GROUP_LENGTH; group++) {
    const value = [...digits.slice(group * GROUP_LENGTH, (group + 1) * GROUP_LENGTH)].reduce(
      (sum, digit) => sum * DIGITS.length + Math.max(DIGITS.indexOf(digit), 0),
      0,
    );
    if (value > 0xffffffff) {
      return undefined;
    }
    bytes.setUint32(group * 4, value);
  }
  const address = [5, 4, 3, 2, 1, 0].map((octet) => bytes.getUint8(addressOffset + octet));
  return {
    bleMacAddress: address.map((octet) => octet.toString(16).padStart(2, '0')).join(':'),
    major: bytes.getUint16(0, true),
    minor: bytes.getUint16(2, true),
    uptime: bytes.getUint32(11, true),
  };
}

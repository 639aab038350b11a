/*
 * Looks up a translation key by security level, giving an empty string for an undefined level.
 */
import { SecurityLevel } from '@common/networks/security-level';

/**
 * The first label is for WPA3 off, the second for on, as `Number` turns the flag into index 0 or
 * 1.
 */
const labels = new Map([
  [SecurityLevel.OPEN, ['network-overview.label-open-network', 'network-overview.label-wpa3-owe']],
  [
    SecurityLevel.NETWORK_PASSWORD,
    ['network-overview.label-wpa2-personal', 'network-overview.label-wpa2-wpa3-personal'],
  ],
  [
    SecurityLevel.AUTHENTICATION_SERVER,
    ['network-overview.label-wpa2-enterprise', 'network-overview.label-wpa2-wpa3-enterprise'],
  ],
]);

/** The name of the network's encryption. */
export const getSecurityLabel = (level: SecurityLevel | undefined, isWpa3Enabled: boolean): string =>
  (level && labels.get(level)?.[Number(isWpa3Enabled)]) ?? '';

import type { ApiRadioBand, ApiWirelessProtocol } from '../../../src/common/vocabulary/api-enums.ts';
import type { WirelessNetwork } from '../../networks/state/network.ts';

/** The highest speed of each standard on each of its bands, in Mbps. */
export const linkRates: Record<ApiWirelessProtocol, Partial<Record<ApiRadioBand, number>>> = {
  '802.11a': { '5ghz': 54 },
  '802.11b': { '2.4ghz': 11 },
  '802.11g': { '2.4ghz': 54 },
  '802.11n': { '2.4ghz': 144, '5ghz': 300 },
  '802.11ac': { '5ghz': 867 },
  '802.11ax': { '2.4ghz': 286, '5ghz': 1200, '6ghz': 2400 },
};

/** The older standards that clients with a newer one support, too. */
const olderStandards: Partial<Record<ApiWirelessProtocol, ApiWirelessProtocol[]>> = {
  '802.11ac': ['802.11n'],
  '802.11ax': ['802.11ac', '802.11n'],
};

/** The newest standard that a client and a network both support on a band. */
export function commonStandard(
  newest: ApiWirelessProtocol,
  band: ApiRadioBand,
  { isHighEfficiency11axEnabled, isLegacy80211bRatesEnabled }: WirelessNetwork,
): ApiWirelessProtocol | undefined {
  return [newest, ...(olderStandards[newest] ?? [])].find((standard) => {
    if (standard === '802.11ax' && !isHighEfficiency11axEnabled) return false;
    if (standard === '802.11b' && !isLegacy80211bRatesEnabled) return false;
    return linkRates[standard][band] !== undefined;
  });
}

import {
  ApiPoePowerManagementMode,
  ApiPoePriority,
  ApiPortAuthenticationType,
  type ApiSfpSupport,
  ApiTrunkType,
} from '../../../src/common/vocabulary/api-enums.ts';
import { flag, listOf, number, oneOf, optional, record, text } from '../../body.ts';
import { Refusal } from '../../http.ts';
import { type AllowList, newAllowList } from '../../networks/state/allow-list.ts';

/** The settings that ports and link aggregations share. */
const commonSettings = {
  name: optional(text),
  userDeactivated: optional(flag),
  /** The networks that the port carries. */
  customMappingUntaggedWiredNetworkId: optional(text),
  customMappingTaggedWiredNetworkIds: optional(listOf(text)),
};

export const portSettings = record({
  ...commonSettings,
  portNumber: number,
  trunkNumber: optional(number),
  shouldTrustTraffic: optional(flag),
  accessControlEnabled: optional(flag),
  portControlType: optional(oneOf(Object.values(ApiPortAuthenticationType))),
  macAuthenticationEnabled: optional(flag),
  usePoeSchedule: optional(flag),
  poePowerManagementMode: optional(oneOf(Object.values(ApiPoePowerManagementMode))),
  poePriority: optional(oneOf(Object.values(ApiPoePriority))),
});

export const trunkSettings = record({
  ...commonSettings,
  trunkNumber: number,
  trunkType: optional(oneOf(Object.values(ApiTrunkType))),
});

/** A transceiver in an SFP port. */
export interface Transceiver {
  sfpSupportLevel: ApiSfpSupport;
  sfpVendor?: string;
  sfpType?: string;
  sfpSku?: string;
  sfpSkuDescription?: string;
  sfpSerialNumber?: string;
}

export interface NetworkMapping {
  customMappingUntaggedWiredNetworkId?: string;
  customMappingTaggedWiredNetworkIds: string[];
}

/** The members of a port or link aggregation that restrict who can use it. */
interface Guarded {
  allowList: AllowList;
}

export type Port = ReturnType<typeof portSettings> &
  NetworkMapping &
  Guarded & {
    powerCycledAt?: number;
    poeTrouble?: 'fault' | 'denied';
    isLinkFlapping?: boolean;
    /** MAC addresses seen at the port that belong to no client or device of the site. */
    unknownAddresses?: string[];
    transceiver?: Transceiver;
  };

/** A link aggregation. */
export type Trunk = ReturnType<typeof trunkSettings> & NetworkMapping & Guarded;

export function newPort(portNumber: number): Port {
  return {
    portNumber,
    name: '',
    userDeactivated: false,
    customMappingTaggedWiredNetworkIds: [],
    shouldTrustTraffic: false,
    accessControlEnabled: false,
    portControlType: 'portBased',
    macAuthenticationEnabled: false,
    usePoeSchedule: false,
    poePowerManagementMode: 'usage-based',
    poePriority: 'low',
    allowList: newAllowList(),
  };
}

function newTrunk(trunkNumber: number, untaggedNetworkId?: string): Trunk {
  return {
    trunkNumber,
    trunkType: 'static',
    name: '',
    userDeactivated: false,
    customMappingUntaggedWiredNetworkId: untaggedNetworkId,
    customMappingTaggedWiredNetworkIds: [],
    allowList: newAllowList(),
  };
}

export function newTrunks(count: number, untaggedNetworkId?: string): Trunk[] {
  return Array.from({ length: count }, (_, index) => newTrunk(index + 1, untaggedNetworkId));
}

/**
 * Changes link aggregations. If the untagged network is missing, there is none afterwards. All other missing members
 * stay unchanged.
 */
export function changeTrunks(trunks: Trunk[], sent: ReturnType<typeof trunkSettings>[]): void {
  for (const trunk of trunks) {
    const settings = sent.find(({ trunkNumber }) => trunkNumber === trunk.trunkNumber);
    if (settings) Object.assign(trunk, { customMappingUntaggedWiredNetworkId: undefined }, settings);
  }
}

export function changePorts(ports: Port[], sent: ReturnType<typeof portSettings>[]): void {
  for (const port of ports) {
    const settings = sent.find(({ portNumber }) => portNumber === port.portNumber);
    if (!settings) continue;
    Object.assign(port, { trunkNumber: undefined, customMappingUntaggedWiredNetworkId: undefined }, settings);
  }
}

/** Resets a link aggregation to its defaults. Its ports become single ports again. */
export function resetTrunk(trunks: Trunk[], ports: Port[], number: number, untaggedNetworkId: string): void {
  const trunk = trunks.find(({ trunkNumber }) => trunkNumber === number);
  if (!trunk) throw new Refusal(400, { error: `no link aggregation ${number}` });
  Object.assign(trunk, newTrunk(number, untaggedNetworkId));
  for (const port of ports) if (port.trunkNumber === number) port.trunkNumber = undefined;
}

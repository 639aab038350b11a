import type {
  ApiDeviceModel,
  ApiDeviceOperationalState,
  ApiDeviceRole,
  ApiDeviceStackRole,
  ApiLedMode,
  ApiRadioBand,
  ApiRadioBandMapping,
} from '../../../src/common/vocabulary/api-enums.ts';
import { newPort, newTrunks, type Port, type Trunk } from '../../ports/state/ports.ts';
import { factsOf } from './models.ts';
import type { Channels } from './radios.ts';

/** An address that was set manually. */
export interface StaticAddress {
  staticIpAddress: string;
  staticIpAddressPrefixLength: number;
  gatewayIpAddress?: string;
  dnsIpAddress?: string;
  secondaryDnsIpAddress?: string;
}

export interface PortMirroring {
  isEnabled: boolean;
  destinationPortNumber?: number;
  sourceType: 'network' | 'ports';
  sourceNetworkId?: string;
  sourcePortNumbers: number[];
  directionType: 'both' | 'rx' | 'tx';
}

/** A device as the simulator stores it. Everything else in its records is calculated when they are read. */
export interface Device {
  id: string;
  name: string;
  serialNumber: string;
  macAddress: string;
  bleMacAddress: string;
  model: ApiDeviceModel;
  /** "gateway" for the device that connects the site to the Internet. */
  deviceRole: ApiDeviceRole;
  operationalState: ApiDeviceOperationalState;
  /** When the device last started. If it is down, when it was last online. */
  startedAt: number;
  /** Whether the device is down only because another device between it and the Internet is down. */
  isOutOfReach?: boolean;
  isUpToDate: boolean;
  isUnderpowered?: boolean;
  stackId?: string;
  stackRole?: ApiDeviceStackRole;
  /** Determines the last part of the address in the management network. */
  hostNumber: number;
  staticAddress?: StaticAddress;
  location?: string;
  ledMode: ApiLedMode;
  locatorLedUntil?: number;
  isJumboFrameEnabled: boolean;
  portMirroring: PortMirroring;
  /** The access point that the device is connected to wirelessly. */
  mesh?: { parentId: string; snrInDb: number };
  /** The bands with settings of the device's own. The others use the settings of the site. */
  radioChannels: Partial<Record<ApiRadioBand, Channels>>;
  useDeviceRadioBandMapping: boolean;
  radioBandMapping: ApiRadioBandMapping;
  ports: Port[];
  /** Not used while the device is in a stack: then those of the stack apply. */
  trunks: Trunk[];
  stpBridgePriority: number;
}

type Identity = Pick<Device, 'id' | 'serialNumber' | 'macAddress' | 'bleMacAddress' | 'model' | 'startedAt'>;

/** A new device with factory settings. */
export function newDevice(identity: Identity): Device {
  const facts = factsOf(identity.model);
  return {
    ...identity,
    name: identity.serialNumber,
    deviceRole: 'accessPoint',
    operationalState: 'active',
    isOutOfReach: undefined,
    isUpToDate: true,
    isUnderpowered: undefined,
    stackId: undefined,
    stackRole: undefined,
    hostNumber: 0,
    staticAddress: undefined,
    location: undefined,
    ledMode: 'led_on',
    locatorLedUntil: undefined,
    isJumboFrameEnabled: false,
    portMirroring: { isEnabled: false, sourceType: 'network', sourcePortNumbers: [], directionType: 'both' },
    mesh: undefined,
    radioChannels: {},
    useDeviceRadioBandMapping: false,
    radioBandMapping: '2.4ghz_and_5ghz',
    ports: facts.ports.map(({ portNumber }) => newPort(portNumber)),
    trunks: newTrunks(facts.trunkCount),
    stpBridgePriority: 32768,
  };
}

/**
 * The settings that a replacement takes over. Ports and link aggregations aren't included, since they depend on the
 * model.
 */
export function settingsOf(device: Device): Partial<Device> {
  const { deviceRole, stackId, stackRole, hostNumber, staticAddress, location, ledMode } = device;
  const { isJumboFrameEnabled, portMirroring, mesh, radioChannels, useDeviceRadioBandMapping, radioBandMapping } =
    device;
  return {
    deviceRole,
    stackId,
    stackRole,
    hostNumber,
    staticAddress,
    location,
    ledMode,
    isJumboFrameEnabled,
    portMirroring,
    mesh,
    radioChannels,
    useDeviceRadioBandMapping,
    radioBandMapping,
    stpBridgePriority: device.stpBridgePriority,
  };
}

export function isRunning({ operationalState }: Device): boolean {
  return operationalState !== 'down' && operationalState !== 'rebooting';
}

export function isInSameStack(a: Pick<Device, 'stackId'>, b?: Pick<Device, 'stackId'>): boolean {
  return a.stackId !== undefined && a.stackId === b?.stackId;
}

export function isBridge({ model }: Device): boolean {
  return factsOf(model).deviceType === 'switch';
}

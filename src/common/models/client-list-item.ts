import { DurationType } from '@common/vocabulary/duration-type';
import { isNil, isTruthy } from '@common/vocabulary/is-truthy';
import { Client, type ClientData } from './client';

interface ConnectedPortData {
  portNumber: number;
  isPoweredByPort?: boolean;
  isPowerCycling?: boolean;
  accessedWiredNetworks?: { networkId: string; ipAddress?: string }[] | null;
}

export interface ClientListItemData extends ClientData {
  deviceId?: string;
  connectionDurationInSeconds?: number;
  wirelessNetworkId?: string;
  wirelessRadioId?: string;
  isDefaultWiredNetwork?: boolean;
  /** The wired network that carries the wireless one. */
  wiredNetworkId?: string;
  wiredNetworkName?: string;
  connectedToPorts?: ConnectedPortData[] | null;
}

/** A client as the lists of clients show it. */
export class ClientListItem extends Client {
  readonly ipAddress?: string;
  /** The access point or switch. */
  readonly deviceId?: string;
  readonly duration?: DurationType;
  readonly networkIds: string[];
  readonly radioId?: string;
  /** The port that powers the client, or else its first. */
  readonly portNumber?: number;
  readonly isPoweredByPort: boolean;
  readonly isPowerCycling: boolean;

  constructor(data: ClientListItemData) {
    super(data);
    const ports = data.connectedToPorts ?? [];
    const port = ports.find(({ isPoweredByPort }) => isPoweredByPort) ?? ports.at(0);
    const wiredNetworks = ports.flatMap(({ accessedWiredNetworks }) => accessedWiredNetworks ?? []);
    const carrierId = !data.isDefaultWiredNetwork && data.wiredNetworkName && data.wiredNetworkId;
    const duration = data.stateDurationInSeconds ?? data.connectionDurationInSeconds;

    this.ipAddress = data.ipAddress ?? wiredNetworks.at(0)?.ipAddress;
    this.deviceId = data.deviceId;
    this.duration = isNil(duration) ? undefined : new DurationType(duration);
    this.networkIds = this.isWired
      ? wiredNetworks.map(({ networkId }) => networkId)
      : [data.wirelessNetworkId, carrierId].filter(isTruthy);
    this.radioId = data.wirelessRadioId;
    this.portNumber = port?.portNumber;
    this.isPoweredByPort = !!port?.isPoweredByPort;
    this.isPowerCycling = ports.some(({ isPowerCycling }) => isPowerCycling);
  }

  /** For filters of the list of clients. */
  static connectedToNetwork(networkId: string): (client: ClientListItem) => boolean {
    return (client) => client.networkIds.includes(networkId);
  }
}

import {
  type ApiApplicationCategory,
  type ApiEthernetDuplex,
  type ApiEthernetSpeed,
  type ApiRadioBand,
} from '@common/vocabulary/api-enums';
import { ApplicationCategory } from './application-category';
import { DurationType } from '@common/vocabulary/duration-type';
import { EthernetDuplex } from '@common/ports/ethernet-duplex';
import { EthernetSpeed } from '@common/ports/ethernet-speed';
import { isNil, isTruthy } from '@common/vocabulary/is-truthy';
import { RadioBand } from '@common/devices/radio-band';
import { Client, type ClientData } from './client';
import { type ClientTrafficData } from './client-connection';
import { DataSize } from '@common/vocabulary/data-size';
import { Throughput } from '@common/vocabulary/throughput';

interface ConnectedPortData {
  portNumber: number;
  trunkNumber?: number | null;
  portSpeed?: ApiEthernetSpeed;
  duplex?: ApiEthernetDuplex;
  isPoweredByPort?: boolean;
  isPowerCycling?: boolean;
  accessedWiredNetworks?: { networkId: string; networkName: string; ipAddress?: string }[] | null;
}

export interface ClientListItemData extends ClientData, ClientTrafficData {
  deviceId?: string;
  deviceName?: string;
  connectionDurationInSeconds?: number;
  topApplicationCategory?: ApiApplicationCategory;
  wirelessNetworkId?: string;
  wirelessNetworkName?: string;
  wirelessRadioId?: string;
  wirelessBand?: ApiRadioBand;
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
  readonly deviceName?: string;
  readonly duration?: DurationType;
  readonly downloadThroughput: Throughput;
  readonly uploadThroughput: Throughput;
  readonly totalDataTransferred: DataSize;
  readonly topApplicationCategory?: ApplicationCategory;
  readonly networkIds: string[];
  readonly networkNames: string[];

  readonly radioId?: string;
  readonly radioBand?: RadioBand;

  /** The port that powers the client, or else its first. */
  readonly portNumber?: number;
  readonly trunkNumber?: number;
  readonly portSpeed?: EthernetSpeed;
  readonly duplex?: EthernetDuplex;
  readonly isPoweredByPort: boolean;

  constructor(data: ClientListItemData) {
    super(data);
    const ports = (data.connectedToPorts ?? []).filter(isTruthy);
    const port = ports.find(({ isPoweredByPort }) => isPoweredByPort) ?? ports.at(0);
    const wiredNetworks = ports.flatMap(({ accessedWiredNetworks }) => (accessedWiredNetworks ?? []).filter(isTruthy));
    const networks = this.isWired ? wiredNetworks : wirelessNetworksOf(data);
    const duration = data.stateDurationInSeconds ?? data.connectionDurationInSeconds;

    this.ipAddress = data.ipAddress ?? wiredNetworks.at(0)?.ipAddress;
    this.deviceId = data.deviceId;
    this.deviceName = data.deviceName;
    this.duration = isNil(duration) ? undefined : new DurationType(duration);
    this.downloadThroughput = new Throughput(data.downstreamThroughputInBitsPerSecond);
    this.uploadThroughput = new Throughput(data.upstreamThroughputInBitsPerSecond);
    this.totalDataTransferred = new DataSize(
      (data.downstreamDataTransferredInBytes ?? 0) + (data.upstreamDataTransferredInBytes ?? 0),
    );
    this.topApplicationCategory = this.isWired
      ? ApplicationCategory.WIRED
      : ApplicationCategory.fromApiId(data.topApplicationCategory);
    this.networkIds = distinct(networks.map(({ networkId }) => networkId));
    this.networkNames = distinct(networks.map(({ networkName }) => networkName));

    this.radioId = data.wirelessRadioId;
    this.radioBand = RadioBand.fromApiId(data.wirelessBand);

    this.portNumber = port?.portNumber;
    this.trunkNumber = ports.find(({ trunkNumber }) => !isNil(trunkNumber))?.trunkNumber ?? undefined;
    this.portSpeed = EthernetSpeed.fromApiId(ports.find(({ portSpeed }) => portSpeed)?.portSpeed);
    this.duplex = EthernetDuplex.fromApiId(ports.find(({ duplex }) => duplex)?.duplex);
    this.isPoweredByPort = !!port?.isPoweredByPort;
    this.isPowerCycling = ports.some(({ isPowerCycling }) => isPowerCycling);
  }

  /** For filters of the list of clients. */
  static connectedToNetwork(networkId: string): (client: ClientListItem) => boolean {
    return (client) => client.networkIds.includes(networkId);
  }

  get networkName(): string | undefined {
    return this.networkNames.join(', ') || undefined;
  }
}

/** Its own, and the wired one that carries it unless that is the site's default. */
function wirelessNetworksOf(data: ClientListItemData): { networkId?: string; networkName?: string }[] {
  const isOnDefaultNetwork = data.isDefaultWiredNetwork || !data.wiredNetworkId || !data.wiredNetworkName;
  return [
    { networkId: data.wirelessNetworkId, networkName: data.wirelessNetworkName },
    ...(isOnDefaultNetwork ? [] : [{ networkId: data.wiredNetworkId, networkName: data.wiredNetworkName }]),
  ];
}

const distinct = (texts: (string | undefined)[]): string[] => [...new Set(texts.filter(isTruthy))];

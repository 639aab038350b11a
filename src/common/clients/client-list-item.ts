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
  /** The wired network that the wireless network belongs to. */
  wiredNetworkId?: string;
  wiredNetworkName?: string;
  connectedToPorts?: ConnectedPortData[] | null;
}

/** A client as the lists of clients show it. */
export class ClientListItem extends Client {
  constructor(protected override readonly data: ClientListItemData) {
    super(data);
  }

  /** For filters of the list of clients. */
  static connectedToNetwork(networkId: string): (client: ClientListItem) => boolean {
    return (client) => client.networkIds.includes(networkId);
  }

  get ipAddress(): string | undefined {
    return this.data.ipAddress ?? this.accessedWiredNetworks.at(0)?.ipAddress;
  }

  /** The access point or switch. */
  get deviceId(): string | undefined {
    return this.data.deviceId;
  }

  get deviceName(): string | undefined {
    return this.data.deviceName;
  }

  get duration(): DurationType | undefined {
    const seconds = this.data.stateDurationInSeconds ?? this.data.connectionDurationInSeconds;
    return isNil(seconds) ? undefined : new DurationType(seconds);
  }

  get downloadThroughput(): Throughput {
    return new Throughput(this.data.downstreamThroughputInBitsPerSecond);
  }

  get uploadThroughput(): Throughput {
    return new Throughput(this.data.upstreamThroughputInBitsPerSecond);
  }

  get totalDataTransferred(): DataSize {
    const { downstreamDataTransferredInBytes, upstreamDataTransferredInBytes } = this.data;
    return new DataSize((downstreamDataTransferredInBytes ?? 0) + (upstreamDataTransferredInBytes ?? 0));
  }

  get topApplicationCategory(): ApplicationCategory | undefined {
    return this.isWired ? ApplicationCategory.WIRED : ApplicationCategory.fromApiId(this.data.topApplicationCategory);
  }

  get networkIds(): string[] {
    return distinct(this.networks.map(({ networkId }) => networkId));
  }

  get networkNames(): string[] {
    return distinct(this.networks.map(({ networkName }) => networkName));
  }

  get networkName(): string | undefined {
    return this.networkNames.join(', ') || undefined;
  }

  get radioId(): string | undefined {
    return this.data.wirelessRadioId;
  }

  get radioBand(): RadioBand | undefined {
    return RadioBand.fromApiId(this.data.wirelessBand);
  }

  get portNumber(): number | undefined {
    return this.port?.portNumber;
  }

  get trunkNumber(): number | undefined {
    return this.ports.find(({ trunkNumber }) => !isNil(trunkNumber))?.trunkNumber ?? undefined;
  }

  get portSpeed(): EthernetSpeed | undefined {
    return EthernetSpeed.fromApiId(this.ports.find(({ portSpeed }) => portSpeed)?.portSpeed);
  }

  get duplex(): EthernetDuplex | undefined {
    return EthernetDuplex.fromApiId(this.ports.find(({ duplex }) => duplex)?.duplex);
  }

  get isPoweredByPort(): boolean {
    return !!this.port?.isPoweredByPort;
  }

  get isPowerCycling(): boolean {
    return this.ports.some(({ isPowerCycling }) => isPowerCycling);
  }

  /** The port that powers the client, if there is one, else the client's first port. */
  private get port(): ConnectedPortData | undefined {
    return this.ports.find(({ isPoweredByPort }) => isPoweredByPort) ?? this.ports.at(0);
  }

  private get ports(): ConnectedPortData[] {
    return (this.data.connectedToPorts ?? []).filter(isTruthy);
  }

  private get accessedWiredNetworks() {
    return this.ports.flatMap(({ accessedWiredNetworks }) => (accessedWiredNetworks ?? []).filter(isTruthy));
  }

  private get networks(): { networkId?: string; networkName?: string }[] {
    return this.isWired ? this.accessedWiredNetworks : wirelessNetworksOf(this.data);
  }
}

/** The wireless network, and the wired network that it belongs to unless that is the site's default one. */
function wirelessNetworksOf(data: ClientListItemData): { networkId?: string; networkName?: string }[] {
  const isOnDefaultNetwork = data.isDefaultWiredNetwork || !data.wiredNetworkId || !data.wiredNetworkName;
  return [
    { networkId: data.wirelessNetworkId, networkName: data.wirelessNetworkName },
    ...(isOnDefaultNetwork ? [] : [{ networkId: data.wiredNetworkId, networkName: data.wiredNetworkName }]),
  ];
}

const distinct = (texts: (string | undefined)[]): string[] => [...new Set(texts.filter(isTruthy))];

import { modelsOf } from '@common/vocabulary/list-reply';
import { type ApplicationCategory } from './application-category';
import { DurationType } from '@common/vocabulary/duration-type';
import { isNil, isTruthy } from '@common/vocabulary/is-truthy';
import { type RadioBand } from '@common/devices/radio-band';
import { type SignalQuality } from '@common/vocabulary/signal-quality';
import { WiredClientType } from './wired-client-type';
import { type ApplicationCategoryUsage } from './application-category-usage';
import { Client, type ClientData } from './client';
import { ClientConnection, type ClientConnectionData } from './client-connection';
import { DataSize } from '@common/vocabulary/data-size';
import { SharedService, type SharedServiceData } from '@common/networks/shared-service';
import { Throughput } from '@common/vocabulary/throughput';

interface AccessedWiredNetworkData {
  networkId: string;
  networkName: string;
  ipAddress?: string;
  canReserveIpAddress?: boolean;
}

interface ConnectedPortData extends ClientConnectionData {
  accessedWiredNetworks?: AccessedWiredNetworkData[] | null;
}

export interface ClientDetailsData extends ClientData, Omit<ClientConnectionData, keyof ClientData> {
  /** Only wired clients have this. The record of a wireless client has the connection itself. */
  connectedToPorts?: ConnectedPortData[] | null;
  soravelServices?: SharedServiceData[] | null;
}

/** Everything about one client. */
export class ClientDetails extends Client {
  readonly ipAddress?: string;
  readonly duration?: DurationType;
  /** A wired client has one for each network that it reaches, through each of its ports. */
  readonly clientConnections: ClientConnection[];
  readonly sharedServices: SharedService[];

  constructor(data: ClientDetailsData) {
    super(data);
    this.clientConnections = (this.isWired ? connectionsOfPorts(data) : [data]).map(
      (connection) => new ClientConnection(connection, this.type),
    );
    this.duration = isNil(data.stateDurationInSeconds) ? undefined : new DurationType(data.stateDurationInSeconds);
    this.ipAddress = data.ipAddress ?? this.connection?.networkIpAddress;
    this.sharedServices = modelsOf(data.soravelServices, (service) => new SharedService(service)).sort((one, other) =>
      (one.serviceType?.id ?? '').localeCompare(other.serviceType?.id ?? ''),
    );
  }

  get deviceId(): string | undefined {
    return this.connection?.deviceId;
  }

  get deviceName(): string | undefined {
    return this.connection?.deviceName;
  }

  /** The names of all its networks. */
  get networkName(): string | undefined {
    const names = this.clientConnections.flatMap((connection) => [
      connection.networkName,
      ...(connection.hasNonDefaultUnderlyingWiredNetwork ? [connection.wirelessUnderlyingWiredNetworkName] : []),
    ]);
    return [...new Set(names.filter(isTruthy))].join(', ') || undefined;
  }

  get networkId(): string | undefined {
    return this.connection?.networkId;
  }

  get networkIpAddress(): string | undefined {
    return this.connection?.networkIpAddress;
  }

  get radioId(): string | undefined {
    return this.connection?.radioId;
  }

  get radioBand(): RadioBand | undefined {
    return this.connection?.band;
  }

  get signalQuality(): SignalQuality | undefined {
    return this.connection?.signalQuality;
  }

  get signalToNoiseRatio(): number | undefined {
    return this.connection?.signalToNoiseRatio;
  }

  get portNumber(): number | undefined {
    return this.connection?.portNumber;
  }

  get portName(): string | undefined {
    return this.connection?.portName;
  }

  get trunkNumber(): number | undefined {
    return this.connection?.trunkNumber;
  }

  get trunkName(): string | undefined {
    return this.connection?.trunkName;
  }

  get isPoweredByPort(): boolean {
    return !!this.connection?.isPoweredByPort;
  }

  get isPowerCycling(): boolean {
    return !!this.connection?.isPowerCycling;
  }

  get downloadThroughput(): Throughput {
    return this.connection?.downloadThroughput ?? new Throughput(0);
  }

  get uploadThroughput(): Throughput {
    return this.connection?.uploadThroughput ?? new Throughput(0);
  }

  get totalDataDownloaded(): DataSize {
    return this.connection?.totalDataDownloaded ?? new DataSize(0);
  }

  get totalDataUploaded(): DataSize {
    return this.connection?.totalDataUploaded ?? new DataSize(0);
  }

  get totalDataTransferred(): DataSize {
    return this.connection?.totalDataTransferred ?? new DataSize(0);
  }

  get applicationUsageSortedList(): ApplicationCategoryUsage[] {
    return this.connection?.applicationUsageSortedList ?? [];
  }

  get topApplicationCategory(): ApplicationCategory | undefined {
    return this.connection?.topApplicationCategory;
  }

  get isInfrastructureWiredType(): boolean {
    return this.isWired && this.wiredClientType === WiredClientType.INFRASTRUCTURE;
  }

  private get connection(): ClientConnection | undefined {
    return this.clientConnections.at(0);
  }

  /** The wired network from which the client got its address. */
  get managementIpNetworkId(): string | undefined {
    return this.isWireless
      ? this.connection?.wirelessUnderlyingWiredNetworkId
      : this.clientConnections.find(({ networkIpAddress }) => networkIpAddress === this.ipAddress)?.networkId;
  }

  get canReserveIpAddress(): boolean {
    return !!this.connection?.canReserveIpAddress && !!this.managementIpNetworkId;
  }

  getClientTypeIcon(): string {
    if (this.isWatchlisted) {
      return 'kob-client-watchlist';
    }
    return this.isWired ? this.wiredClientType.getIcon() : 'kob-client';
  }

  prepareData(): object {
    return { kind: 'clientDetails', name: this.name };
  }
}

function connectionsOfPorts({ connectedToPorts, stateDurationInSeconds }: ClientDetailsData): ClientConnectionData[] {
  return (connectedToPorts ?? []).filter(isTruthy).flatMap(({ accessedWiredNetworks, ...port }) => {
    const connection = { connectionDurationInSeconds: stateDurationInSeconds, ...port };
    const networks = modelsOf(accessedWiredNetworks, ({ ipAddress, ...network }) => ({
      ...connection,
      ...network,
      networkIpAddress: ipAddress,
    }));
    return networks.length > 0 ? networks : [connection];
  });
}

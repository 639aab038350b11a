import { WiredClientType } from '@common/vocabulary/wired-client-type';
import { type ApplicationCategoryUsage } from './application-category-usage';
import { Client, type ClientData } from './client';
import { ClientConnection, type ClientConnectionData } from './client-connection';
import { DataSize } from './data-size';
import { SharedService, type SharedServiceData } from './shared-service';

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
  /** Of a wired client; a wireless one has its connection on the record itself. */
  connectedToPorts?: ConnectedPortData[] | null;
  soravelServices?: SharedServiceData[] | null;
}

/** Everything about one client. */
export class ClientDetails extends Client {
  readonly ipAddress?: string;
  /** One for each network that the client reaches, through each of its ports. */
  readonly clientConnections: ClientConnection[];
  readonly sharedServices: SharedService[];

  constructor(data: ClientDetailsData) {
    super(data);
    this.clientConnections = (this.isWired ? connectionsOfPorts(data) : [data]).map(
      (connection) => new ClientConnection(connection),
    );
    this.ipAddress = data.ipAddress ?? this.connection?.networkIpAddress;
    this.sharedServices = (data.soravelServices ?? [])
      .map((service) => new SharedService(service))
      .sort((one, other) => (one.serviceType?.id ?? '').localeCompare(other.serviceType?.id ?? ''));
  }

  get deviceId(): string | undefined {
    return this.connection?.deviceId;
  }

  get portNumber(): number | undefined {
    return this.connection?.portNumber;
  }

  get isPoweredByPort(): boolean {
    return !!this.connection?.isPoweredByPort;
  }

  get isPowerCycling(): boolean {
    return !!this.connection?.isPowerCycling;
  }

  get totalDataTransferred(): DataSize {
    return this.connection?.totalDataTransferred ?? new DataSize(0);
  }

  get applicationUsageSortedList(): ApplicationCategoryUsage[] {
    return this.connection?.applicationUsageSortedList ?? [];
  }

  get isInfrastructureWiredType(): boolean {
    return this.isWired && this.wiredClientType === WiredClientType.INFRASTRUCTURE;
  }

  private get connection(): ClientConnection | undefined {
    return this.clientConnections.at(0);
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
  return (connectedToPorts ?? []).flatMap(({ accessedWiredNetworks, ...port }) => {
    const connection = { connectionDurationInSeconds: stateDurationInSeconds, ...port };
    return accessedWiredNetworks?.length
      ? accessedWiredNetworks.map(({ ipAddress, ...network }) => ({
          ...connection,
          ...network,
          networkIpAddress: ipAddress,
        }))
      : [connection];
  });
}

import { modelsOf } from '@common/vocabulary/list-reply';
import { AllowListStatus } from './allow-list-status';
import { type ApiAllowListStatus } from '@common/vocabulary/api-enums';
import { AllowListClient, type AllowListClientData } from './allow-list-client';

const DEFAULT_MAXIMUM = 10;

export interface AllowListData {
  id: string;
  isExtendAllowListEnabled?: boolean;
  isAllowListEnabled?: boolean;
  allowedClients?: AllowListClientData[] | null;
  availableClients?: AllowListClientData[] | null;
  allowListState?: ApiAllowListStatus;
  maxAllowedClients?: number | null;
  maxEntityAllowedAllowLists?: number | null;
}

/** The clients that may use a wireless network, a switch port or a link aggregation. */
export class AllowList {
  readonly id: string;
  /** While this is true, the cloud lets new clients connect, so that the user can see and choose them. */
  isExtendAllowListEnabled: boolean;
  isAllowListEnabled: boolean;
  readonly allowedClients: AllowListClient[];
  readonly availableClients: AllowListClient[];
  readonly allowListState: AllowListStatus;
  readonly maxAllowedClients: number;
  /** The number of networks and ports of the site that can have an allow list. */
  readonly maxEntityAllowedAllowLists: number;

  constructor(data: AllowListData) {
    this.id = data.id;
    this.isExtendAllowListEnabled = data.isExtendAllowListEnabled ?? false;
    this.isAllowListEnabled = data.isAllowListEnabled ?? false;
    this.allowedClients = toClients(data.allowedClients).sort((one, other) => one.compareByName(other));
    this.availableClients = toClients(data.availableClients).sort((one, other) =>
      one.compareByConnectionDuration(other),
    );
    this.allowListState = AllowListStatus.fromApiId(data.allowListState);
    this.maxAllowedClients = data.maxAllowedClients ?? DEFAULT_MAXIMUM;
    this.maxEntityAllowedAllowLists = data.maxEntityAllowedAllowLists ?? DEFAULT_MAXIMUM;
  }

  trackByClientIdentifierFn(client: AllowListClient): string {
    return client.macAddress.getValue();
  }

  /** Without the clients, which are added and removed by commands. */
  prepareData(): AllowListData {
    return {
      id: this.id,
      isExtendAllowListEnabled: this.isExtendAllowListEnabled,
      isAllowListEnabled: this.isAllowListEnabled,
    };
  }
}

const toClients = (clients: AllowListClientData[] | null | undefined): AllowListClient[] =>
  modelsOf(clients, (client) => new AllowListClient(client));

/*
 * Holds what Ethernet ports and trunks have in common: name, state, connected device and carried
 * networks. The constructor reads the data, the form control's value comes from
 * `getAdjustedPortNetworkMapping` and goes back through `setPortNetworkMapping`, and `prepareData`
 * makes the data to send. Networks are kept as ids, so methods that need more than the ids take
 * the networks as an argument.
 */
import { type ApiNetworkMapping } from '@common/vocabulary/api-enums';
import { EthernetPortTagging } from './ethernet-port-tagging';
import { NetworkMappingKind } from './network-mapping-kind';
import { NetworkRestrictionWarning } from './network-restriction-warning';
import { ModelBase } from '@common/vocabulary/model-base';

export interface PortData {
  name?: string | null;
  userDeactivated?: boolean;
  wiredNetworkId?: null;
  networkMapping?: ApiNetworkMapping;
  /** Null if the port carries no network without a tag. */
  customMappingUntaggedWiredNetworkId?: string | null;
  customMappingTaggedWiredNetworkIds?: string[] | null;
  isUplink?: boolean;
  directlyConnectedDeviceId?: string | null;
  directlyConnectedDeviceName?: string | null;
}

/** The networks that a port carries. */
export interface PortNetworkMappingValue {
  untaggedNetworkId?: string | null;
  taggedNetworkIdList: string[];
}

/** The members of a wired network that ports use. */
export interface PortNetwork {
  readonly id?: string | null;
  readonly active: boolean;
  readonly isRestrictedAccess: boolean;
}

/** Base of Ethernet ports and link aggregations. */
export abstract class Port<Data extends PortData = PortData> extends ModelBase {
  name: string;
  isActive: boolean;
  readonly isUplink?: boolean;
  readonly directlyConnectedDeviceId?: string | null;
  readonly directlyConnectedDeviceName?: string | null;
  customMappingUntaggedWiredNetworkId?: string | null;
  customMappingTaggedWiredNetworkIds: string[];

  constructor(
    data: Data,
    readonly defaultName: string,
  ) {
    super();
    this.name = data.name ?? '';
    // The data stores the opposite, so a port without `userDeactivated` is active.
    this.isActive = !data.userDeactivated;
    this.isUplink = data.isUplink;
    this.directlyConnectedDeviceId = data.directlyConnectedDeviceId;
    this.directlyConnectedDeviceName = data.directlyConnectedDeviceName;
    this.customMappingUntaggedWiredNetworkId = data.customMappingUntaggedWiredNetworkId;
    // Null or a missing list becomes an empty one, and the copy keeps the data's own list apart
    // from the port's.
    this.customMappingTaggedWiredNetworkIds = [...(data.customMappingTaggedWiredNetworkIds ?? [])];
  }

  /** Why the access restrictions of `networks` have no effect on a port that carries networks as in `mapping`. */
  static getNetworkRestrictionWarning(
    mapping: PortNetworkMappingValue,
    isAllowListEnabled: boolean,
    networks: readonly PortNetwork[],
  ): NetworkRestrictionWarning | undefined {
    const networkById = new Map(networks.map((network) => [network.id, network]));
    // Tagged ids count here if they belong to a network in `networks` that is switched on.
    const carriedIds = mapping.taggedNetworkIdList.filter((id) => networkById.get(id)?.active);
    if (mapping.untaggedNetworkId) {
      carriedIds.push(mapping.untaggedNetworkId);
    }
    // If none of the carried networks restricts access, there is nothing to warn about.
    if (!carriedIds.some((id) => networkById.get(id)?.isRestrictedAccess)) {
      return undefined;
    }
    // Example: an untagged guest network with restricted access and one active tagged network make
    // two ids, so the result is `MULTIPLE_NETWORKS`, or `MULTIPLE_NETWORKS_AND_LOCKED` with an
    // allow list. The guest network alone gives `LOCKED` with an allow list and no warning without
    // it.
    if (carriedIds.length > 1) {
      return isAllowListEnabled
        ? NetworkRestrictionWarning.MULTIPLE_NETWORKS_AND_LOCKED
        : NetworkRestrictionWarning.MULTIPLE_NETWORKS;
    }
    return isAllowListEnabled ? NetworkRestrictionWarning.LOCKED : undefined;
  }

  get isDirectlyConnectedToDevice(): boolean {
    return !!this.directlyConnectedDeviceId;
  }

  getName(): string {
    return this.name;
  }

  setName(name: string): void {
    this.name = name;
  }

  getDisplayName(): string {
    // An empty name counts as not set. `getName` returns it unchanged, so that an edit field
    // doesn't show the default as if the user had typed it.
    return this.name || this.defaultName;
  }

  getDirectlyConnectedDeviceName(): string | null | undefined {
    return this.directlyConnectedDeviceName;
  }

  /**
   * Undefined means that there is no network to ask about, while `EXCLUDED` means that the port
   * doesn't carry it. A network that is switched off is `EXCLUDED` even if its id is stored on the
   * port. If an id is stored both ways, untagged wins.
   */
  getTaggingForNetwork(network: PortNetwork | null | undefined): EthernetPortTagging | undefined {
    if (!network?.id) {
      return undefined;
    }
    if (network.active && network.id === this.customMappingUntaggedWiredNetworkId) {
      return EthernetPortTagging.UNTAGGED;
    }
    return network.active && this.customMappingTaggedWiredNetworkIds.includes(network.id)
      ? EthernetPortTagging.TAGGED
      : EthernetPortTagging.EXCLUDED;
  }

  get carriedNetworkIds(): string[] {
    // The empty array disappears in `flat`, so a port without an untagged network gives just the
    // tagged ids. Untagged "a" with tagged "b" and "c" gives "a", "b", "c".
    return [this.customMappingUntaggedWiredNetworkId ?? [], this.customMappingTaggedWiredNetworkIds].flat();
  }

  /** The networks that the port carries, without those that aren't in `networks`. */
  getAdjustedPortNetworkMapping(networks: readonly PortNetwork[]): PortNetworkMappingValue {
    // Checks just whether the networks exist, not whether they are active, so networks that are
    // switched off stay in the mapping. The port itself isn't changed.
    const ids = new Set(networks.map((network) => network.id));
    const untaggedId = this.customMappingUntaggedWiredNetworkId;
    return {
      untaggedNetworkId: untaggedId && ids.has(untaggedId) ? untaggedId : null,
      taggedNetworkIdList: this.customMappingTaggedWiredNetworkIds.filter((id) => ids.has(id)),
    };
  }

  setPortNetworkMapping({ untaggedNetworkId, taggedNetworkIdList }: PortNetworkMappingValue): void {
    this.customMappingUntaggedWiredNetworkId = untaggedNetworkId ?? null;
    // The list is taken over without a copy, so the caller shouldn't change it afterwards.
    this.customMappingTaggedWiredNetworkIds = taggedNetworkIdList;
  }

  /**
   * Writes the networks as a custom mapping, with `wiredNetworkId` set to null. The connected
   * device and the uplink flag are left out. `toSorted` returns a new array, so the order of the
   * ids on the port stays as it is and doesn't affect the data.
   */
  prepareData(): PortData {
    return {
      name: this.name,
      userDeactivated: !this.isActive,
      wiredNetworkId: null,
      networkMapping: NetworkMappingKind.CUSTOM.getApiId(),
      customMappingUntaggedWiredNetworkId: this.customMappingUntaggedWiredNetworkId,
      customMappingTaggedWiredNetworkIds: this.customMappingTaggedWiredNetworkIds.toSorted(),
    };
  }
}

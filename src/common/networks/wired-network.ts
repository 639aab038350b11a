/*
 * Turns the record of a wired network into a model that can be edited, and the model back into the
 * body of a write. The constructor fills gaps in the record and gives nested records models of
 * their own; prepareData() reads the current fields and settles those that depend on each other,
 * such as a scope that is switched off. Members that only WiredNetworkData has are read but not
 * sent. The wireless networks are kept as live objects, which WiredNetworkContainer may move to
 * another wired network after construction.
 */
import { IpAddressingMode } from './ip-addressing-mode';
import { DevicePortMappings, type DevicePortMappingsData } from '@common/ports/device-port-mappings';
import { DhcpScope, type DhcpScopeData } from './dhcp-scope';
import { IpRoutingConfig, type IpRoutingConfigData } from './ip-routing-config';
import { IpV4Subnet, type IpV4SubnetData } from '@common/vocabulary/ip-v4-subnet';
import { modelsOf } from '@common/vocabulary/list-reply';
import { ModelBase } from '@common/vocabulary/model-base';
import { typedNumber } from '@common/vocabulary/typed-number';
import { type SharedServiceData } from './shared-service';
import { SharedServiceGroup } from './shared-service-group';
import { WirelessNetwork, type WirelessNetworkData } from './wireless-network';

/** The members that the app can write. */
interface EditableWiredNetworkData {
  wiredNetworkName: string;
  isEnabled: boolean;
  shouldApplyNetworkSecurityProtections?: boolean;
  vlanId: number;
  useDhcpScope: boolean;
  /**
   * Null stands for no scope. That is also what prepareData() sends while useDhcpScope is false,
   * even if the model still holds one.
   */
  dhcpScope?: DhcpScopeData | null;
  isAccessRestricted?: boolean | null;
  isInternetAllowed: boolean;
  isIntraSubnetTrafficAllowed?: boolean;
  isSpecificDestinationsAllowed?: boolean;
  allowedDestinations?: string[] | null;
  isIpRoutingEnabled: boolean;
  ipRoutingConfig?: IpRoutingConfigData | null;
  isVoiceNetwork: boolean;
  devicePortMappings?: DevicePortMappingsData[];
  isIgmpSnoopingEnabled?: boolean;
}

/**
 * Adds what the cloud reports but a write of the network leaves out. The shared services are among
 * it, as they go through a command of their own.
 */
export interface WiredNetworkData extends EditableWiredNetworkData {
  /** Missing in the default settings of a new network. */
  id?: string;
  isManagement: boolean;
  isDeletable: boolean;
  ipRoutingState?: IpV4SubnetData | null;
  wiredClientsCount?: number;
  wirelessNetworks?: WirelessNetworkData[];
  isSharedServicesEnabled?: boolean;
  localSoravelServices?: SharedServiceData[];
  sharedSoravelServices?: SharedServiceData[];
}

/** A VLAN of a site, with its wireless networks and the ports that carry it. */
export class WiredNetwork extends ModelBase {
  readonly id?: string;
  wiredNetworkName: string;
  readonly isManagement: boolean;
  /**
   * Called isEnabled in the record and in the body. WiredNetworkDataSource.update() compares it
   * with the last known value to tell whether the wireless networks are switched along.
   */
  active: boolean;
  readonly isDeletable: boolean;
  vlanId: number;
  shouldApplyNetworkSecurityProtections?: boolean;
  isIgmpSnoopingEnabled: boolean;
  isVoiceNetwork: boolean;

  useDhcpScope: boolean;
  /**
   * Stays while useDhcpScope is false, so that switching it on again brings back the former range.
   * Undefined if the record had none.
   */
  dhcpScope?: DhcpScope;
  isIpRoutingEnabled: boolean;
  /**
   * Exists even if the record has none, so prepareData() can call it without a check.
   */
  ipRoutingConfig: IpRoutingConfig;
  /** The address in use. Undefined if the network has no routing. */
  readonly ipRoutingState?: IpV4Subnet;

  isRestrictedAccess: boolean;
  isInternetAllowed: boolean;
  isIntraSubnetTrafficAllowed?: boolean;
  isSpecificDestinationsAllowed?: boolean;
  allowedDestinations: string[];

  readonly isSharedServicesEnabled?: boolean;
  currentNetworkSharedServices: SharedServiceGroup[];
  /**
   * While a command shares services, WiredNetworkDataSource.showSharing() builds the shown state
   * from these groups.
   */
  otherNetworkSharedServices: SharedServiceGroup[];

  devicePortMappings: DevicePortMappings[];
  readonly wiredClientCount?: number;
  /**
   * Only the reference is fixed. The container adds and removes entries in place, so the contents
   * can change after construction.
   */
  readonly wirelessNetworks: WirelessNetwork[];

  constructor(data: WiredNetworkData) {
    super();
    this.id = data.id;
    this.wiredNetworkName = data.wiredNetworkName ?? '';
    this.isManagement = data.isManagement;
    this.active = data.isEnabled;
    this.isDeletable = data.isDeletable;
    this.vlanId = data.vlanId;
    this.shouldApplyNetworkSecurityProtections = data.shouldApplyNetworkSecurityProtections;
    // A missing flag counts as off and is then sent as false, while the optional flags that are
    // taken over as they are stay undefined and drop out of the JSON.
    this.isIgmpSnoopingEnabled = data.isIgmpSnoopingEnabled ?? false;
    this.isVoiceNetwork = data.isVoiceNetwork;

    this.useDhcpScope = data.useDhcpScope;
    this.dhcpScope = data.dhcpScope ? new DhcpScope(data.dhcpScope) : undefined;
    this.isIpRoutingEnabled = data.isIpRoutingEnabled;
    this.ipRoutingConfig = new IpRoutingConfig(data.ipRoutingConfig);
    this.ipRoutingState = data.ipRoutingState ? new IpV4Subnet(data.ipRoutingState) : undefined;

    this.isRestrictedAccess = data.isAccessRestricted ?? false;
    this.isInternetAllowed = data.isInternetAllowed;
    this.isIntraSubnetTrafficAllowed = data.isIntraSubnetTrafficAllowed;
    this.isSpecificDestinationsAllowed = data.isSpecificDestinationsAllowed;
    // Copied, so that adding a destination to the model doesn't change the record it came from.
    // Null and missing both become an empty list.
    this.allowedDestinations = [...(data.allowedDestinations ?? [])];

    this.isSharedServicesEnabled = data.isSharedServicesEnabled;
    this.currentNetworkSharedServices = SharedServiceGroup.getGroupedSharedServiceList(data.localSoravelServices);
    this.otherNetworkSharedServices = SharedServiceGroup.getGroupedSharedServiceList(data.sharedSoravelServices);

    this.devicePortMappings = modelsOf(data.devicePortMappings, (mappings) => new DevicePortMappings(mappings));
    this.wiredClientCount = data.wiredClientsCount;
    this.wirelessNetworks = modelsOf(data.wirelessNetworks, (network) => new WirelessNetwork(network));
  }

  /** The wireless networks whose clients get addresses of this network. */
  get bridgedWirelessNetworks(): WirelessNetwork[] {
    // Filtered at each access, so it follows networks that the container has moved in or out.
    return this.wirelessNetworks.filter((network) => network.ipAddressingMode === IpAddressingMode.NETWORK);
  }

  /** The wireless networks whose clients get addresses from a range of their own. */
  get nattedWirelessNetworks(): WirelessNetwork[] {
    return this.wirelessNetworks.filter((network) => network.ipAddressingMode === IpAddressingMode.INTERNAL);
  }

  getDevicePortMappings(deviceId: string): DevicePortMappings | undefined {
    // Undefined for a device without an entry in this network.
    return this.devicePortMappings.find((mappings) => mappings.deviceId === deviceId);
  }

  /** Without the shared services, which a command writes. */
  prepareData(): EditableWiredNetworkData & { kind: 'wiredNetwork' } {
    // The members stand in the order that the cloud uses, and the test compares it as text. Scope
    // and route become null when switched off: with useDhcpScope false, `false || null` gives
    // null, and so does a scope that is on but undefined. The management network is sent with
    // isVoiceNetwork false, whatever the field says. If typedNumber() yields no VLAN id, the value
    // goes out as it stands.
    return {
      kind: 'wiredNetwork',
      wiredNetworkName: this.wiredNetworkName,
      isEnabled: this.active,
      shouldApplyNetworkSecurityProtections: this.shouldApplyNetworkSecurityProtections,
      vlanId: typedNumber(this.vlanId) ?? this.vlanId,
      useDhcpScope: this.useDhcpScope,
      dhcpScope: (this.useDhcpScope && this.dhcpScope?.prepareData()) || null,
      isAccessRestricted: this.isRestrictedAccess,
      isInternetAllowed: this.isInternetAllowed,
      isIntraSubnetTrafficAllowed: this.isIntraSubnetTrafficAllowed,
      isSpecificDestinationsAllowed: this.isSpecificDestinationsAllowed,
      allowedDestinations: this.allowedDestinations,
      isIpRoutingEnabled: this.isIpRoutingEnabled,
      ipRoutingConfig: this.isIpRoutingEnabled ? this.ipRoutingConfig.prepareData() : null,
      isVoiceNetwork: !this.isManagement && this.isVoiceNetwork,
      devicePortMappings: this.devicePortMappings.map((mappings) => mappings.prepareData()),
      isIgmpSnoopingEnabled: this.isIgmpSnoopingEnabled,
    };
  }

  /** The copy forgets the address for routing if routing is off, but keeps the range of addresses if that is off. */
  override clone(): this {
    const clone = super.clone();
    if (!clone.isIpRoutingEnabled) {
      clone.ipRoutingConfig = new IpRoutingConfig();
    }
    return clone;
  }
}

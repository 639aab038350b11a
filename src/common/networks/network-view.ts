/*
 * Puts one set of properties over either a wireless or a wired network, so that a page needn't ask
 * which kind it holds. The setup given to the constructor decides: private getters hand out the
 * wireless or the wired network only if the setup matches, and properties such as id and vlanId
 * read from the result. Nothing is cached, so each read reflects the current state of the network
 * object. The setters write through to that same object, and whoever else holds it sees the
 * change.
 */
import { type NetworkTopology } from '@common/sites/network-topology';
import { NetworkSetup } from './network-setup';
import { NetworkType } from './network-type';
import { type SecurityLevel } from './security-level';
import { type ApplicationCategoryUsage } from '@common/clients/application-category-usage';
import { type DataSize } from '@common/vocabulary/data-size';
import { type DhcpScope } from './dhcp-scope';
import { type NetworkSchedule } from './network-schedule';
import { type SharedServiceGroup } from './shared-service-group';
import { type WiredNetwork } from './wired-network';
import { type WirelessNetwork } from './wireless-network';

interface NetworkViewParts {
  topology?: NetworkTopology;
  setup: NetworkSetup;
  /** For a wireless network, the wired network that it belongs to. */
  wiredNetwork?: WiredNetwork;
  wirelessNetwork?: WirelessNetwork;
  isNew?: boolean;
}

/** A wired or a wireless network, for pages that show both. For reading only. */
export class NetworkView {
  readonly topology?: NetworkTopology;
  readonly setup: NetworkSetup;
  /**
   * Can be set for a wireless network, too, so code that means "this view is a wired network" has
   * to use the private getter wired instead.
   */
  readonly wiredNetwork?: WiredNetwork;
  readonly wirelessNetwork?: WirelessNetwork;
  readonly isNew: boolean;

  constructor(parts: NetworkViewParts) {
    this.topology = parts.topology;
    this.setup = parts.setup;
    this.wiredNetwork = parts.wiredNetwork;
    this.wirelessNetwork = parts.wirelessNetwork;
    this.isNew = parts.isNew ?? false;
  }

  get isWireless(): boolean {
    return this.setup === NetworkSetup.WIRELESS;
  }

  get id(): string | undefined {
    return this.shown?.id;
  }

  get networkName(): string | undefined {
    return this.wireless ? this.wireless.ssid : this.wired?.wiredNetworkName;
  }

  /**
   * A wireless network names its wired network itself, so the id is available even if no
   * wiredNetwork was passed in.
   */
  get wiredNetworkId(): string | null | undefined {
    return this.wireless ? this.wireless.wiredNetworkId : this.wiredNetwork?.id;
  }

  /**
   * A wired network has no type of its own here: it is derived from isManagement, which gives
   * DEFAULT for the management network and WIRED for the rest.
   */
  get type(): NetworkType | undefined {
    if (this.wired) {
      return this.wired.isManagement ? NetworkType.DEFAULT : NetworkType.WIRED;
    }
    return this.wireless?.type;
  }

  get active(): boolean | undefined {
    return this.shown?.active;
  }

  get isDeletable(): boolean | undefined {
    return this.shown?.isDeletable;
  }

  get isRestrictedAccess(): boolean {
    return this.shown?.isRestrictedAccess ?? false;
  }

  /**
   * The setter's name differs from that of its getter, isRestrictedAccess. Reading
   * restrictedAccess gives undefined, as it has no getter. The same holds for the next three
   * setters.
   */
  set restrictedAccess(isRestricted: boolean) {
    this.change({ isRestrictedAccess: isRestricted });
  }

  get isInternetAllowed(): boolean {
    return this.shown?.isInternetAllowed ?? false;
  }

  set internetAllowed(isAllowed: boolean) {
    this.change({ isInternetAllowed: isAllowed });
  }

  get isIntraSubnetTrafficAllowed(): boolean {
    return this.shown?.isIntraSubnetTrafficAllowed ?? false;
  }

  set intraSubnetTrafficAllowed(isAllowed: boolean) {
    this.change({ isIntraSubnetTrafficAllowed: isAllowed });
  }

  get isSpecificDestinationsAllowed(): boolean {
    return this.shown?.isSpecificDestinationsAllowed ?? false;
  }

  set specificDestinationsAllowed(isAllowed: boolean) {
    this.change({ isSpecificDestinationsAllowed: isAllowed });
  }

  /**
   * Without a network, this is a fresh array on each read, so adding to it changes nothing. Assign
   * a whole array instead.
   */
  get allowedDestinations(): string[] {
    return this.shown?.allowedDestinations ?? [];
  }

  set allowedDestinations(allowedDestinations: string[]) {
    this.change({ allowedDestinations });
  }

  /**
   * A wired network counts as using a VLAN even if its vlanId is empty.
   */
  get useVlan(): boolean | undefined {
    return this.wired ? true : this.wireless?.useVlan;
  }

  get vlanId(): number | null | undefined {
    return this.shown?.vlanId;
  }

  /**
   * Undefined for a wireless network, even when the wired network that it belongs to is known.
   */
  get wiredNetworkVlanIdStr(): string | undefined {
    return this.wired?.vlanId?.toString();
  }

  get securityLevel(): SecurityLevel | undefined {
    return this.wireless?.securityLevel;
  }

  get clientCount(): number | undefined {
    return this.wireless ? this.wireless.wirelessClientCount : this.wired?.wiredClientCount;
  }

  get totalDataTransferred(): DataSize | undefined {
    return this.wireless?.totalDataTransferred;
  }

  /**
   * Does nothing for a wired network, for which the getter keeps returning undefined.
   */
  set totalDataTransferred(totalDataTransferred: DataSize) {
    if (this.wireless) {
      this.wireless.totalDataTransferred = totalDataTransferred;
    }
  }

  get applicationList(): ApplicationCategoryUsage[] | undefined {
    return this.wireless?.applicationList;
  }

  set applicationList(applicationList: ApplicationCategoryUsage[]) {
    if (this.wireless) {
      this.wireless.applicationList = applicationList;
    }
  }

  get schedule(): NetworkSchedule | undefined {
    return this.wireless?.schedule;
  }

  get scheduleEnabled(): boolean {
    return this.schedule?.simpleSchedule.scheduleEnabled ?? false;
  }

  get dhcpScope(): DhcpScope | undefined {
    return this.shown?.dhcpScope;
  }

  get currentNetworkSharedServices(): SharedServiceGroup[] | undefined {
    return this.shown?.currentNetworkSharedServices;
  }

  set currentNetworkSharedServices(currentNetworkSharedServices: SharedServiceGroup[]) {
    this.change({ currentNetworkSharedServices });
  }

  get otherNetworkSharedServices(): SharedServiceGroup[] | undefined {
    return this.shown?.otherNetworkSharedServices;
  }

  set otherNetworkSharedServices(otherNetworkSharedServices: SharedServiceGroup[]) {
    this.change({ otherNetworkSharedServices });
  }

  /**
   * A new network gives false whatever its own setting says.
   */
  get isSharedServicesSupported(): boolean {
    return !this.isNew && (this.shown?.isSharedServicesEnabled ?? false);
  }

  get bssCount(): number {
    return this.wireless?.bssCount ?? 0;
  }

  /**
   * The view has no record of its own: what the setters change is kept in the underlying network
   * object.
   */
  prepareData(): object {
    return {};
  }

  private get wireless(): WirelessNetwork | undefined {
    return this.isWireless ? this.wirelessNetwork : undefined;
  }

  /**
   * Undefined for a wireless network even if wiredNetwork is set. Otherwise networkName, type and
   * others could show the values of the wired network behind it.
   */
  private get wired(): WiredNetwork | undefined {
    return this.setup === NetworkSetup.WIRED ? this.wiredNetwork : undefined;
  }

  /**
   * The setup is a single value, so at most one of the two is defined and their order doesn't
   * matter.
   */
  private get shown(): WirelessNetwork | WiredNetwork | undefined {
    return this.wireless ?? this.wired;
  }

  /**
   * Without a network, the values go into a throwaway object, so the change is lost without an
   * error.
   */
  private change(values: Partial<SharedSettings>): void {
    Object.assign(this.shown ?? {}, values);
  }
}

/** The members that wired and wireless networks share. */
type SharedSettings = Pick<
  WirelessNetwork,
  | 'isRestrictedAccess'
  | 'isInternetAllowed'
  | 'isIntraSubnetTrafficAllowed'
  | 'isSpecificDestinationsAllowed'
  | 'allowedDestinations'
  | 'currentNetworkSharedServices'
  | 'otherNetworkSharedServices'
>;

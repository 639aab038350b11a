/*
 * Turns the cloud's record of a network into a model that can be edited, and turns the model back
 * into a record. The constructor fills most missing values with defaults, and prepareData builds
 * what is written, leaving out parts that don't fit the current security level, addressing mode or
 * bandwidth mode. In between, callers set plain fields, while changeType, changeSecurityLevel and
 * takeAllowList change values that belong together. What was read as security is kept beside the
 * editable fields, because prepareData needs it to tell an untouched setting from a changed one.
 */
import { cloneOf } from '@common/vocabulary/clone-of';
import { modelsOf } from '@common/vocabulary/list-reply';
import { typedNumber } from '@common/vocabulary/typed-number';
import { isNil, isTruthy } from '@common/vocabulary/is-truthy';
import {
  ApiWirelessSecurity,
  type ApiApplicationCategory,
  type ApiBandwidthLimitMode,
  type ApiIpAddressingMode,
  type ApiNetworkType,
  type ApiSecurityLevel,
} from '@common/vocabulary/api-enums';
import { AllowListStatus } from './allow-list-status';
import { ApplicationCategory } from '@common/clients/application-category';
import { BandwidthLimitMode } from './bandwidth-limit-mode';
import { IpAddressingMode } from './ip-addressing-mode';
import { RadioBand } from '@common/devices/radio-band';
import { NetworkType } from './network-type';
import { RadioFrequencyBand } from './radio-frequency-band';
import { SecurityLevel } from './security-level';
import { AllowList, type AllowListData } from './allow-list';
import { ApplicationCategoryUsage } from '@common/clients/application-category-usage';
import { ApplicationUsage, type ApplicationUsageData } from '@common/clients/application-usage';
import { AuthenticationServerSettings, type AuthenticationServerSettingsData } from './authentication-server-settings';
import { BoundAccessPoint, type BoundAccessPointData } from './bound-access-point';
import { DataSize } from '@common/vocabulary/data-size';
import { DhcpScope, type DhcpScopeData } from './dhcp-scope';
import { NetworkSchedule, type NetworkScheduleData } from './network-schedule';
import { type SharedServiceData } from './shared-service';
import { SharedServiceGroup } from './shared-service-group';
import { Throughput } from '@common/vocabulary/throughput';
import { WirelessSecurity } from './wireless-security';

/**
 * A missing byte count is taken as 0 when the constructor adds up the traffic.
 */
export interface ApplicationCategoryUsageData {
  applicationCategory: ApiApplicationCategory;
  downstreamDataTransferredInBytes?: number;
  upstreamDataTransferredInBytes?: number;
  applicationUsage?: ApplicationUsageData[];
}

/**
 * Used for reading and for writing. The id, isDeletable, the blocked applications, the client
 * count, the throughput and the usage are read by the constructor, but prepareData doesn't set
 * them.
 */
export interface WirelessNetworkData extends AuthenticationServerSettingsData, NetworkScheduleData {
  /** Missing in the default settings of a new network. */
  id?: string;
  networkName: string;
  isEnabled: boolean;
  isDeletable?: boolean;
  isWireless?: boolean;
  isSsidHidden?: boolean | null;
  type?: ApiNetworkType;
  authentication?: ApiSecurityLevel;
  security?: ApiWirelessSecurity;
  preSharedKey?: string | null;
  isCaptivePortalEnabled?: boolean;
  useVlan?: boolean | null;
  vlanId?: number | null;
  wiredNetworkId?: string | null;
  ipAddressingMode?: ApiIpAddressingMode;
  dhcpScope?: DhcpScopeData | null;
  isBandwidthLimitEnabled?: boolean | null;
  bandwidthLimitMode?: ApiBandwidthLimitMode | null;
  /**
   * This is the downstream limit for each client, although the name doesn't say so. The upstream
   * one has "Upload" in its name.
   */
  perClientBandwidthLimitInMbps?: number;
  perClientUploadBandwidthLimitInMbps?: number;
  perNetworkDownstreamBandwidthLimitInMbps?: number;
  perNetworkUpstreamBandwidthLimitInMbps?: number;
  isAvailableOn24GHzRadioBand?: boolean | null;
  isAvailableOn5GHzRadioBand?: boolean | null;
  isAvailableOn6GHzRadioBand?: boolean;
  isLegacy80211bRatesEnabled?: boolean;
  isHighEfficiency11axEnabled?: boolean | null;
  isHighEfficiency11axOfdmaEnabled?: boolean;
  isDynamicMulticastOptimizationEnabled?: boolean;
  isAccessRestricted?: boolean | null;
  isInternetAllowed?: boolean;
  isIntraSubnetTrafficAllowed?: boolean;
  isSpecificDestinationsAllowed?: boolean;
  allowedDestinations?: string[] | null;
  localSoravelServices?: SharedServiceData[];
  sharedSoravelServices?: SharedServiceData[];
  accessPoints?: BoundAccessPointData[] | null;
  allowList?: AllowListData;
  isSharedServicesEnabled?: boolean;
  blockedApplications?: ApiApplicationCategory[];
  wirelessClientsCount?: number;
  downstreamThroughputInBitsPerSecond?: number;
  upstreamThroughputInBitsPerSecond?: number;
  applicationCategoryUsage?: ApplicationCategoryUsageData[];
}

/** One wireless network (SSID) of a site. */
export class WirelessNetwork extends AuthenticationServerSettings {
  /**
   * The limits here are for callers to check: neither the constructor nor prepareData enforces
   * them.
   */
  static readonly NETWORK_NAME_MAX_LENGTH = 32;
  static readonly NETWORK_PSK_MIN_LENGTH = 8;
  static readonly NETWORK_PSK_MAX_LENGTH = 63;
  static readonly NETWORK_VLAN_ID_MIN_VALUE = 2;
  static readonly NETWORK_VLAN_ID_MAX_VALUE = 4092;
  /**
   * The ids from 3333 to 3349 lie within the range of 2 to 4092 but are reserved, so 3332 and 3350
   * are the nearest ones outside the gap.
   */
  static readonly NETWORK_VLAN_ID_RESERVED_RANGE_MIN_VALUE = 3333;
  static readonly NETWORK_VLAN_ID_RESERVED_RANGE_MAX_VALUE = 3349;
  static readonly NETWORK_ALLOWED_DESTINATIONS_LIST_MAX_SIZE = 5;
  static readonly RADIUS_SERVER_NAS_IDENTIFIER_MAX_LENGTH = 64;
  /** A network with enhanced open is broadcast twice. */
  static readonly OWE_BSS_COUNT = 2;

  /**
   * Missing until the network is stored. changeSecurityLevel relies on this to decide whether it
   * may set the guest portal.
   */
  readonly id?: string;
  ssid: string;
  active: boolean;
  readonly isDeletable: boolean;
  readonly isWireless: boolean;
  isSsidHidden: boolean;
  /** Whether the cloud doesn't have this network yet. */
  isNew = false;

  type?: NetworkType;
  securityLevel?: SecurityLevel;
  /** For a network without a password, this means Enhanced Open. */
  isWpa3Enabled: boolean;
  /** A value that the app doesn't know. It is written back unchanged, unless the user chooses another. */
  private readonly unknownSecurity?: ApiWirelessSecurity;
  /**
   * The level at the time of loading. getSecurity compares it with the current level to see
   * whether unknownSecurity still applies.
   */
  private readonly storedSecurityLevel?: SecurityLevel;
  /**
   * Empty instead of null if the record has no password.
   */
  preSharedKey: string;
  isGuestPortalEnabled: boolean;

  useVlan: boolean;
  /**
   * Null and undefined are both kept as they were read, and prepareData writes them back the same
   * way. Any other value goes through typedNumber first.
   */
  vlanId?: number | null;
  /** The wired network that this network belongs to. If missing, it is the management network. */
  wiredNetworkId?: string | null;
  ipAddressingMode?: IpAddressingMode;
  /**
   * Written only while the addressing mode is INTERNAL, so a scope may stay here without being
   * sent.
   */
  dhcpScope?: DhcpScope;

  /**
   * Missing for a network of the default type; prepareData then adds no schedule.
   */
  schedule?: NetworkSchedule;
  isBandwidthLimitEnabled: boolean;
  bandwidthLimitMode?: BandwidthLimitMode;
  /**
   * In Mbps, like the limits per network below.
   */
  perClientDownstreamBandwidthUsageLimit?: number;
  perClientUpstreamBandwidthUsageLimit?: number;
  perNetworkDownstreamBandwidthLimitInMbps?: number;
  perNetworkUpstreamBandwidthLimitInMbps?: number;

  /**
   * These flags hold the choice of bands as it is, even if 6 GHz can't be used with the other
   * settings. radioFrequencyBand takes those settings into account.
   */
  isAvailableOn24GHzRadioBand: boolean;
  isAvailableOn5GHzRadioBand: boolean;
  isAvailableOn6GHzRadioBand: boolean;
  isLegacy80211bRatesEnabled: boolean;
  isHighEfficiency11axEnabled: boolean;
  isHighEfficiency11axOfdmaEnabled: boolean;
  isDynamicMulticastOptimizationEnabled: boolean;
  boundAccessPoints: BoundAccessPoint[];

  isRestrictedAccess: boolean;
  /**
   * May stay undefined. prepareData then writes the value of isRestrictedAccess in its place.
   */
  isInternetAllowed?: boolean;
  isIntraSubnetTrafficAllowed?: boolean;
  isSpecificDestinationsAllowed?: boolean;
  allowedDestinations: string[];

  readonly isSharedServicesEnabled?: boolean;
  currentNetworkSharedServices: SharedServiceGroup[];
  otherNetworkSharedServices: SharedServiceGroup[];

  /**
   * Undefined if the record has no list, which is not the same as an empty list.
   */
  readonly blockedApplications?: ApplicationCategory[];
  readonly wirelessClientCount?: number;
  readonly downstreamThroughput: Throughput;
  readonly upstreamThroughput: Throughput;
  /**
   * Downloads and uploads of all categories together.
   */
  totalDataTransferred: DataSize;
  applicationList: ApplicationCategoryUsage[];

  /**
   * The list as it was last set, even while the getter hides it. If the user changes the security
   * level and then goes back, the list is there again.
   */
  private heldAllowList?: AllowList;

  /**
   * The order matters: the type must be set before the default addressing mode, the schedule and
   * the restricted access are worked out, since all three depend on it.
   */
  constructor(data: WirelessNetworkData) {
    super(data);
    this.id = data.id;
    this.ssid = data.networkName ?? '';
    this.active = data.isEnabled;
    this.isDeletable = data.isDeletable ?? false;
    this.isWireless = data.isWireless ?? false;
    this.isSsidHidden = data.isSsidHidden ?? false;

    this.type = NetworkType.fromStoredApiId(data.type);
    this.securityLevel = SecurityLevel.fromStoredApiId(data.authentication);
    // WPA3 and Enhanced Open share one flag. The security level tells them apart again when
    // getSecurity builds the value to write.
    this.isWpa3Enabled = data.security === ApiWirelessSecurity.Wpa3 || data.security === ApiWirelessSecurity.Owe;
    // If the record has no security at all, both branches give undefined, so only a value that is
    // present but has no member is remembered.
    this.unknownSecurity = WirelessSecurity.fromApiId(data.security) ? undefined : data.security;
    this.storedSecurityLevel = this.securityLevel;
    this.preSharedKey = data.preSharedKey ?? '';
    this.isGuestPortalEnabled = data.isCaptivePortalEnabled ?? false;

    this.useVlan = data.useVlan ?? false;
    this.vlanId = data.vlanId;
    this.wiredNetworkId = data.wiredNetworkId;
    // A stored mode wins over the default. Without one, a network that is neither main nor guest
    // is left without a mode.
    if (data.ipAddressingMode) {
      this.ipAddressingMode = IpAddressingMode.fromStoredApiId(data.ipAddressingMode);
    } else {
      this.assignDefaultIpAddressingMode();
    }
    this.dhcpScope = data.dhcpScope ? new DhcpScope(data.dhcpScope) : undefined;

    // The schedule takes its values from the same flat record as the network, not from a nested
    // object.
    this.schedule = this.type === NetworkType.DEFAULT ? undefined : new NetworkSchedule(data);
    this.isBandwidthLimitEnabled = data.isBandwidthLimitEnabled ?? false;
    // A null mode also becomes PER_CLIENT, so there is a mode to show when the user first switches
    // the limit on.
    this.bandwidthLimitMode = data.bandwidthLimitMode
      ? BandwidthLimitMode.fromStoredApiId(data.bandwidthLimitMode)
      : BandwidthLimitMode.PER_CLIENT;
    this.perClientDownstreamBandwidthUsageLimit = data.perClientBandwidthLimitInMbps;
    this.perClientUpstreamBandwidthUsageLimit = data.perClientUploadBandwidthLimitInMbps;
    this.perNetworkDownstreamBandwidthLimitInMbps = data.perNetworkDownstreamBandwidthLimitInMbps;
    this.perNetworkUpstreamBandwidthLimitInMbps = data.perNetworkUpstreamBandwidthLimitInMbps;

    // If nothing is known about the bands, 2.4 GHz and 5 GHz count as on and 6 GHz as off.
    this.isAvailableOn24GHzRadioBand = data.isAvailableOn24GHzRadioBand ?? true;
    this.isAvailableOn5GHzRadioBand = data.isAvailableOn5GHzRadioBand ?? true;
    this.isAvailableOn6GHzRadioBand = data.isAvailableOn6GHzRadioBand ?? false;
    this.isLegacy80211bRatesEnabled = data.isLegacy80211bRatesEnabled ?? false;
    this.isHighEfficiency11axEnabled = data.isHighEfficiency11axEnabled ?? true;
    this.isHighEfficiency11axOfdmaEnabled = data.isHighEfficiency11axOfdmaEnabled ?? false;
    this.isDynamicMulticastOptimizationEnabled = data.isDynamicMulticastOptimizationEnabled ?? false;
    this.boundAccessPoints = modelsOf(data.accessPoints, (accessPoint) => new BoundAccessPoint(accessPoint));

    // The comparison is evaluated before "??", so the type only decides if the record has no
    // value. A guest network stored with false stays unrestricted.
    this.isRestrictedAccess = data.isAccessRestricted ?? this.type === NetworkType.GUEST;
    this.isInternetAllowed = data.isInternetAllowed;
    this.isIntraSubnetTrafficAllowed = data.isIntraSubnetTrafficAllowed;
    this.isSpecificDestinationsAllowed = data.isSpecificDestinationsAllowed;
    // A copy, so that editing the destinations doesn't change the record that was passed in.
    this.allowedDestinations = [...(data.allowedDestinations ?? [])];

    this.isSharedServicesEnabled = data.isSharedServicesEnabled;
    this.currentNetworkSharedServices = SharedServiceGroup.getGroupedSharedServiceList(data.localSoravelServices);
    this.otherNetworkSharedServices = SharedServiceGroup.getGroupedSharedServiceList(data.sharedSoravelServices);
    this.heldAllowList = data.allowList && new AllowList(data.allowList);

    // A category that the app doesn't know becomes an empty array, which flatMap drops.
    this.blockedApplications = data.blockedApplications?.flatMap(
      (category) => ApplicationCategory.fromApiId(category) ?? [],
    );
    this.wirelessClientCount = data.wirelessClientsCount;
    this.downstreamThroughput = new Throughput(data.downstreamThroughputInBitsPerSecond);
    this.upstreamThroughput = new Throughput(data.upstreamThroughputInBitsPerSecond);

    // Empty entries are dropped and missing counts become 0 here, so that the sum below can't turn
    // into NaN.
    const usage = (data.applicationCategoryUsage ?? []).filter(isTruthy).map((entry) => ({
      ...entry,
      downloaded: entry.downstreamDataTransferredInBytes ?? 0,
      uploaded: entry.upstreamDataTransferredInBytes ?? 0,
    }));
    // The total must be complete before the list is built, because each category receives it. With
    // 300 down and 100 up in one category and 600 down in another, it is 1000 for both.
    const total = usage.reduce((sum, { downloaded, uploaded }) => sum + downloaded + uploaded, 0);
    this.totalDataTransferred = new DataSize(total);
    // A category without a member stays in the list, so its bytes are not only in the total but
    // also in an entry.
    this.applicationList = usage.map(
      (entry) =>
        new ApplicationCategoryUsage(
          ApplicationCategory.fromApiId(entry.applicationCategory),
          entry.downloaded,
          entry.uploaded,
          total,
          undefined,
          false,
          modelsOf(entry.applicationUsage, (application) => new ApplicationUsage(application)),
        ),
    );
  }

  /** Only a main network with a password can have an allow list. */
  get allowList(): AllowList | undefined {
    // If no list is held, the check of the state passes, but the result is undefined all the same.
    return this.type === NetworkType.MAIN &&
      this.securityLevel === SecurityLevel.NETWORK_PASSWORD &&
      this.heldAllowList?.allowListState !== AllowListStatus.FORBIDDEN
      ? this.heldAllowList
      : undefined;
  }

  /**
   * Stores the list without checking the type or the security level. The getter may therefore
   * still return undefined right after this.
   */
  set allowList(allowList: AllowList | undefined) {
    this.heldAllowList = allowList;
  }

  /**
   * Takes over a new record of the allow list. Keeps whether the list is enabled: the user may have changed that here,
   * and it is written with the network.
   */
  takeAllowList(allowList: AllowList): void {
    // Reads through the getter: if this network shows no list at the moment, the flag comes from
    // the new record. For example, if the user has switched the list off here and the new record
    // says it is on, it stays off.
    const { isAllowListEnabled } = this.allowList ?? allowList;
    // The flag is set on a clone, so the caller's object keeps its own value.
    this.allowList = Object.assign(cloneOf(allowList), { isAllowListEnabled });
  }

  get bssCount(): number {
    // WPA3 with a password or an authentication server still counts as one; only the open level
    // combined with the flag gives two.
    return this.securityLevel === SecurityLevel.OPEN && this.isWpa3Enabled ? WirelessNetwork.OWE_BSS_COUNT : 1;
  }

  /** The bands that are written. 6 GHz needs Wi-Fi 6, and WPA3 or Enhanced Open; without them it is left out. */
  get radioFrequencyBand(): RadioFrequencyBand | undefined {
    // With all three bands chosen and WPA3 on but Wi-Fi 6 off, the last argument is false, so only
    // 2.4 GHz and 5 GHz are passed on. With 6 GHz as the single choice it is true whatever the
    // other settings are.
    return RadioFrequencyBand.fromRadioBandAvailabilityValues(
      this.isAvailableOn24GHzRadioBand,
      this.isAvailableOn5GHzRadioBand,
      // If 6 GHz is the only band, it is written in any case, so the user must see it to be able to change it.
      this.isOn6GHzOnly || (this.isAvailableOn6GHzRadioBand && this.isWpa3Enabled && this.isHighEfficiency11axEnabled),
    );
  }

  get radioBands(): RadioBand[] {
    // Lists the chosen bands without looking at WPA3 or Wi-Fi 6. isOn6GHzOnly counts this list, so
    // a filter here would change its result.
    return RadioBand.members.filter(
      (band) =>
        (band === RadioBand.BAND_2_4GHZ && this.isAvailableOn24GHzRadioBand) ||
        (band === RadioBand.BAND_5GHZ && this.isAvailableOn5GHzRadioBand) ||
        (band === RadioBand.BAND_6GHZ && this.isAvailableOn6GHzRadioBand),
    );
  }

  /** Ignores an empty list, since a network must have a band. */
  set radioBands(bands: readonly RadioBand[]) {
    // All three flags are replaced together: a band that is not in the list is switched off.
    if (bands.length > 0) {
      this.isAvailableOn24GHzRadioBand = bands.includes(RadioBand.BAND_2_4GHZ);
      this.isAvailableOn5GHzRadioBand = bands.includes(RadioBand.BAND_5GHZ);
      this.isAvailableOn6GHzRadioBand = bands.includes(RadioBand.BAND_6GHZ);
    }
  }

  /** If true, the user can't switch off Wi-Fi 6, and WPA3 or Enhanced Open: 6 GHz needs them. */
  get isOn6GHzOnly(): boolean {
    return this.isAvailableOn6GHzRadioBand && this.radioBands.length === 1;
  }

  /**
   * To be called on the network as the cloud has it. If the user is editing it, `edited` is the copy with the changes.
   */
  canEditAllowListClient(edited?: WirelessNetwork): boolean {
    // Both the stored network and the edited copy must be active and show an allow list. A list
    // that exists only after an unsaved change is therefore not enough, nor is one that the
    // unsaved change would hide. Without a copy, the network is simply checked twice.
    return [this, edited ?? this].every((network) => !network.isNew && !!network.allowList && network.active);
  }

  /** Sets the defaults for the purpose of a new network. `scope`: the range of addresses for guests. */
  changeType(type: NetworkType, scope: DhcpScope | undefined): void {
    const isForGuests = type === NetworkType.GUEST;
    // Must come first: assignDefaultIpAddressingMode and changeSecurityLevel below read the new
    // type.
    this.type = type;
    this.isRestrictedAccess = isForGuests;
    if (isForGuests) {
      // Only fills a missing value, so a false that was already set is kept.
      this.isInternetAllowed ??= true;
    }
    this.assignDefaultIpAddressingMode();
    // A scope left over from the guest type is removed when the network becomes another type.
    this.dhcpScope = isForGuests ? scope : undefined;
    // For a network without an id this also switches the guest portal off, since the level is not
    // OPEN.
    this.changeSecurityLevel(SecurityLevel.NETWORK_PASSWORD);
  }

  /** For a new guest network without a password, guests have to accept the terms first. */
  changeSecurityLevel(securityLevel: SecurityLevel): void {
    this.securityLevel = securityLevel;
    // A stored network keeps its portal setting when the level changes. For a new one the setting
    // is worked out anew each time, so going from OPEN to a password switches the portal off
    // again.
    if (!this.id) {
      this.isGuestPortalEnabled = this.type === NetworkType.GUEST && securityLevel === SecurityLevel.OPEN;
    }
  }

  assignDefaultIpAddressingMode(): void {
    // For any other type the current mode is left as it is.
    if (this.type === NetworkType.MAIN) {
      this.ipAddressingMode = IpAddressingMode.NETWORK;
    } else if (this.type === NetworkType.GUEST) {
      this.ipAddressingMode = IpAddressingMode.INTERNAL;
    }
  }

  /**
   * Whether the cloud has made this network from `sent`. Another user may have made one with the same name. The password
   * counts only if the network uses it: otherwise the cloud may have dropped what the user had typed before.
   */
  isMadeFrom(sent: WirelessNetwork): boolean {
    const hasPassword = sent.securityLevel === SecurityLevel.NETWORK_PASSWORD;
    // With a password, only the passwords are compared, not the levels. Without one, the levels
    // must be equal and the passwords are ignored.
    const isAlike = hasPassword ? this.preSharedKey === sent.preSharedKey : this.securityLevel === sent.securityLevel;
    return this.ssid === sent.ssid && isAlike;
  }

  /** Main networks come before guest networks. Networks of the same type are sorted by name. */
  compareTo(other: WirelessNetwork | null | undefined): number {
    if (!other) {
      // A network comes before a missing one.
      return -1;
    }
    if (this.type !== other.type) {
      return this.type === NetworkType.MAIN ? -1 : 1;
    }
    return this.ssid.localeCompare(other.ssid);
  }

  /**
   * Builds the record to write. Optional parts are spread in: spreading false or undefined adds no
   * keys, so a part that doesn't apply is left out instead of being sent as empty. The guest
   * portal is written as false for anything but a guest network, whatever the field says. Calling
   * this can reorder the two lists of shared services on this network, because they are sorted in
   * place.
   */
  prepareData(): WirelessNetworkData {
    return {
      authentication: this.securityLevel?.getApiId(),
      networkName: this.ssid,
      isEnabled: this.active,
      useVlan: this.useVlan,
      vlanId: isNil(this.vlanId) ? this.vlanId : typedNumber(this.vlanId),
      wiredNetworkId: this.wiredNetworkId,
      isSsidHidden: this.isSsidHidden,
      isWireless: this.isWireless,
      type: this.type?.getApiId(),
      preSharedKey: this.preSharedKey,
      isCaptivePortalEnabled: this.type === NetworkType.GUEST && this.isGuestPortalEnabled,
      ipAddressingMode: this.ipAddressingMode?.getApiId(),
      isAvailableOn24GHzRadioBand: this.isAvailableOn24GHzRadioBand,
      isAvailableOn5GHzRadioBand: this.isAvailableOn5GHzRadioBand,
      isAvailableOn6GHzRadioBand: this.isAvailableOn6GHzRadioBand,
      isLegacy80211bRatesEnabled: this.isLegacy80211bRatesEnabled,
      isHighEfficiency11axEnabled: this.isHighEfficiency11axEnabled,
      isHighEfficiency11axOfdmaEnabled: this.isHighEfficiency11axOfdmaEnabled,
      isDynamicMulticastOptimizationEnabled: this.isDynamicMulticastOptimizationEnabled,
      accessPoints: this.boundAccessPoints.map((accessPoint) => accessPoint.prepareData()),
      ...this.prepareSecurity(),
      ...(this.ipAddressingMode === IpAddressingMode.INTERNAL &&
        this.dhcpScope && { dhcpScope: this.dhcpScope.prepareData() }),
      ...this.schedule?.prepareData(),
      ...this.prepareBandwidthLimit(),
      isAccessRestricted: this.isRestrictedAccess,
      isInternetAllowed: this.isInternetAllowed ?? this.isRestrictedAccess,
      isIntraSubnetTrafficAllowed: this.isIntraSubnetTrafficAllowed,
      isSpecificDestinationsAllowed: this.isSpecificDestinationsAllowed,
      allowedDestinations: this.allowedDestinations,
      localSoravelServices: prepareSharedServices(this.currentNetworkSharedServices),
      sharedSoravelServices: prepareSharedServices(this.otherNetworkSharedServices),
      // Only the page of a search lets new clients connect. Otherwise, a search that has just ended could begin again.
      ...(this.allowList && { allowList: { ...this.allowList.prepareData(), isExtendAllowListEnabled: false } }),
    };
  }

  override clone(): this {
    // A copy doesn't count as new, even if its source does. canEditAllowListClient therefore has
    // to ask the stored network as well as the copy.
    return Object.assign(super.clone(), { isNew: false });
  }

  private prepareSecurity(): Partial<WirelessNetworkData> {
    switch (this.securityLevel) {
      // Without a known level there is no basis for choosing the encryption, so no security is
      // written at all.
      case undefined:
        return {};
      case SecurityLevel.OPEN:
      case SecurityLevel.NETWORK_PASSWORD:
        return { security: this.getSecurity() };
      // The remaining levels also need the settings of the authentication server, which the two
      // cases above leave out.
      default:
        return { security: this.getSecurity(), ...this.prepareAuthenticationServerData() };
    }
  }

  private getSecurity(): ApiWirelessSecurity {
    const isOpen = this.securityLevel === SecurityLevel.OPEN;
    // WPA3 takes precedence over a remembered unknown value: switching it on counts as choosing
    // another security.
    if (this.isWpa3Enabled) {
      return isOpen ? ApiWirelessSecurity.Owe : ApiWirelessSecurity.Wpa3;
    }
    // Only the level is compared. If the user picks another level and then returns to the stored
    // one, the unknown value is written again.
    const isUntouched = this.securityLevel === this.storedSecurityLevel;
    // Suppose a network with a password was read with an unknown value. Left alone, it is written
    // with that value; changed to OPEN, it is written as Open. If nothing unknown was read, the
    // level alone decides between Open and Wpa2.
    return (isUntouched && this.unknownSecurity) || (isOpen ? ApiWirelessSecurity.Open : ApiWirelessSecurity.Wpa2);
  }

  private prepareBandwidthLimit(): Partial<WirelessNetworkData> {
    if (!this.isBandwidthLimitEnabled) {
      // The limits stay in the fields but are not sent, so they are still there if the user
      // switches the limit on again.
      return { isBandwidthLimitEnabled: false };
    }
    // Only the limits of the chosen mode are sent. With PER_CLIENT and limits of 50 and 10, the
    // record holds those two numbers and no limits per network, even if those fields are filled.
    return {
      isBandwidthLimitEnabled: true,
      bandwidthLimitMode: this.bandwidthLimitMode?.getApiId(),
      ...(this.bandwidthLimitMode === BandwidthLimitMode.PER_CLIENT && {
        perClientBandwidthLimitInMbps: this.perClientDownstreamBandwidthUsageLimit,
        perClientUploadBandwidthLimitInMbps: this.perClientUpstreamBandwidthUsageLimit,
      }),
      ...(this.bandwidthLimitMode === BandwidthLimitMode.PER_NETWORK && {
        perNetworkDownstreamBandwidthLimitInMbps: this.perNetworkDownstreamBandwidthLimitInMbps,
        perNetworkUpstreamBandwidthLimitInMbps: this.perNetworkUpstreamBandwidthLimitInMbps,
      }),
    };
  }
}

/** All services in one list, sorted by the names of the clients. This also sorts `groups` itself. */
const prepareSharedServices = (groups: SharedServiceGroup[]): SharedServiceData[] =>
  groups.sort((one, other) => one.compareByName(other)).flatMap((group) => group.prepareData());

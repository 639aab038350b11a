/*
 * Lists the features as shared enum objects, each tied to the id that the API uses for it.
 * `CapabilitiesService` puts those of the selected site into a set and tests for membership there.
 * A feature that pages should ask about needs a member here and, because that lookup is private, a
 * getter in the service.
 */
import { type ApiCapability } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** The features that the cloud can grant to a site. */
export class Capability extends BaseEnum<MemberItem<ApiCapability>> {
  /**
   * Must stay above the members. Static fields are set from top to bottom, so the list exists when
   * `addMember` is first called on this class; further down, this line would replace it with an
   * empty one.
   */
  static readonly members: Capability[] = [];
  /**
   * The set in `CapabilitiesService` finds members by identity, so code has to pass these
   * constants and not objects with an equal id.
   */
  static readonly APPLICATION_BLOCKING = this.addMember({ apiId: 'application-blocking' });
  static readonly EXTENDED_CAPTIVE_PORTAL = this.addMember({ apiId: 'extended-captive-portal' });
  /**
   * Also decides whether the service gives the model of the site's gateway.
   */
  static readonly GATEWAY_CONFIGURATION = this.addMember({ apiId: 'gateway-configuration' });
  static readonly EXTEND_WITH_WIRE = this.addMember({ apiId: 'extend-with-wire' });
  static readonly NETWORK_RADIO_CONFIGURATION = this.addMember({ apiId: 'network-radio-configuration' });
  static readonly DPI_TOGGLE = this.addMember({ apiId: 'dpi-toggle' });
  static readonly EXTEND_NETWORK_OUTDOOR = this.addMember({ apiId: 'extend-network-outdoor' });
  static readonly LED_MODE = this.addMember({ apiId: 'led-mode' });
  static readonly RADIO_MANAGEMENT = this.addMember({ apiId: 'radio-management' });
  static readonly RSTP = this.addMember({ apiId: 'rstp' });
  static readonly SHARED_SERVICES = this.addMember({ apiId: 'shared-services' });
  static readonly SORAVEL = this.addMember({ apiId: 'soravel' });
  static readonly LOCATOR_LED = this.addMember({ apiId: 'locator-led' });
  static readonly INTERNAL_CAPTIVE_PORTAL_REDIRECT = this.addMember({ apiId: 'internal-captive-portal-redirect' });
  static readonly HIGH_EFFICIENCY_11AX = this.addMember({ apiId: 'high-efficiency-11ax' });
  /**
   * Looked up apart from `HIGH_EFFICIENCY_11AX`; the service doesn't derive one from the other.
   */
  static readonly HIGH_EFFICIENCY_11AX_OFDMA = this.addMember({ apiId: 'high-efficiency-11ax-ofdma' });
  /**
   * This one, `WIRED_NETWORK_ACL` and `VOICE_NETWORK` also depend on the switches: the site can
   * have the feature while some of its switches lack it. See `hasPartialDeviceSupport`.
   */
  static readonly NETWORK_SECURITY_PROTECTIONS = this.addMember({ apiId: 'network-security-protections' });
  static readonly WIRED_NETWORK_ACL = this.addMember({ apiId: 'wired-network-acl' });
  static readonly PER_NETWORK_BANDWIDTH_LIMIT = this.addMember({ apiId: 'per-network-bandwidth-limit' });
  static readonly POE_SCHEDULE = this.addMember({ apiId: 'poe-schedule' });
  /**
   * Only consulted for networks with the security level `OPEN`.
   */
  static readonly WIFI_OWE_SECURITY = this.addMember({ apiId: 'wifi-owe-security' });
  static readonly DNS_SERVERS = this.addMember({ apiId: 'dns-servers' });
  static readonly VOICE_NETWORK = this.addMember({ apiId: 'voice-network' });
  static readonly STATIC_ROUTING = this.addMember({ apiId: 'static-routing' });
  static readonly ADVANCED_RADIO_CONTROL = this.addMember({ apiId: 'advanced-radio-control' });
  static readonly PORT_MIRRORING = this.addMember({ apiId: 'port-mirroring' });
  static readonly DHCP_IP_RESERVATIONS = this.addMember({ apiId: 'dhcp-ip-reservations' });
  static readonly NETWORK_DIAGNOSTICS = this.addMember({ apiId: 'network-diagnostics' });
  static readonly PORT_POWER_CYCLE = this.addMember({ apiId: 'port-power-cycle' });
  static readonly OUTDOOR_REGULATORY_INSTALLATION = this.addMember({ apiId: 'outdoor-regulatory-installation' });
  /**
   * Separate from `RSTP`, which by itself doesn't say that the feature can be turned off.
   */
  static readonly CAN_DISABLE_RSTP = this.addMember({ apiId: 'can-disable-rstp' });
  static readonly PELLUX_MANAGEMENT_VLAN_TAGGING = this.addMember({ apiId: 'pellux-management-vlan-tagging' });
  static readonly CHANNEL_BANDWIDTH_160MHZ = this.addMember({ apiId: 'channel-bandwidth-160mhz' });
  static readonly RADIUS_SERVER_BY_HOSTNAME = this.addMember({ apiId: 'radius-server-by-hostname' });
  static readonly JUMBO_FRAME = this.addMember({ apiId: 'jumbo-frame' });
  static readonly EXTERNAL_CAPTIVE_PORTAL_AUTH_TYPE = this.addMember({ apiId: 'external-captive-portal-auth-type' });
  static readonly THIRTY_TWO_BIT_WIRELESS_BANDWIDTH_LIMIT = this.addMember({
    apiId: 'thirty-two-bit-wireless-bandwidth-limit',
  });
  static readonly WIRELESS_NETWORK_ALLOW_LIST = this.addMember({ apiId: 'wireless-network-allow-list' });
  static readonly MULTICAST_OPTIMIZATIONS = this.addMember({ apiId: 'multicast-optimizations' });
  /**
   * `canWirelessNetworkHave6GHz` doesn't look at this. It only counts networks, so a caller has to
   * check both.
   */
  static readonly WIFI_6E = this.addMember({ apiId: 'wifi-6e' });
  /**
   * The 6 GHz band has its own grant; `CHANNEL_BANDWIDTH_160MHZ` doesn't include it.
   */
  static readonly CHANNEL_BANDWIDTH_160MHZ_ON_6GHZ = this.addMember({ apiId: 'channel-bandwidth-160mhz-on-6ghz' });
  static readonly RADIO_BAND_MAPPING = this.addMember({ apiId: 'radio-band-mapping' });
}

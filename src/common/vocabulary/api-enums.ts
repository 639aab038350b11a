/**
 * The texts that the cloud uses wherever a field is enumerated or a request names an action. They are a wire format:
 * letter case, blanks and dots count. This file imports nothing, so that the simulated cloud can share it.
 */

/** The type of the values of one of the constants below. */
export type WireValue<T> = T[keyof T];

// Alerts, health and maintenance

export const ApiAlertSeverity = {
  Info: 'info',
  Minor: 'minor',
  Major: 'major',
} as const;
/**
 * The type shares its name with the constant above, which works because TypeScript keeps types and
 * values apart, so one import brings in both. WireValue indexes the object's type with its own
 * keys, giving 'info' | 'minor' | 'major'. Without "as const" the property types would widen to
 * string, and so would this union, and a misspelt severity would then compile.
 */
export type ApiAlertSeverity = WireValue<typeof ApiAlertSeverity>;

/** Type of a site alert. */
export type ApiAlertType =
  | 'newSoftwareAvailable'
  | 'deviceDown'
  | 'siteDown'
  | 'poePseFault'
  | 'stackMiswired'
  | 'poePsePortDenied'
  | 'stackMemberDown'
  | 'stackMembersDown'
  | 'stackMemberPoePseFault'
  | 'stackMembersPoePseFault'
  | 'stackMemberPoePsePortDenied'
  | 'stackMembersPoePsePortDenied'
  | 'stackRedundancyTopologyMismatch'
  | 'stackDown'
  | 'deviceUnderpowered'
  | 'deviceNotUpdated'
  | 'stackMemberNotUpdated'
  | 'stackMembersNotUpdated'
  | 'watchlistEntityDown';

/** Type of an alert of the account-wide resource "globalAlerts". */
export type ApiGlobalAlertType = 'mspTakeoverRequest';

/**
 * Has the three grades of ApiSignalQuality plus 'offline'. A signal quality can therefore be
 * assigned to a client health, but the reverse does not compile until 'offline' has been ruled
 * out.
 */
export type ApiClientHealth = 'offline' | 'good' | 'fair' | 'poor';

/** Radio signal quality of a client. */
export type ApiSignalQuality = 'good' | 'fair' | 'poor';

/** Health of a site. */
export type ApiSystemHealth = 'good' | 'warning' | 'problem';

/** Reason for a site's health. */
export type ApiSystemHealthReason =
  'noProblemFound' | 'newSoftwareAvailable' | 'infoAlertReported' | 'minorAlertReported' | 'majorAlertReported';

/** Progress of a site's maintenance (software update). */
export type ApiSiteMaintenanceState =
  'started-maintenance' | 'downloading-installing' | 'rebooting' | 'completing' | 'not-in-maintenance';

// Devices and stacks

/** Kind of device. */
export type ApiDeviceType = 'accessPoint' | 'switch' | 'gateway';

/** Role of a device in the site. */
export type ApiDeviceRole = 'accessPoint' | 'gateway';

/** Reachability of a device. */
export type ApiDeviceStatus = 'down' | 'up';

/** What a device is doing. */
export type ApiDeviceOperationalState =
  'active' | 'down' | 'rebooting' | 'updating' | 'synchronizing' | 'deleting' | 'downloading';

/** Role of a switch in a stack. */
export const ApiDeviceStackRole = {
  Conductor: 'conductor',
  Backup: 'backup',
  Member1: 'member1',
  Member2: 'member2',
} as const;
/**
 * Resolves to 'conductor' | 'backup' | 'member1' | 'member2'. The digit belongs to the text, so
 * 'member' alone does not match. A role added to the constant widens this union, and a Record
 * keyed by it stops compiling until it has an entry for the new role.
 */
export type ApiDeviceStackRole = WireValue<typeof ApiDeviceStackRole>;

/** Cabling of a stack. */
export const ApiStackRedundancyTopology = {
  Ring: 'ring',
  Chain: 'chain',
} as const;
/**
 * Derived from the constant, so a topology is added or renamed there and this line stays as it is.
 */
export type ApiStackRedundancyTopology = WireValue<typeof ApiStackRedundancyTopology>;

/**
 * Exists at compile time alone: there is no object to loop over, so a model text that arrives at
 * run time cannot be checked against this list. Letter case is mixed ('CORVANE' but 'orlemo',
 * 'pellux' and 'ulvex'), so changing the case before a comparison breaks the match. Compare whole
 * texts as well: 'CALVEX_24G_POE_4SFP_195W' is the beginning of 'CALVEX_24G_POE_4SFP_195W_ALT',
 * and a prefix test would take one for the other.
 */
export type ApiDeviceModel =
  | 'CORVANE'
  | 'ELVARO'
  | 'TRESSIK'
  | 'OMBREL'
  | 'KESTRAV'
  | 'HALWICK'
  | 'DRUVELL'
  | 'PYRRANE'
  | 'LUNZET'
  | 'MORVASH'
  | 'OSSALIN'
  | 'FENWOLD'
  | 'RAVLINT'
  | 'TAMSOCK'
  | 'ZORWIK'
  | 'CALVEX_8G_2SFP'
  | 'CALVEX_8G_POE_2SFP_124W'
  | 'CALVEX_24G_4SFP'
  | 'CALVEX_24G_POE_4SFP_195W'
  | 'CALVEX_24G_POE_4SFP_195W_ALT'
  | 'CALVEX_24G_POE_4SFP_370W'
  | 'CALVEX_24G_POE_4SFP_370W_ALT'
  | 'CALVEX_48G_4SFP'
  | 'CALVEX_48G_POE_4SFP_370W'
  | 'CALVEX_48G_POE_4SFP_370W_ALT'
  | 'DORNAK_12XGT_4SFP'
  | 'DORNAK_24G_2XGT_2SFP'
  | 'DORNAK_24G_POE_2XGT_2SFP_370W'
  | 'DORNAK_48G_2XGT_2SFP'
  | 'DORNAK_48G_POE_2XGT_2SFP_600W'
  | 'BRANTEL_8G'
  | 'BRANTEL_8G_POE_65W'
  | 'BRANTEL_24G_2SFP'
  | 'BRANTEL_24G_POE_2SFP_195W'
  | 'BRANTEL_48G_4SFP'
  | 'BRANTEL_48G_POE_4SFP_370W'
  | 'DORNAK_8G_4SR_POE_2XGT_2SFP_480W'
  | 'orlemo'
  | 'HAVRETTE'
  | 'JOLVANE'
  | 'pellux'
  | 'ulvex';

/** Behaviour of a device's lights. */
export const ApiLedMode = {
  LedOn: 'led_on',
  LedQuiet: 'led_quiet',
  LedOff: 'led_off',
} as const;
/**
 * These texts are joined by underscores, whereas the capability ApiCapability.LedMode is written
 * 'led-mode' with a hyphen.
 */
export type ApiLedMode = WireValue<typeof ApiLedMode>;

/** Power supply of a device. */
export type ApiPowerSource = 'unknown' | 'ac-dc' | 'poe';

/** How far a device fits a site or a replacement. */
export type ApiCompatibilitySeverity = 'Compatible' | 'PartiallyCompatible' | 'Incompatible';

/** Why a device fits only partly or not at all. */
export type ApiDeviceCompatibilityReason =
  | 'Compatible'
  | 'PoeNotSupported'
  | 'NoWiredPorts'
  | 'LessWiredPorts'
  | 'DifferentDeviceFamilyType'
  | 'NbrOfLinkAggregationExceeded'
  | 'PortPerLinkAggregationExceeded'
  | 'NoStackingSupport'
  | 'InvalidDeviceType'
  | 'InvalidRegulatoryDomain';

/** Why a device cannot be added to a site. */
export type ApiDeviceIgnoredReason =
  | 'deviceNotFound'
  | 'deviceAlreadyInASite'
  | 'deviceSeenOnAnotherSiteNetwork'
  | 'deviceCurrentlyUnreachable'
  | 'deviceMustBeGateway'
  | 'deviceDoesNotSupportSiteRegulatoryDomain'
  | 'deviceSeenOnGatewayUplink'
  | 'deviceUnsupportedModel'
  | 'deviceIncompatibleProvisionedVlan';

/** Why a new site cannot be set up from the found devices. */
export type ApiPotentialSiteRequestError =
  | 'deviceNumberLimitExceeded'
  | 'noRegulatoryDomainsAvailable'
  | 'regulatoryDomainIncompatibilityDetected'
  | 'privateModeNotSupported'
  | 'gatewayModeNotSupported'
  | 'multipleGatewaysDetected';

// Ports, PoE and links

/** Duplex of a port. */
export type ApiEthernetDuplex = 'full' | 'half';

/**
 * The unit is part of the text and changes on the way up: 'mbps5000' is followed by 'gbps10'. The
 * digits alone therefore give no order, since 10 is less than 5000 while 10 Gbit/s is twice 5000
 * Mbit/s. Convert to one unit before comparing. 'auto' and 'unknown' hold no number and need a
 * branch of their own.
 */
export type ApiEthernetSpeed =
  | 'auto'
  | 'mbps10'
  | 'mbps100'
  | 'mbps1000'
  | 'mbps2500'
  | 'mbps5000'
  | 'gbps10'
  | 'gbps20'
  | 'gbps25'
  | 'gbps40'
  | 'gbps50'
  | 'gbps100'
  | 'unknown';

/** PoE class of a powered device. */
export type ApiPoeClass =
  | 'unknown'
  | '802.3af'
  | '802.3at'
  | '802.3bt Class 5'
  | '802.3bt Class 6'
  | '802.3bt Class 7'
  | '802.3bt Class 8'
  | '802.3af Class 0'
  | '802.3af Class 1'
  | '802.3af Class 2'
  | '802.3af Class 3'
  | '802.3at Class 4';

/** How a switch budgets PoE power. */
export const ApiPoePowerManagementMode = {
  ClassBased: 'class-based',
  UsageBased: 'usage-based',
} as const;
/**
 * Resolves to 'class-based' | 'usage-based', with hyphens. The similar looking texts of
 * ApiPortAuthenticationType are in camel case ('portBased'), so neither style can be assumed for a
 * new constant.
 */
export type ApiPoePowerManagementMode = WireValue<typeof ApiPoePowerManagementMode>;

/**
 * The texts carry no rank. Sorted as strings they come out as 'critical', 'high', 'low', so code
 * that orders ports by priority needs a rank of its own.
 */
export const ApiPoePriority = {
  Low: 'low',
  High: 'high',
  Critical: 'critical',
} as const;
/**
 * A plain string is not assignable to this union. Text from outside has to be narrowed or cast
 * first, and a cast checks nothing at run time.
 */
export type ApiPoePriority = WireValue<typeof ApiPoePriority>;

/** State of a port's power sourcing. */
export type ApiPoePseStatus = 'disabled' | 'searching' | 'deliveringPower' | 'fault' | 'test' | 'otherFault';

/** Hardware state of a port's power sourcing. */
export type ApiPoePseHardwareStatus =
  | 'onRegular'
  | 'onForce'
  | 'isDuringStartup'
  | 'upForce'
  | 'isDuringDetect'
  | 'offStatusInvalidSignature'
  | 'offClassError'
  | 'testMode'
  | 'validSignature'
  | 'offDenied'
  | 'offOverloadDuringStartup'
  | 'offUnderloadDuringStartup'
  | 'offShortDuringStartup'
  | 'offDvdtFail'
  | 'offTestError'
  | 'offOverloadingDetected'
  | 'offUnderloadingDetected'
  | 'offShortDetected'
  | 'offPmOffStaticCalculatedPower'
  | 'offSystemDisabled'
  | 'offUnknownError'
  | 'offHwError'
  | 'offDuringRecovery'
  | 'offSwDisabledNotInRecovery'
  | 'offInternalHwError'
  | 'unknown';

/** 802.1X authentication of a port. */
export const ApiPortAuthenticationType = {
  PortBased: 'portBased',
  ClientBased: 'clientBased',
} as const;
/**
 * Resolves to 'portBased' | 'clientBased'.
 */
export type ApiPortAuthenticationType = WireValue<typeof ApiPortAuthenticationType>;

/** Direction of mirrored traffic. */
export const ApiPortMirroringDirection = {
  Both: 'both',
  Rx: 'rx',
  Tx: 'tx',
} as const;
/**
 * 'both' is a text of its own and not a combination of the other two: a comparison with 'rx' is
 * false for a port that mirrors both directions, so code that asks about one direction has to test
 * for 'both' as well.
 */
export type ApiPortMirroringDirection = WireValue<typeof ApiPortMirroringDirection>;

/** What port mirroring takes its traffic from. */
export const ApiPortMirroringSource = {
  Network: 'network',
  Ports: 'ports',
} as const;
/**
 * The singular 'network' and the plural 'ports' are both intended wire texts here; 'networks' or
 * 'port' would not compile.
 */
export type ApiPortMirroringSource = WireValue<typeof ApiPortMirroringSource>;

/** How networks are mapped onto a port. */
export type ApiNetworkMapping =
  'access' | 'accessDefaultVlanTagged' | 'dedicated' | 'dedicatedTagged' | 'custom' | 'empty';

/** Presence of a network on a port. */
export const ApiPortTagging = {
  Absent: 'absent',
  Tagged: 'tagged',
  Untagged: 'untagged',
  Forbidden: 'forbidden',
} as const;
/**
 * 'absent' is a text that is sent, not a missing field, and it is distinct from 'forbidden'. A
 * truthiness test does not tell the four apart, because each is a non-empty string.
 */
export type ApiPortTagging = WireValue<typeof ApiPortTagging>;

/** Support of an inserted SFP transceiver. */
export type ApiSfpSupport = 'notSupported' | 'supported' | 'supportedButUnrecognized';

/** Kind of link aggregation. */
export const ApiTrunkType = {
  Static: 'static',
  Lacp: 'lacp',
} as const;
/**
 * 'static' is also a member of ApiIpAssignmentScheme. Literal types are compared by their text, so
 * the compiler does not notice when this value ends up in a field of the other type.
 */
export type ApiTrunkType = WireValue<typeof ApiTrunkType>;

/** Uplink kind of a device. */
export type ApiLinkType = 'wired' | 'wireless';

// Radio

export type ApiRadioBand = '2.4ghz' | '5ghz' | '6ghz';

/** Pair of bands an access point serves. */
export const ApiRadioBandMapping = {
  Type24GhzAnd5Ghz: '2.4ghz_and_5ghz',
  Type24GhzAnd6Ghz: '2.4ghz_and_6ghz',
  Type5GhzAnd6Ghz: '5ghz_and_6ghz',
} as const;
/**
 * The texts cannot be worked out from the keys: a property name in dot notation can hold no
 * decimal point, so Type24GhzAnd5Ghz stands for '2.4ghz_and_5ghz'. The lower band comes first in
 * each pair; '5ghz_and_2.4ghz' is not a member. To split a pair into two ApiRadioBand texts, cut
 * at '_and_'.
 */
export type ApiRadioBandMapping = WireValue<typeof ApiRadioBandMapping>;

/**
 * Do not sort these as strings: '160mhz' would come before '20mhz', because '1' precedes '2'.
 * Number.parseInt reads the leading digits, so '160mhz' gives 160 and compares correctly.
 */
export const ApiChannelWidth = {
  Type20Mhz: '20mhz',
  Type40Mhz: '40mhz',
  Type80Mhz: '80mhz',
  Type160Mhz: '160mhz',
} as const;
/**
 * Admits '160mhz' for any site and band. Whether a site offers that width is expressed separately,
 * by the capabilities ChannelBandwidth160Mhz and ChannelBandwidth160MhzOn6Ghz, and this type does
 * not check them.
 */
export type ApiChannelWidth = WireValue<typeof ApiChannelWidth>;

/** Transmit power level reported by a radio. */
export type ApiRadioTxPowerLevel = 'very-high' | 'high' | 'medium' | 'low';

/** Configured transmit power. */
export const ApiRadioTxPowerConfigLevel = {
  Type6Dbm: '6dbm',
  Type9Dbm: '9dbm',
  Type12Dbm: '12dbm',
  Type15Dbm: '15dbm',
  Type18Dbm: '18dbm',
  Type21Dbm: '21dbm',
  Type24Dbm: '24dbm',
  Type27Dbm: '27dbm',
  Type30Dbm: '30dbm',
  Type33Dbm: '33dbm',
  RegulatoryMax: 'regulatoryMax',
} as const;
/**
 * Ten steps of 3 dBm from '6dbm' to '33dbm', and one text without a number. Number.parseInt turns
 * '27dbm' into 27 but 'regulatoryMax' into NaN, and comparisons such as less-than are false for
 * NaN, so handle that member before doing arithmetic. ApiRadioTxPowerLevel has other texts, and
 * the two types do not mix.
 */
export type ApiRadioTxPowerConfigLevel = WireValue<typeof ApiRadioTxPowerConfigLevel>;

/** 802.11 protocol of a wireless client. */
export type ApiWirelessProtocol = '802.11a' | '802.11b' | '802.11g' | '802.11n' | '802.11ac' | '802.11ax';

// Networks, security, clients and applications

/** Purpose of a network. */
export type ApiNetworkType = 'employee' | 'guest' | 'voice' | 'video';

/** Security of a network. */
export const ApiSecurityLevel = {
  None: 'none',
  Psk: 'psk',
  Type8021X: '802.1x',
} as const;
/**
 * Its three texts also occur in ApiStationAuthType, which adds 'captive-portal'. A security level
 * can thus be assigned to a station's authentication type, but not the other way round. The x in
 * '802.1x' is in lower case, although the key is Type8021X.
 */
export type ApiSecurityLevel = WireValue<typeof ApiSecurityLevel>;

/** Encryption of a wireless network. */
export const ApiWirelessSecurity = {
  Open: 'open',
  Wpa2: 'wpa2',
  Wpa3: 'wpa3',
  Owe: 'owe',
} as const;
/**
 * Shares no text with ApiSecurityLevel, so the compiler rejects a mix-up of the two. 'open' here
 * and 'none' there are different words and must not be swapped.
 */
export type ApiWirelessSecurity = WireValue<typeof ApiWirelessSecurity>;

/** Where wireless clients get their addresses. */
export const ApiIpAddressingMode = {
  Network: 'network',
  Internal: 'internal',
} as const;
/**
 * 'network' is also a text of ApiPortMirroringSource. The compiler lets one stand for the other,
 * so a lookup by text has to know which enumeration the field belongs to.
 */
export type ApiIpAddressingMode = WireValue<typeof ApiIpAddressingMode>;

/** How a device's uplink gets its address. */
export type ApiIpAssignmentScheme = 'dhcp' | 'pppoe' | 'static';

/** Where a network's DNS servers come from. */
export const ApiDnsServerMode = {
  Automatic: 'automatic',
  Infrastructure: 'infrastructure',
  Custom: 'custom',
} as const;
/**
 * 'custom' is also a text of ApiNetworkMapping and ApiGuestPortalProvider. A label table shared by
 * several enumerations would mix them up, so key such tables per enumeration.
 */
export type ApiDnsServerMode = WireValue<typeof ApiDnsServerMode>;

/** What a bandwidth limit applies to. */
export const ApiBandwidthLimitMode = {
  PerClient: 'perClient',
  PerNetwork: 'perNetwork',
} as const;
/**
 * Camel case, unlike the capability 'per-network-bandwidth-limit'; the capability's text cannot be
 * used as a mode.
 */
export type ApiBandwidthLimitMode = WireValue<typeof ApiBandwidthLimitMode>;

/** Kinds of network a site manages. */
export const ApiNetworkTopology = {
  WiredOnly: 'wiredOnly',
  WirelessOnly: 'wirelessOnly',
  WiredAndWireless: 'wiredAndWireless',
} as const;
/**
 * Three exclusive texts and not two flags. To ask whether a site has wireless networks, accept
 * both 'wirelessOnly' and 'wiredAndWireless'; a test for the first alone misses the mixed sites.
 */
export type ApiNetworkTopology = WireValue<typeof ApiNetworkTopology>;

/** How a client authenticated. */
export type ApiStationAuthType = 'none' | 'psk' | 'captive-portal' | '802.1x';

/**
 * Holds the same two texts as ApiLinkType. The order of a union has no meaning, so the two types
 * are interchangeable to the compiler, and their names alone tell a client's kind from a device's
 * uplink.
 */
export type ApiClientType = 'wireless' | 'wired';

/** Kind of wired client. */
export type ApiWiredClientType = 'edge' | 'infrastructure';

/** Operating system of a client. */
export type ApiOperatingSystem =
  | 'Win 95'
  | 'Win 98'
  | 'Win 2000'
  | 'Win 7'
  | 'Win Vista'
  | 'Win XP'
  | 'Win ME'
  | 'Win CE'
  | 'Win NT'
  | 'Windows Phone 7'
  | 'Windows Mobile'
  | 'Win 10'
  | 'Win 8'
  | 'Windows'
  | 'Windows Phone'
  | 'Win Server'
  | 'Android'
  | 'Apple'
  | 'AppleTV'
  | 'iPad'
  | 'iPhone'
  | 'iPod'
  | 'OS X'
  | 'Linux'
  | 'BlackBerry'
  | 'Chrome OS'
  | 'Kindle'
  | 'Nintendo 3DS'
  | 'Nintendo Wii'
  | 'Nook'
  | 'PS Vita'
  | 'PS3'
  | 'PSP'
  | 'RIM Tablet'
  | 'Roku'
  | 'Symbian'
  | 'Xbox'
  | 'webOS'
  | 'unknown';

/** Whether a client may be added to an allow list. */
export type ApiAllowListStatus =
  'allowed' | 'maxEntityAllowedAllowListReached' | 'maxAllowedClientsReached' | 'forbidden';

/**
 * Object.values lists these in the order written here, so moving an entry changes the order of any
 * list built that way. 'unknown' is a regular member that the wire format defines; it is not the
 * same as a text that is missing from this list.
 */
export const ApiApplicationCategory = {
  AdultContent: 'adult-content',
  BusinessAndEconomy: 'business-and-economy',
  Education: 'education',
  ExplicitContent: 'explicit-content',
  Gaming: 'gaming',
  GovernmentAndPolitics: 'government-and-politics',
  InstantMessagingAndEmail: 'instant-messaging-and-email',
  KidsAndFamily: 'kids-and-family',
  Lifestyle: 'lifestyle',
  MaliciousAndRisk: 'malicious-and-risk',
  NewsAndMedia: 'news-and-media',
  Productivity: 'productivity',
  Shopping: 'shopping',
  SocialNetwork: 'social-network',
  SportsAndRecreation: 'sports-and-recreation',
  Streaming: 'streaming',
  Unknown: 'unknown',
  Utilities: 'utilities',
  Web: 'web',
  Wired: 'wired',
} as const;
/**
 * Use it as the key type of a Record to have the compiler demand an entry for each category,
 * 'unknown' included.
 */
export type ApiApplicationCategory = WireValue<typeof ApiApplicationCategory>;

/** Service shared through service discovery. */
export const ApiSharedServiceType = {
  Airplay: 'airplay',
  Airprint: 'airprint',
  Itunes: 'itunes',
  RemoteManagement: 'remote-management',
  Sharing: 'sharing',
  Googlecast: 'googlecast',
  AmazonTv: 'AmazonTv',
  DIAL: 'DIAL',
  DLNAMedia: 'DLNA Media',
  DLNAPrint: 'DLNA Print',
  Sonos: 'sonos',
  Spotify: 'spotify',
  SmartSpeaker: 'smart-speaker',
} as const;
/**
 * The spelling follows no single pattern: 'AmazonTv', 'DIAL', 'DLNA Media' and 'DLNA Print' keep
 * capitals, two of them with a blank, while 'googlecast' is in lower case and 'smart-speaker' has
 * a hyphen. Take the text from the constant; a conversion of the key, or a change to lower case
 * for tidiness, gives texts that no longer match.
 */
export type ApiSharedServiceType = WireValue<typeof ApiSharedServiceType>;

/** Role of a user account on a site. */
export type ApiUserSiteRole = 'administrator' | 'operator';

/** Feature capability of a site. */
export const ApiCapability = {
  ApplicationBlocking: 'application-blocking',
  ExtendedCaptivePortal: 'extended-captive-portal',
  GatewayConfiguration: 'gateway-configuration',
  ExtendWithWire: 'extend-with-wire',
  NetworkRadioConfiguration: 'network-radio-configuration',
  DpiToggle: 'dpi-toggle',
  ExtendNetworkOutdoor: 'extend-network-outdoor',
  LedMode: 'led-mode',
  RadioManagement: 'radio-management',
  Rstp: 'rstp',
  SharedServices: 'shared-services',
  Soravel: 'soravel',
  LocatorLed: 'locator-led',
  InternalCaptivePortalRedirect: 'internal-captive-portal-redirect',
  HighEfficiency11Ax: 'high-efficiency-11ax',
  HighEfficiency11AxOfdma: 'high-efficiency-11ax-ofdma',
  NetworkSecurityProtections: 'network-security-protections',
  WiredNetworkAcl: 'wired-network-acl',
  PerNetworkBandwidthLimit: 'per-network-bandwidth-limit',
  PoeSchedule: 'poe-schedule',
  WifiOweSecurity: 'wifi-owe-security',
  DnsServers: 'dns-servers',
  VoiceNetwork: 'voice-network',
  StaticRouting: 'static-routing',
  AdvancedRadioControl: 'advanced-radio-control',
  PortMirroring: 'port-mirroring',
  DhcpIpReservations: 'dhcp-ip-reservations',
  NetworkDiagnostics: 'network-diagnostics',
  PortPowerCycle: 'port-power-cycle',
  OutdoorRegulatoryInstallation: 'outdoor-regulatory-installation',
  CanDisableRstp: 'can-disable-rstp',
  PelluxManagementVlanTagging: 'pellux-management-vlan-tagging',
  ChannelBandwidth160Mhz: 'channel-bandwidth-160mhz',
  RadiusServerByHostname: 'radius-server-by-hostname',
  JumboFrame: 'jumbo-frame',
  ExternalCaptivePortalAuthType: 'external-captive-portal-auth-type',
  ThirtyTwoBitWirelessBandwidthLimit: 'thirty-two-bit-wireless-bandwidth-limit',
  WirelessNetworkAllowList: 'wireless-network-allow-list',
  MulticastOptimizations: 'multicast-optimizations',
  Wifi6E: 'wifi-6e',
  ChannelBandwidth160MhzOn6Ghz: 'channel-bandwidth-160mhz-on-6ghz',
  RadioBandMapping: 'radio-band-mapping',
  SwitchPortAllowList: 'switch-port-allow-list',
} as const;
/**
 * Compare whole texts, because some contain others: 'rstp' is the end of 'can-disable-rstp',
 * 'high-efficiency-11ax' begins 'high-efficiency-11ax-ofdma', and 'channel-bandwidth-160mhz'
 * begins 'channel-bandwidth-160mhz-on-6ghz'. Searching an array for an equal element is right;
 * searching one joined string would report capabilities that are not there.
 */
export type ApiCapability = WireValue<typeof ApiCapability>;

// Sites, setup, guest portal and platform

/** How a site reaches the internet. */
export type ApiSiteConnectionType = 'private' | 'gateway';

/** Kind of node in the site topology. */
export type ApiTopologyNodeType = 'networkSegment' | 'internet' | 'device' | 'deviceStack';

/**
 * 'none' is a non-empty string and therefore truthy, so a test such as "if (kind)" also passes
 * when there is no schedule. Compare with ApiScheduleKind.None.
 */
export const ApiScheduleKind = {
  None: 'none',
  Simple: 'simple',
  Week: 'week',
} as const;
/**
 * Being a union of literals, it can serve as the discriminant of a schedule type: after a
 * comparison with 'week' the compiler narrows the object to the matching variant.
 */
export type ApiScheduleKind = WireValue<typeof ApiScheduleKind>;

/**
 * The order shown does not exist at run time, so mapping to numbers takes an array. Date.getDay
 * counts from Sunday as 0, which makes 'monday' 1 and 'sunday' 0, whereas an array in the order
 * written here would give 0 and 6.
 */
export type ApiWeekday = 'monday' | 'tuesday' | 'wednesday' | 'thursday' | 'friday' | 'saturday' | 'sunday';

/** Country or regulatory domain. */
export const ApiCountryCode = {
  AC: 'AC',
  AD: 'AD',
  AE: 'AE',
  AF: 'AF',
  AG: 'AG',
  AI: 'AI',
  AL: 'AL',
  AM: 'AM',
  AO: 'AO',
  AQ: 'AQ',
  AR: 'AR',
  AS: 'AS',
  AT: 'AT',
  AU: 'AU',
  AW: 'AW',
  AX: 'AX',
  AZ: 'AZ',
  BA: 'BA',
  BB: 'BB',
  BD: 'BD',
  BE: 'BE',
  BF: 'BF',
  BG: 'BG',
  BH: 'BH',
  BI: 'BI',
  BJ: 'BJ',
  BL: 'BL',
  BM: 'BM',
  BN: 'BN',
  BO: 'BO',
  BQ: 'BQ',
  BR: 'BR',
  BS: 'BS',
  BT: 'BT',
  BV: 'BV',
  BW: 'BW',
  BY: 'BY',
  BZ: 'BZ',
  CA: 'CA',
  CC: 'CC',
  CD: 'CD',
  CF: 'CF',
  CG: 'CG',
  CH: 'CH',
  CI: 'CI',
  CK: 'CK',
  CL: 'CL',
  CM: 'CM',
  CN: 'CN',
  CO: 'CO',
  CP: 'CP',
  CR: 'CR',
  CU: 'CU',
  CV: 'CV',
  CW: 'CW',
  CX: 'CX',
  CY: 'CY',
  CZ: 'CZ',
  DE: 'DE',
  DG: 'DG',
  DJ: 'DJ',
  DK: 'DK',
  DM: 'DM',
  DO: 'DO',
  DZ: 'DZ',
  EA: 'EA',
  EC: 'EC',
  EE: 'EE',
  EG: 'EG',
  EH: 'EH',
  ER: 'ER',
  ES: 'ES',
  ET: 'ET',
  EU: 'EU',
  FI: 'FI',
  FJ: 'FJ',
  FK: 'FK',
  FM: 'FM',
  FO: 'FO',
  FR: 'FR',
  GA: 'GA',
  GB: 'GB',
  GD: 'GD',
  GE: 'GE',
  GF: 'GF',
  GG: 'GG',
  GH: 'GH',
  GI: 'GI',
  GL: 'GL',
  GM: 'GM',
  GN: 'GN',
  GP: 'GP',
  GQ: 'GQ',
  GR: 'GR',
  GS: 'GS',
  GT: 'GT',
  GU: 'GU',
  GW: 'GW',
  GY: 'GY',
  HK: 'HK',
  HM: 'HM',
  HN: 'HN',
  HR: 'HR',
  HT: 'HT',
  HU: 'HU',
  IC: 'IC',
  ID: 'ID',
  IE: 'IE',
  IL: 'IL',
  IM: 'IM',
  IN: 'IN',
  IO: 'IO',
  IQ: 'IQ',
  IR: 'IR',
  IS: 'IS',
  IT: 'IT',
  JE: 'JE',
  JM: 'JM',
  JO: 'JO',
  JP: 'JP',
  KE: 'KE',
  KG: 'KG',
  KH: 'KH',
  KI: 'KI',
  KM: 'KM',
  KN: 'KN',
  KP: 'KP',
  KR: 'KR',
  KW: 'KW',
  KY: 'KY',
  KZ: 'KZ',
  LA: 'LA',
  LB: 'LB',
  LC: 'LC',
  LI: 'LI',
  LK: 'LK',
  LR: 'LR',
  LS: 'LS',
  LT: 'LT',
  LU: 'LU',
  LV: 'LV',
  LY: 'LY',
  MA: 'MA',
  MC: 'MC',
  MD: 'MD',
  ME: 'ME',
  MF: 'MF',
  MG: 'MG',
  MH: 'MH',
  MK: 'MK',
  ML: 'ML',
  MM: 'MM',
  MN: 'MN',
  MO: 'MO',
  MP: 'MP',
  MQ: 'MQ',
  MR: 'MR',
  MS: 'MS',
  MT: 'MT',
  MU: 'MU',
  MV: 'MV',
  MW: 'MW',
  MX: 'MX',
  MY: 'MY',
  MZ: 'MZ',
  NA: 'NA',
  NC: 'NC',
  NE: 'NE',
  NF: 'NF',
  NG: 'NG',
  NI: 'NI',
  NL: 'NL',
  NO: 'NO',
  NP: 'NP',
  NR: 'NR',
  NU: 'NU',
  NZ: 'NZ',
  OM: 'OM',
  PA: 'PA',
  PE: 'PE',
  PF: 'PF',
  PG: 'PG',
  PH: 'PH',
  PK: 'PK',
  PL: 'PL',
  PM: 'PM',
  PN: 'PN',
  PR: 'PR',
  PS: 'PS',
  PT: 'PT',
  PW: 'PW',
  PY: 'PY',
  QA: 'QA',
  QO: 'QO',
  RE: 'RE',
  RO: 'RO',
  RS: 'RS',
  RU: 'RU',
  RW: 'RW',
  SA: 'SA',
  SB: 'SB',
  SC: 'SC',
  SD: 'SD',
  SE: 'SE',
  SG: 'SG',
  SH: 'SH',
  SI: 'SI',
  SJ: 'SJ',
  SK: 'SK',
  SL: 'SL',
  SM: 'SM',
  SN: 'SN',
  SO: 'SO',
  SR: 'SR',
  SS: 'SS',
  ST: 'ST',
  SV: 'SV',
  SX: 'SX',
  SY: 'SY',
  SZ: 'SZ',
  TA: 'TA',
  TC: 'TC',
  TD: 'TD',
  TF: 'TF',
  TG: 'TG',
  TH: 'TH',
  TJ: 'TJ',
  TK: 'TK',
  TL: 'TL',
  TM: 'TM',
  TN: 'TN',
  TO: 'TO',
  TR: 'TR',
  TT: 'TT',
  TV: 'TV',
  TW: 'TW',
  TZ: 'TZ',
  UA: 'UA',
  UG: 'UG',
  UM: 'UM',
  US: 'US',
  UY: 'UY',
  UZ: 'UZ',
  VA: 'VA',
  VC: 'VC',
  VE: 'VE',
  VG: 'VG',
  VI: 'VI',
  VN: 'VN',
  VU: 'VU',
  WF: 'WF',
  WS: 'WS',
  XK: 'XK',
  YE: 'YE',
  YT: 'YT',
  ZA: 'ZA',
  ZM: 'ZM',
  ZW: 'ZW',
} as const;
/**
 * Keys and texts are equal here, and both are in upper case, so 'de' is not a member. To test an
 * unchecked text, use the object's own keys or its values: the "in" operator would also accept
 * inherited names such as 'toString'. Not each member is a single country, as 'EU' shows, so code
 * that needs one has to allow for that.
 */
export type ApiCountryCode = WireValue<typeof ApiCountryCode>;

/**
 * 'facebook' is a portal type here and also a login in ApiSocialLogin. The text is the same but
 * the fields differ, so do not infer one from the other.
 */
export const ApiGuestPortalType = {
  InternalAuth: 'internalAuth',
  InternalAck: 'internalAck',
  External: 'external',
  Facebook: 'facebook',
} as const;
/**
 * Nothing links this type to ApiGuestPortalProvider: the compiler accepts a provider next to
 * 'internalAck', so code that needs the two to agree has to check it itself.
 */
export type ApiGuestPortalType = WireValue<typeof ApiGuestPortalType>;

/** Provider of an external guest portal. */
export const ApiGuestPortalProvider = {
  Aislelabs: 'aislelabs',
  Purple: 'purple',
  Skyfii: 'skyfii',
  Wavespot: 'wavespot',
  Zoox: 'zoox',
  Custom: 'custom',
} as const;
/**
 * 'custom' is the one provider without a region in ApiGuestPortalProviderRegion; a selection of
 * regions by provider comes out empty for it.
 */
export type ApiGuestPortalProvider = WireValue<typeof ApiGuestPortalProvider>;

/** Region of a guest-portal provider's service. */
export const ApiGuestPortalProviderRegion = {
  AislelabsPublic: 'aislelabs-public',
  AislelabsDubai: 'aislelabs-dubai',
  PurpleAmericas: 'purple-americas',
  PurpleEmea: 'purple-emea',
  PurpleApac: 'purple-apac',
  SkyfiiAsia: 'skyfii-asia',
  SkyfiiAustraliaNewZealand: 'skyfii-australia-new-zealand',
  SkyfiiEuropeAfrica: 'skyfii-europe-africa',
  SkyfiiNorthAmerica: 'skyfii-north-america',
  SkyfiiSouthAmerica: 'skyfii-south-america',
  WavespotAmericas: 'wavespot-americas',
  WavespotApac: 'wavespot-apac',
  WavespotEurope: 'wavespot-europe',
  ZooxEurope: 'zoox-europe',
  ZooxSouthAmerica: 'zoox-south-america',
  ZooxUsEastCoast: 'zoox-us-east-coast',
} as const;
/**
 * Each text starts with the text of its provider and a hyphen. To get the provider, cut at the
 * first hyphen: 'purple-emea' gives 'purple'. The rest may hold more hyphens, as in
 * 'skyfii-australia-new-zealand', so splitting at each one yields four parts and not two. A new
 * region should keep this form.
 */
export type ApiGuestPortalProviderRegion = WireValue<typeof ApiGuestPortalProviderRegion>;

/** Social network a guest can sign in with. */
export const ApiSocialLogin = {
  Facebook: 'facebook',
  Twitter: 'twitter',
  Linkedin: 'linkedin',
  Instagram: 'instagram',
  Weibo: 'weibo',
  Wechat: 'wechat',
} as const;
/**
 * Resolves to six texts in lower case. Names for display have to come from elsewhere, since
 * neither 'linkedin' nor the key Linkedin has the usual capitals.
 */
export type ApiSocialLogin = WireValue<typeof ApiSocialLogin>;

/** Platform of the phone. */
export const ApiMobilePlatform = {
  Android: 'android',
  Ios: 'ios',
} as const;
/**
 * Not comparable with ApiOperatingSystem: that type writes 'Android' with a capital and has no
 * 'ios', but lists 'iPhone', 'iPad' and 'iPod'.
 */
export type ApiMobilePlatform = WireValue<typeof ApiMobilePlatform>;

// Connectivity tests

/** `state` of a connectivity test. */
export const ApiConnectivityTestState = {
  Init: 'init',
  DnsLookup: 'dns-lookup',
  Ping: 'ping',
  Traceroute: 'traceroute',
  Complete: 'complete',
  Abort: 'abort',
} as const;
/**
 * The whole test ends in 'abort', while its steps end in 'abort-error'; 'complete' is common to
 * both. Code that waits for the end of a step and looks for 'abort' would wait in vain. Note also
 * that the state is 'dns-lookup' although the field of that step is named `dnsLookup`.
 */
export type ApiConnectivityTestState = WireValue<typeof ApiConnectivityTestState>;

/** `result` of a connectivity test. */
export type ApiConnectivityTestResult = 'good' | 'fair' | 'poor';

/** `state` of the test's `dnsLookup` step. */
export type ApiDnsLookupState = 'running' | 'complete' | 'abort-error';

/** `result` of the `dnsLookup` step. */
export type ApiDnsLookupResult = 'success' | 'no-such-domain' | 'no-mapped-ip' | 'timeout' | 'server-unreachable';

/** `state` of the test's `ping` step. */
export type ApiPingState = 'running' | 'complete' | 'abort-error';

/** `state` of the test's `traceroute` step. */
export type ApiTracerouteState = 'running' | 'complete' | 'abort-error';

/** `result` of one entry of the traceroute's `hopHistory`. */
export type ApiTracerouteHopResult = 'success' | 'timeout';

// Action names

export type ApiInventoryAction =
  | 'reboot'
  | 'setGateway'
  | 'activateLocatorLED'
  | 'deactivateLocatorLED'
  | 'setAsRouter'
  | 'unsetAsRouter'
  | 'reserveIp'
  | 'powerCyclePort'
  | 'resetTrunkPort';

/**
 * A stack is restarted with 'rebootAll', a device with 'reboot' from ApiInventoryAction.
 * 'resetTrunkPort' is in both types, so the action's name alone does not tell which kind of
 * resource a request addresses.
 */
export type ApiDeviceStackAction =
  'rebootAll' | 'addMember' | 'setTrunkAllowList' | 'generateTrunks' | 'resetTrunkPort';

/**
 * Adding and removing are two separate actions and there is no toggle, so the caller has to know
 * the present state to choose the right one.
 */
export const ApiWatchlistAction = {
  AddToWatchlist: 'addToWatchlist',
  RemoveFromWatchlist: 'removeFromWatchlist',
} as const;
export type ApiWatchlistAction = WireValue<typeof ApiWatchlistAction>;

/**
 * 'AllowList' has a capital L, while 'Watchlist' in the constant above is a single word.
 * 'addToAllowlist' would be a different text.
 */
export const ApiAllowListAction = {
  AddToAllowList: 'addToAllowList',
  RemoveFromAllowList: 'removeFromAllowList',
} as const;
/**
 * Does not include 'setTrunkAllowList', which belongs to ApiDeviceStackAction.
 */
export type ApiAllowListAction = WireValue<typeof ApiAllowListAction>;

/**
 * 'map' is also the text of ApiMapAction, so the two requests cannot be told apart by their
 * action.
 */
export const ApiExtendNetworkAction = {
  JoinNetwork: 'joinNetwork',
  Map: 'map',
} as const;
export type ApiExtendNetworkAction = WireValue<typeof ApiExtendNetworkAction>;

/**
 * Even with a single entry "as const" matters: without it the type of Map would be string, and
 * ApiMapAction would accept any text.
 */
export const ApiMapAction = { Map: 'map' } as const;
/**
 * A union of one, the literal 'map'. It is assignable to ApiExtendNetworkAction, which has that
 * text too, but 'joinNetwork' is not assignable here.
 */
export type ApiMapAction = WireValue<typeof ApiMapAction>;

/**
 * Both texts contain the name of the alert type 'mspTakeoverRequest' with a capital M, after the
 * verb. The alert's own text is not an action.
 */
export const ApiMspTakeoverAction = {
  AcceptMspTakeoverRequest: 'acceptMspTakeoverRequest',
  DenyMspTakeoverRequest: 'denyMspTakeoverRequest',
} as const;
export type ApiMspTakeoverAction = WireValue<typeof ApiMspTakeoverAction>;

/**
 * Has no constant beside it, so callers write the literal itself; the compiler still checks the
 * spelling wherever this type is expected.
 */
export type ApiReplaceDeviceAction = 'gatherPotentialDevices' | 'replaceDevice';

/**
 * These are requests, not states. 'abort' happens to be a text of ApiConnectivityTestState as
 * well, but 'start' is not: the states begin with 'init'. Do not compare an action with a state to
 * find out how far a test has come.
 */
export const ApiConnectivityTestAction = {
  Start: 'start',
  Abort: 'abort',
} as const;
export type ApiConnectivityTestAction = WireValue<typeof ApiConnectivityTestAction>;

/**
 * Has the same texts as ApiConnectivityTestAction. The two types are therefore identical to the
 * compiler, which cannot report that the wrong one was used.
 */
export const ApiStackConnectivityTestAction = {
  Start: 'start',
  Abort: 'abort',
} as const;
export type ApiStackConnectivityTestAction = WireValue<typeof ApiStackConnectivityTestAction>;

/**
 * Compare for equality: 'unlockAccount' contains 'lockAccount', so a substring search for the
 * latter would match the opposite action too.
 */
export type ApiAdministrationAction =
  | 'checkAccount'
  | 'removeAccount'
  | 'replaceAccount'
  | 'lockAccount'
  | 'unlockAccount'
  | 'addAccount'
  | 'processAcceptedInvitation';

/**
 * The two texts use nearly the same words in a different order, and either is valid where this
 * type is expected. The compiler cannot catch the wrong choice, so check which one a request
 * needs.
 */
export const ApiApplicationCategoryUsageAction = {
  UpdateNetworksApplicationBlockStatus: 'updateNetworksApplicationBlockStatus',
  UpdateApplicationsBlockedForNetwork: 'updateApplicationsBlockedForNetwork',
} as const;
export type ApiApplicationCategoryUsageAction = WireValue<typeof ApiApplicationCategoryUsageAction>;

/**
 * Updating and postponing are separate actions of one type; a default for a missing value would
 * silently pick one of them, so let the caller name it.
 */
export const ApiMaintenanceAction = {
  UpdateSoftwareNow: 'updateSoftwareNow',
  PostponeSoftwareUpdate: 'postponeSoftwareUpdate',
} as const;
export type ApiMaintenanceAction = WireValue<typeof ApiMaintenanceAction>;

/**
 * An object with one entry keeps the pattern of the other constants: a second action can be added
 * here and the type below follows by itself.
 */
export const ApiSpanningTreeAction = { ComputeDevicesBridgePriority: 'computeDevicesBridgePriority' } as const;
export type ApiSpanningTreeAction = WireValue<typeof ApiSpanningTreeAction>;

/**
 * The text starts in lower case, the key in upper case. Send the value; the key's name is not a
 * text of the wire format.
 */
export const ApiTechSupportAction = { GenerateTechSupportCode: 'generateTechSupportCode' } as const;
export type ApiTechSupportAction = WireValue<typeof ApiTechSupportAction>;

/**
 * The singular 'updateSharedService' differs from the capability 'shared-services', which is
 * plural and hyphenated.
 */
export const ApiSharedServiceAction = { UpdateSharedService: 'updateSharedService' } as const;
export type ApiSharedServiceAction = WireValue<typeof ApiSharedServiceAction>;

/**
 * The texts that the cloud uses wherever a field is enumerated or a request names an action. They are a wire format:
 * letter case, blanks and dots count. This file imports nothing, so that the simulated cloud can share it.
 */

/** The values of one of the objects below. */
export type WireValue<T> = T[keyof T];

// Alerts, health and maintenance

/** Severity of an alert. */
export const ApiAlertSeverity = {
  Info: 'info',
  Minor: 'minor',
  Major: 'major',
} as const;
export type ApiAlertSeverity = WireValue<typeof ApiAlertSeverity>;

/** Type of a site alert. */
export const ApiAlertType = {
  NewSoftwareAvailable: 'newSoftwareAvailable',
  DeviceDown: 'deviceDown',
  SiteDown: 'siteDown',
  PoePseFault: 'poePseFault',
  StackMiswired: 'stackMiswired',
  PoePsePortDenied: 'poePsePortDenied',
  StackMemberDown: 'stackMemberDown',
  StackMembersDown: 'stackMembersDown',
  StackMemberPoePseFault: 'stackMemberPoePseFault',
  StackMembersPoePseFault: 'stackMembersPoePseFault',
  StackMemberPoePsePortDenied: 'stackMemberPoePsePortDenied',
  StackMembersPoePsePortDenied: 'stackMembersPoePsePortDenied',
  StackRedundancyTopologyMismatch: 'stackRedundancyTopologyMismatch',
  StackDown: 'stackDown',
  DeviceUnderpowered: 'deviceUnderpowered',
  DeviceNotUpdated: 'deviceNotUpdated',
  StackMemberNotUpdated: 'stackMemberNotUpdated',
  StackMembersNotUpdated: 'stackMembersNotUpdated',
  WatchlistEntityDown: 'watchlistEntityDown',
} as const;
export type ApiAlertType = WireValue<typeof ApiAlertType>;

/** Severity of an alert of the account-wide resource "globalAlerts". */
export const ApiGlobalAlertSeverity = ApiAlertSeverity;
export type ApiGlobalAlertSeverity = ApiAlertSeverity;

/** Type of an alert of the account-wide resource "globalAlerts". */
export const ApiGlobalAlertType = { MspTakeoverRequest: 'mspTakeoverRequest' } as const;
export type ApiGlobalAlertType = WireValue<typeof ApiGlobalAlertType>;

/** Health of a client. */
export const ApiClientHealth = {
  Offline: 'offline',
  Good: 'good',
  Fair: 'fair',
  Poor: 'poor',
} as const;
export type ApiClientHealth = WireValue<typeof ApiClientHealth>;

/** Radio signal quality of a client. */
export const ApiSignalQuality = {
  Good: 'good',
  Fair: 'fair',
  Poor: 'poor',
} as const;
export type ApiSignalQuality = WireValue<typeof ApiSignalQuality>;

/** Health of a site. */
export const ApiSystemHealth = {
  Good: 'good',
  Warning: 'warning',
  Problem: 'problem',
} as const;
export type ApiSystemHealth = WireValue<typeof ApiSystemHealth>;

/** Reason for a site's health. */
export const ApiSystemHealthReason = {
  NoProblemFound: 'noProblemFound',
  NewSoftwareAvailable: 'newSoftwareAvailable',
  InfoAlertReported: 'infoAlertReported',
  MinorAlertReported: 'minorAlertReported',
  MajorAlertReported: 'majorAlertReported',
} as const;
export type ApiSystemHealthReason = WireValue<typeof ApiSystemHealthReason>;

/** Progress of a site's maintenance (software update). */
export const ApiSiteMaintenanceState = {
  StartedMaintenance: 'started-maintenance',
  DownloadingInstalling: 'downloading-installing',
  Rebooting: 'rebooting',
  Completing: 'completing',
  NotInMaintenance: 'not-in-maintenance',
} as const;
export type ApiSiteMaintenanceState = WireValue<typeof ApiSiteMaintenanceState>;

// Devices and stacks

/** Kind of device. */
export const ApiDeviceType = {
  AccessPoint: 'accessPoint',
  Switch: 'switch',
  Gateway: 'gateway',
} as const;
export type ApiDeviceType = WireValue<typeof ApiDeviceType>;

/** Role of a device in the site. */
export const ApiDeviceRole = {
  AccessPoint: 'accessPoint',
  Gateway: 'gateway',
} as const;
export type ApiDeviceRole = WireValue<typeof ApiDeviceRole>;

/** Reachability of a device. */
export const ApiDeviceStatus = {
  Down: 'down',
  Up: 'up',
} as const;
export type ApiDeviceStatus = WireValue<typeof ApiDeviceStatus>;

/** What a device is doing. */
export const ApiDeviceOperationalState = {
  Active: 'active',
  Down: 'down',
  Rebooting: 'rebooting',
  Updating: 'updating',
  Synchronizing: 'synchronizing',
  Deleting: 'deleting',
  Downloading: 'downloading',
} as const;
export type ApiDeviceOperationalState = WireValue<typeof ApiDeviceOperationalState>;

/** Role of a switch in a stack. */
export const ApiDeviceStackRole = {
  Conductor: 'conductor',
  Backup: 'backup',
  Member1: 'member1',
  Member2: 'member2',
} as const;
export type ApiDeviceStackRole = WireValue<typeof ApiDeviceStackRole>;

/** Cabling of a stack. */
export const ApiStackRedundancyTopology = {
  Ring: 'ring',
  Chain: 'chain',
} as const;
export type ApiStackRedundancyTopology = WireValue<typeof ApiStackRedundancyTopology>;

/** Device model identifier. */
export const ApiDeviceModel = {
  CORVANE: 'CORVANE',
  ELVARO: 'ELVARO',
  TRESSIK: 'TRESSIK',
  OMBREL: 'OMBREL',
  KESTRAV: 'KESTRAV',
  HALWICK: 'HALWICK',
  DRUVELL: 'DRUVELL',
  PYRRANE: 'PYRRANE',
  LUNZET: 'LUNZET',
  MORVASH: 'MORVASH',
  OSSALIN: 'OSSALIN',
  FENWOLD: 'FENWOLD',
  RAVLINT: 'RAVLINT',
  TAMSOCK: 'TAMSOCK',
  ZORWIK: 'ZORWIK',
  CALVEX_8G_2SFP: 'CALVEX_8G_2SFP',
  CALVEX_8G_POE_2SFP_124W: 'CALVEX_8G_POE_2SFP_124W',
  CALVEX_24G_4SFP: 'CALVEX_24G_4SFP',
  CALVEX_24G_POE_4SFP_195W: 'CALVEX_24G_POE_4SFP_195W',
  CALVEX_24G_POE_4SFP_195W_ALT: 'CALVEX_24G_POE_4SFP_195W_ALT',
  CALVEX_24G_POE_4SFP_370W: 'CALVEX_24G_POE_4SFP_370W',
  CALVEX_24G_POE_4SFP_370W_ALT: 'CALVEX_24G_POE_4SFP_370W_ALT',
  CALVEX_48G_4SFP: 'CALVEX_48G_4SFP',
  CALVEX_48G_POE_4SFP_370W: 'CALVEX_48G_POE_4SFP_370W',
  CALVEX_48G_POE_4SFP_370W_ALT: 'CALVEX_48G_POE_4SFP_370W_ALT',
  DORNAK_12XGT_4SFP: 'DORNAK_12XGT_4SFP',
  DORNAK_24G_2XGT_2SFP: 'DORNAK_24G_2XGT_2SFP',
  DORNAK_24G_POE_2XGT_2SFP_370W: 'DORNAK_24G_POE_2XGT_2SFP_370W',
  DORNAK_48G_2XGT_2SFP: 'DORNAK_48G_2XGT_2SFP',
  DORNAK_48G_POE_2XGT_2SFP_600W: 'DORNAK_48G_POE_2XGT_2SFP_600W',
  BRANTEL_8G: 'BRANTEL_8G',
  BRANTEL_8G_POE_65W: 'BRANTEL_8G_POE_65W',
  BRANTEL_24G_2SFP: 'BRANTEL_24G_2SFP',
  BRANTEL_24G_POE_2SFP_195W: 'BRANTEL_24G_POE_2SFP_195W',
  BRANTEL_48G_4SFP: 'BRANTEL_48G_4SFP',
  BRANTEL_48G_POE_4SFP_370W: 'BRANTEL_48G_POE_4SFP_370W',
  DORNAK_8G_4SR_POE_2XGT_2SFP_480W: 'DORNAK_8G_4SR_POE_2XGT_2SFP_480W',
  Orlemo: 'orlemo',
  HAVRETTE: 'HAVRETTE',
  JOLVANE: 'JOLVANE',
  Pellux: 'pellux',
  Ulvex: 'ulvex',
} as const;
export type ApiDeviceModel = WireValue<typeof ApiDeviceModel>;

/** Behaviour of a device's lights. */
export const ApiLedMode = {
  LedOn: 'led_on',
  LedQuiet: 'led_quiet',
  LedOff: 'led_off',
} as const;
export type ApiLedMode = WireValue<typeof ApiLedMode>;

/** Power supply of a device. */
export const ApiPowerSource = {
  Unknown: 'unknown',
  AcDc: 'ac-dc',
  Poe: 'poe',
} as const;
export type ApiPowerSource = WireValue<typeof ApiPowerSource>;

/** How far a device fits a site or a replacement. */
export const ApiCompatibilitySeverity = {
  Compatible: 'Compatible',
  PartiallyCompatible: 'PartiallyCompatible',
  Incompatible: 'Incompatible',
} as const;
export type ApiCompatibilitySeverity = WireValue<typeof ApiCompatibilitySeverity>;

/** Why a device fits only partly or not at all. */
export const ApiDeviceCompatibilityReason = {
  Compatible: 'Compatible',
  PoeNotSupported: 'PoeNotSupported',
  NoWiredPorts: 'NoWiredPorts',
  LessWiredPorts: 'LessWiredPorts',
  DifferentDeviceFamilyType: 'DifferentDeviceFamilyType',
  NbrOfLinkAggregationExceeded: 'NbrOfLinkAggregationExceeded',
  PortPerLinkAggregationExceeded: 'PortPerLinkAggregationExceeded',
  NoStackingSupport: 'NoStackingSupport',
  InvalidDeviceType: 'InvalidDeviceType',
  InvalidRegulatoryDomain: 'InvalidRegulatoryDomain',
} as const;
export type ApiDeviceCompatibilityReason = WireValue<typeof ApiDeviceCompatibilityReason>;

/** Why a device cannot be added to a site. */
export const ApiDeviceIgnoredReason = {
  DeviceNotFound: 'deviceNotFound',
  DeviceAlreadyInASite: 'deviceAlreadyInASite',
  DeviceSeenOnAnotherSiteNetwork: 'deviceSeenOnAnotherSiteNetwork',
  DeviceCurrentlyUnreachable: 'deviceCurrentlyUnreachable',
  DeviceMustBeGateway: 'deviceMustBeGateway',
  DeviceDoesNotSupportSiteRegulatoryDomain: 'deviceDoesNotSupportSiteRegulatoryDomain',
  DeviceSeenOnGatewayUplink: 'deviceSeenOnGatewayUplink',
  DeviceUnsupportedModel: 'deviceUnsupportedModel',
  DeviceIncompatibleProvisionedVlan: 'deviceIncompatibleProvisionedVlan',
} as const;
export type ApiDeviceIgnoredReason = WireValue<typeof ApiDeviceIgnoredReason>;

/** Why a new site cannot be set up from the found devices. */
export const ApiPotentialSiteRequestError = {
  DeviceNumberLimitExceeded: 'deviceNumberLimitExceeded',
  NoRegulatoryDomainsAvailable: 'noRegulatoryDomainsAvailable',
  RegulatoryDomainIncompatibilityDetected: 'regulatoryDomainIncompatibilityDetected',
  PrivateModeNotSupported: 'privateModeNotSupported',
  GatewayModeNotSupported: 'gatewayModeNotSupported',
  MultipleGatewaysDetected: 'multipleGatewaysDetected',
} as const;
export type ApiPotentialSiteRequestError = WireValue<typeof ApiPotentialSiteRequestError>;

// Ports, PoE and links

/** Duplex of a port. */
export const ApiEthernetDuplex = {
  Full: 'full',
  Half: 'half',
} as const;
export type ApiEthernetDuplex = WireValue<typeof ApiEthernetDuplex>;

/** Speed of a port or link. */
export const ApiEthernetSpeed = {
  Auto: 'auto',
  Mbps10: 'mbps10',
  Mbps100: 'mbps100',
  Mbps1000: 'mbps1000',
  Mbps2500: 'mbps2500',
  Mbps5000: 'mbps5000',
  Gbps10: 'gbps10',
  Gbps20: 'gbps20',
  Gbps25: 'gbps25',
  Gbps40: 'gbps40',
  Gbps50: 'gbps50',
  Gbps100: 'gbps100',
  Unknown: 'unknown',
} as const;
export type ApiEthernetSpeed = WireValue<typeof ApiEthernetSpeed>;

/** PoE class of a powered device. */
export const ApiPoeClass = {
  Unknown: 'unknown',
  Type8023Af: '802.3af',
  Type8023At: '802.3at',
  Type8023BtClass5: '802.3bt Class 5',
  Type8023BtClass6: '802.3bt Class 6',
  Type8023BtClass7: '802.3bt Class 7',
  Type8023BtClass8: '802.3bt Class 8',
  Type8023AfClass0: '802.3af Class 0',
  Type8023AfClass1: '802.3af Class 1',
  Type8023AfClass2: '802.3af Class 2',
  Type8023AfClass3: '802.3af Class 3',
  Type8023AtClass4: '802.3at Class 4',
} as const;
export type ApiPoeClass = WireValue<typeof ApiPoeClass>;

/** How a switch budgets PoE power. */
export const ApiPoePowerManagementMode = {
  ClassBased: 'class-based',
  UsageBased: 'usage-based',
} as const;
export type ApiPoePowerManagementMode = WireValue<typeof ApiPoePowerManagementMode>;

/** PoE priority of a port. */
export const ApiPoePriority = {
  Low: 'low',
  High: 'high',
  Critical: 'critical',
} as const;
export type ApiPoePriority = WireValue<typeof ApiPoePriority>;

/** State of a port's power sourcing. */
export const ApiPoePseStatus = {
  Disabled: 'disabled',
  Searching: 'searching',
  DeliveringPower: 'deliveringPower',
  Fault: 'fault',
  Test: 'test',
  OtherFault: 'otherFault',
} as const;
export type ApiPoePseStatus = WireValue<typeof ApiPoePseStatus>;

/** Hardware state of a port's power sourcing. */
export const ApiPoePseHardwareStatus = {
  OnRegular: 'onRegular',
  OnForce: 'onForce',
  IsDuringStartup: 'isDuringStartup',
  UpForce: 'upForce',
  IsDuringDetect: 'isDuringDetect',
  OffStatusInvalidSignature: 'offStatusInvalidSignature',
  OffClassError: 'offClassError',
  TestMode: 'testMode',
  ValidSignature: 'validSignature',
  OffDenied: 'offDenied',
  OffOverloadDuringStartup: 'offOverloadDuringStartup',
  OffUnderloadDuringStartup: 'offUnderloadDuringStartup',
  OffShortDuringStartup: 'offShortDuringStartup',
  OffDvdtFail: 'offDvdtFail',
  OffTestError: 'offTestError',
  OffOverloadingDetected: 'offOverloadingDetected',
  OffUnderloadingDetected: 'offUnderloadingDetected',
  OffShortDetected: 'offShortDetected',
  OffPmOffStaticCalculatedPower: 'offPmOffStaticCalculatedPower',
  OffSystemDisabled: 'offSystemDisabled',
  OffUnknownError: 'offUnknownError',
  OffHwError: 'offHwError',
  OffDuringRecovery: 'offDuringRecovery',
  OffSwDisabledNotInRecovery: 'offSwDisabledNotInRecovery',
  OffInternalHwError: 'offInternalHwError',
  Unknown: 'unknown',
} as const;
export type ApiPoePseHardwareStatus = WireValue<typeof ApiPoePseHardwareStatus>;

/** 802.1X authentication of a port. */
export const ApiPortAuthenticationType = {
  PortBased: 'portBased',
  ClientBased: 'clientBased',
} as const;
export type ApiPortAuthenticationType = WireValue<typeof ApiPortAuthenticationType>;

/** Direction of mirrored traffic. */
export const ApiPortMirroringDirection = {
  Both: 'both',
  Rx: 'rx',
  Tx: 'tx',
} as const;
export type ApiPortMirroringDirection = WireValue<typeof ApiPortMirroringDirection>;

/** What port mirroring takes its traffic from. */
export const ApiPortMirroringSource = {
  Network: 'network',
  Ports: 'ports',
} as const;
export type ApiPortMirroringSource = WireValue<typeof ApiPortMirroringSource>;

/** How networks are mapped onto a port. */
export const ApiNetworkMapping = {
  Access: 'access',
  AccessDefaultVlanTagged: 'accessDefaultVlanTagged',
  Dedicated: 'dedicated',
  DedicatedTagged: 'dedicatedTagged',
  Custom: 'custom',
  Empty: 'empty',
} as const;
export type ApiNetworkMapping = WireValue<typeof ApiNetworkMapping>;

/** Presence of a network on a port. */
export const ApiPortTagging = {
  Absent: 'absent',
  Tagged: 'tagged',
  Untagged: 'untagged',
  Forbidden: 'forbidden',
} as const;
export type ApiPortTagging = WireValue<typeof ApiPortTagging>;

/** Support of an inserted SFP transceiver. */
export const ApiSfpSupport = {
  NotSupported: 'notSupported',
  Supported: 'supported',
  SupportedButUnrecognized: 'supportedButUnrecognized',
} as const;
export type ApiSfpSupport = WireValue<typeof ApiSfpSupport>;

/** Kind of link aggregation. */
export const ApiTrunkType = {
  Static: 'static',
  Lacp: 'lacp',
} as const;
export type ApiTrunkType = WireValue<typeof ApiTrunkType>;

/** Uplink kind of a device. */
export const ApiLinkType = {
  Wired: 'wired',
  Wireless: 'wireless',
} as const;
export type ApiLinkType = WireValue<typeof ApiLinkType>;

// Radio

/** Radio band. */
export const ApiRadioBand = {
  Type24Ghz: '2.4ghz',
  Type5Ghz: '5ghz',
  Type6Ghz: '6ghz',
} as const;
export type ApiRadioBand = WireValue<typeof ApiRadioBand>;

/** Pair of bands an access point serves. */
export const ApiRadioBandMapping = {
  Type24GhzAnd5Ghz: '2.4ghz_and_5ghz',
  Type24GhzAnd6Ghz: '2.4ghz_and_6ghz',
  Type5GhzAnd6Ghz: '5ghz_and_6ghz',
} as const;
export type ApiRadioBandMapping = WireValue<typeof ApiRadioBandMapping>;

/** Channel width. */
export const ApiChannelWidth = {
  Type20Mhz: '20mhz',
  Type40Mhz: '40mhz',
  Type80Mhz: '80mhz',
  Type160Mhz: '160mhz',
} as const;
export type ApiChannelWidth = WireValue<typeof ApiChannelWidth>;

/** Number of a radio channel of any band. */
export const ApiRadioChannel = {
  Type1: '1',
  Type2: '2',
  Type3: '3',
  Type4: '4',
  Type5: '5',
  Type6: '6',
  Type7: '7',
  Type8: '8',
  Type9: '9',
  Type10: '10',
  Type11: '11',
  Type12: '12',
  Type13: '13',
  Type17: '17',
  Type21: '21',
  Type25: '25',
  Type29: '29',
  Type33: '33',
  Type36: '36',
  Type37: '37',
  Type40: '40',
  Type41: '41',
  Type44: '44',
  Type45: '45',
  Type48: '48',
  Type49: '49',
  Type52: '52',
  Type53: '53',
  Type56: '56',
  Type57: '57',
  Type60: '60',
  Type61: '61',
  Type64: '64',
  Type65: '65',
  Type69: '69',
  Type73: '73',
  Type77: '77',
  Type81: '81',
  Type85: '85',
  Type89: '89',
  Type93: '93',
  Type97: '97',
  Type100: '100',
  Type101: '101',
  Type104: '104',
  Type105: '105',
  Type108: '108',
  Type109: '109',
  Type112: '112',
  Type113: '113',
  Type116: '116',
  Type117: '117',
  Type120: '120',
  Type121: '121',
  Type124: '124',
  Type125: '125',
  Type128: '128',
  Type129: '129',
  Type132: '132',
  Type133: '133',
  Type136: '136',
  Type137: '137',
  Type140: '140',
  Type141: '141',
  Type144: '144',
  Type145: '145',
  Type149: '149',
  Type153: '153',
  Type157: '157',
  Type161: '161',
  Type165: '165',
  Type169: '169',
  Type173: '173',
  Type177: '177',
  Type181: '181',
  Type185: '185',
  Type189: '189',
  Type193: '193',
  Type197: '197',
  Type201: '201',
  Type205: '205',
  Type209: '209',
  Type213: '213',
  Type217: '217',
  Type221: '221',
  Type225: '225',
  Type229: '229',
  Type233: '233',
} as const;
export type ApiRadioChannel = WireValue<typeof ApiRadioChannel>;

/** Transmit power level reported by a radio. */
export const ApiRadioTxPowerLevel = {
  VeryHigh: 'very-high',
  High: 'high',
  Medium: 'medium',
  Low: 'low',
} as const;
export type ApiRadioTxPowerLevel = WireValue<typeof ApiRadioTxPowerLevel>;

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
export type ApiRadioTxPowerConfigLevel = WireValue<typeof ApiRadioTxPowerConfigLevel>;

/** 802.11 protocol of a wireless client. */
export const ApiWirelessProtocol = {
  Type80211A: '802.11a',
  Type80211B: '802.11b',
  Type80211G: '802.11g',
  Type80211N: '802.11n',
  Type80211Ac: '802.11ac',
  Type80211Ax: '802.11ax',
} as const;
export type ApiWirelessProtocol = WireValue<typeof ApiWirelessProtocol>;

// Networks, security, clients and applications

/** Purpose of a network. */
export const ApiNetworkType = {
  Employee: 'employee',
  Guest: 'guest',
  Voice: 'voice',
  Video: 'video',
} as const;
export type ApiNetworkType = WireValue<typeof ApiNetworkType>;

/** Security of a network. */
export const ApiSecurityLevel = {
  None: 'none',
  Psk: 'psk',
  Type8021X: '802.1x',
} as const;
export type ApiSecurityLevel = WireValue<typeof ApiSecurityLevel>;

/** Encryption of a wireless network. */
export const ApiWirelessSecurity = {
  Open: 'open',
  Wpa2: 'wpa2',
  Wpa3: 'wpa3',
  Owe: 'owe',
} as const;
export type ApiWirelessSecurity = WireValue<typeof ApiWirelessSecurity>;

/** Where wireless clients get their addresses. */
export const ApiIpAddressingMode = {
  Network: 'network',
  Internal: 'internal',
} as const;
export type ApiIpAddressingMode = WireValue<typeof ApiIpAddressingMode>;

/** How a device's uplink gets its address. */
export const ApiIpAssignmentScheme = {
  Dhcp: 'dhcp',
  Pppoe: 'pppoe',
  Static: 'static',
} as const;
export type ApiIpAssignmentScheme = WireValue<typeof ApiIpAssignmentScheme>;

/** Where a network's DNS servers come from. */
export const ApiDnsServerMode = {
  Automatic: 'automatic',
  Infrastructure: 'infrastructure',
  Custom: 'custom',
} as const;
export type ApiDnsServerMode = WireValue<typeof ApiDnsServerMode>;

/** What a bandwidth limit applies to. */
export const ApiBandwidthLimitMode = {
  PerClient: 'perClient',
  PerNetwork: 'perNetwork',
} as const;
export type ApiBandwidthLimitMode = WireValue<typeof ApiBandwidthLimitMode>;

/** Kinds of network a site manages. */
export const ApiNetworkTopology = {
  WiredOnly: 'wiredOnly',
  WirelessOnly: 'wirelessOnly',
  WiredAndWireless: 'wiredAndWireless',
} as const;
export type ApiNetworkTopology = WireValue<typeof ApiNetworkTopology>;

/** How a client authenticated. */
export const ApiStationAuthType = {
  None: 'none',
  Psk: 'psk',
  CaptivePortal: 'captive-portal',
  Type8021X: '802.1x',
} as const;
export type ApiStationAuthType = WireValue<typeof ApiStationAuthType>;

/** Kind of client. */
export const ApiClientType = {
  Wireless: 'wireless',
  Wired: 'wired',
} as const;
export type ApiClientType = WireValue<typeof ApiClientType>;

/** Kind of wired client. */
export const ApiWiredClientType = {
  Edge: 'edge',
  Infrastructure: 'infrastructure',
} as const;
export type ApiWiredClientType = WireValue<typeof ApiWiredClientType>;

/** Operating system of a client. */
export const ApiOperatingSystem = {
  Win95: 'Win 95',
  Win98: 'Win 98',
  Win2000: 'Win 2000',
  Win7: 'Win 7',
  WinVista: 'Win Vista',
  WinXP: 'Win XP',
  WinME: 'Win ME',
  WinCE: 'Win CE',
  WinNT: 'Win NT',
  WindowsPhone7: 'Windows Phone 7',
  WindowsMobile: 'Windows Mobile',
  Win10: 'Win 10',
  Win8: 'Win 8',
  Windows: 'Windows',
  WindowsPhone: 'Windows Phone',
  WinServer: 'Win Server',
  Android: 'Android',
  Apple: 'Apple',
  AppleTV: 'AppleTV',
  IPad: 'iPad',
  IPhone: 'iPhone',
  IPod: 'iPod',
  OSX: 'OS X',
  Linux: 'Linux',
  BlackBerry: 'BlackBerry',
  ChromeOS: 'Chrome OS',
  Kindle: 'Kindle',
  Nintendo3DS: 'Nintendo 3DS',
  NintendoWii: 'Nintendo Wii',
  Nook: 'Nook',
  PSVita: 'PS Vita',
  PS3: 'PS3',
  PSP: 'PSP',
  RIMTablet: 'RIM Tablet',
  Roku: 'Roku',
  Symbian: 'Symbian',
  Xbox: 'Xbox',
  WebOS: 'webOS',
  Unknown: 'unknown',
} as const;
export type ApiOperatingSystem = WireValue<typeof ApiOperatingSystem>;

/** Whether a client may be added to an allow list. */
export const ApiAllowListStatus = {
  Allowed: 'allowed',
  MaxEntityAllowedAllowListReached: 'maxEntityAllowedAllowListReached',
  MaxAllowedClientsReached: 'maxAllowedClientsReached',
  Forbidden: 'forbidden',
} as const;
export type ApiAllowListStatus = WireValue<typeof ApiAllowListStatus>;

/** Category of application traffic. */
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
export type ApiApplicationCategory = WireValue<typeof ApiApplicationCategory>;

/** The value of the `appCategory` query of the client usage request on "stats" that asks for all categories. */
export const ApiApplicationCategoryFilter = { AllAppCategories: 'allAppCategories' } as const;
export type ApiApplicationCategoryFilter = WireValue<typeof ApiApplicationCategoryFilter>;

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
export type ApiSharedServiceType = WireValue<typeof ApiSharedServiceType>;

/** Role of a user account on a site. */
export const ApiUserSiteRole = {
  Administrator: 'administrator',
  Operator: 'operator',
} as const;
export type ApiUserSiteRole = WireValue<typeof ApiUserSiteRole>;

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
export type ApiCapability = WireValue<typeof ApiCapability>;

// Sites, setup, guest portal and platform

/** How a site reaches the internet. */
export const ApiSiteConnectionType = {
  Private: 'private',
  Gateway: 'gateway',
} as const;
export type ApiSiteConnectionType = WireValue<typeof ApiSiteConnectionType>;

/** Kind of node in the site topology. */
export const ApiTopologyNodeType = {
  NetworkSegment: 'networkSegment',
  Internet: 'internet',
  Device: 'device',
  DeviceStack: 'deviceStack',
} as const;
export type ApiTopologyNodeType = WireValue<typeof ApiTopologyNodeType>;

/** Kind of schedule. */
export const ApiScheduleKind = {
  None: 'none',
  Simple: 'simple',
  Week: 'week',
} as const;
export type ApiScheduleKind = WireValue<typeof ApiScheduleKind>;

/** Day of the week. */
export const ApiWeekday = {
  Monday: 'monday',
  Tuesday: 'tuesday',
  Wednesday: 'wednesday',
  Thursday: 'thursday',
  Friday: 'friday',
  Saturday: 'saturday',
  Sunday: 'sunday',
} as const;
export type ApiWeekday = WireValue<typeof ApiWeekday>;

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
export type ApiCountryCode = WireValue<typeof ApiCountryCode>;

/** Kind of guest portal. */
export const ApiGuestPortalType = {
  InternalAuth: 'internalAuth',
  InternalAck: 'internalAck',
  External: 'external',
  Facebook: 'facebook',
} as const;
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
export type ApiSocialLogin = WireValue<typeof ApiSocialLogin>;

/** Platform of the phone. */
export const ApiMobilePlatform = {
  Android: 'android',
  Ios: 'ios',
} as const;
export type ApiMobilePlatform = WireValue<typeof ApiMobilePlatform>;

export const ApiOnOff = { On: 'on', Off: 'off' } as const;
export type ApiOnOff = WireValue<typeof ApiOnOff>;

export const ApiLocality = { Local: 'local', Remote: 'remote', Other: 'other' } as const;
export type ApiLocality = WireValue<typeof ApiLocality>;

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
export type ApiConnectivityTestState = WireValue<typeof ApiConnectivityTestState>;

/** `result` of a connectivity test. */
export const ApiConnectivityTestResult = {
  Good: 'good',
  Fair: 'fair',
  Poor: 'poor',
} as const;
export type ApiConnectivityTestResult = WireValue<typeof ApiConnectivityTestResult>;

/** `state` of the test's `dnsLookup` step. */
export const ApiDnsLookupState = {
  Running: 'running',
  Complete: 'complete',
  AbortError: 'abort-error',
} as const;
export type ApiDnsLookupState = WireValue<typeof ApiDnsLookupState>;

/** `result` of the `dnsLookup` step. */
export const ApiDnsLookupResult = {
  Success: 'success',
  NoSuchDomain: 'no-such-domain',
  NoMappedIp: 'no-mapped-ip',
  Timeout: 'timeout',
  ServerUnreachable: 'server-unreachable',
} as const;
export type ApiDnsLookupResult = WireValue<typeof ApiDnsLookupResult>;

/** `state` of the test's `ping` step. */
export const ApiPingState = {
  Running: 'running',
  Complete: 'complete',
  AbortError: 'abort-error',
} as const;
export type ApiPingState = WireValue<typeof ApiPingState>;

/** `state` of the test's `traceroute` step. */
export const ApiTracerouteState = {
  Running: 'running',
  Complete: 'complete',
  AbortError: 'abort-error',
} as const;
export type ApiTracerouteState = WireValue<typeof ApiTracerouteState>;

/** `result` of one entry of the traceroute's `hopHistory`. */
export const ApiTracerouteHopResult = {
  Success: 'success',
  Timeout: 'timeout',
} as const;
export type ApiTracerouteHopResult = WireValue<typeof ApiTracerouteHopResult>;

// Action names

export const ApiInventoryAction = {
  Reboot: 'reboot',
  SetGateway: 'setGateway',
  ActivateLocatorLED: 'activateLocatorLED',
  DeactivateLocatorLED: 'deactivateLocatorLED',
  SetAsRouter: 'setAsRouter',
  UnsetAsRouter: 'unsetAsRouter',
  ReserveIp: 'reserveIp',
  PowerCyclePort: 'powerCyclePort',
  ResetTrunkPort: 'resetTrunkPort',
} as const;
export type ApiInventoryAction = WireValue<typeof ApiInventoryAction>;

export const ApiDeviceStackAction = {
  RebootAll: 'rebootAll',
  AddMember: 'addMember',
  SetTrunkAllowList: 'setTrunkAllowList',
  GenerateTrunks: 'generateTrunks',
  ResetTrunkPort: 'resetTrunkPort',
} as const;
export type ApiDeviceStackAction = WireValue<typeof ApiDeviceStackAction>;

export const ApiClientAction = { ReserveIp: 'reserveIp' } as const;
export type ApiClientAction = WireValue<typeof ApiClientAction>;

export const ApiReservedIpAction = { ReserveIp: 'reserveIp' } as const;
export type ApiReservedIpAction = WireValue<typeof ApiReservedIpAction>;

export const ApiLocalManagementAction = { SwitchToLocallyManaged: 'switch-to-locally-managed' } as const;
export type ApiLocalManagementAction = WireValue<typeof ApiLocalManagementAction>;

export const ApiWatchlistAction = {
  AddToWatchlist: 'addToWatchlist',
  RemoveFromWatchlist: 'removeFromWatchlist',
} as const;
export type ApiWatchlistAction = WireValue<typeof ApiWatchlistAction>;

export const ApiAllowListAction = {
  AddToAllowList: 'addToAllowList',
  RemoveFromAllowList: 'removeFromAllowList',
} as const;
export type ApiAllowListAction = WireValue<typeof ApiAllowListAction>;

export const ApiExtendNetworkAction = {
  JoinNetwork: 'joinNetwork',
  Map: 'map',
} as const;
export type ApiExtendNetworkAction = WireValue<typeof ApiExtendNetworkAction>;

export const ApiMapAction = { Map: 'map' } as const;
export type ApiMapAction = WireValue<typeof ApiMapAction>;

export const ApiMspTakeoverAction = {
  AcceptMspTakeoverRequest: 'acceptMspTakeoverRequest',
  DenyMspTakeoverRequest: 'denyMspTakeoverRequest',
} as const;
export type ApiMspTakeoverAction = WireValue<typeof ApiMspTakeoverAction>;

export const ApiReplaceDeviceAction = {
  GatherPotentialDevices: 'gatherPotentialDevices',
  ReplaceDevice: 'replaceDevice',
} as const;
export type ApiReplaceDeviceAction = WireValue<typeof ApiReplaceDeviceAction>;

export const ApiConnectivityTestAction = {
  Start: 'start',
  Abort: 'abort',
} as const;
export type ApiConnectivityTestAction = WireValue<typeof ApiConnectivityTestAction>;

export const ApiStackConnectivityTestAction = {
  Start: 'start',
  Abort: 'abort',
} as const;
export type ApiStackConnectivityTestAction = WireValue<typeof ApiStackConnectivityTestAction>;

export const ApiAdministrationAction = {
  CheckAccount: 'checkAccount',
  RemoveAccount: 'removeAccount',
  ReplaceAccount: 'replaceAccount',
  LockAccount: 'lockAccount',
  UnlockAccount: 'unlockAccount',
  AddAccount: 'addAccount',
  ProcessAcceptedInvitation: 'processAcceptedInvitation',
} as const;
export type ApiAdministrationAction = WireValue<typeof ApiAdministrationAction>;

export const ApiApplicationCategoryUsageAction = {
  UpdateNetworksApplicationBlockStatus: 'updateNetworksApplicationBlockStatus',
  UpdateApplicationsBlockedForNetwork: 'updateApplicationsBlockedForNetwork',
} as const;
export type ApiApplicationCategoryUsageAction = WireValue<typeof ApiApplicationCategoryUsageAction>;

export const ApiMaintenanceAction = {
  UpdateSoftwareNow: 'updateSoftwareNow',
  PostponeSoftwareUpdate: 'postponeSoftwareUpdate',
} as const;
export type ApiMaintenanceAction = WireValue<typeof ApiMaintenanceAction>;

export const ApiSpanningTreeAction = { ComputeDevicesBridgePriority: 'computeDevicesBridgePriority' } as const;
export type ApiSpanningTreeAction = WireValue<typeof ApiSpanningTreeAction>;

export const ApiTechSupportAction = { GenerateTechSupportCode: 'generateTechSupportCode' } as const;
export type ApiTechSupportAction = WireValue<typeof ApiTechSupportAction>;

export const ApiSharedServiceAction = { UpdateSharedService: 'updateSharedService' } as const;
export type ApiSharedServiceAction = WireValue<typeof ApiSharedServiceAction>;

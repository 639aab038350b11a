/*
 * Builds the starting networks of a site from fixed lists, chosen by the kind of site. Entries are
 * partial, and `Networks` fills in the rest from its templates. `startNetworks` adds the wired
 * networks first and marks the management one, then adds the wireless networks from `wirelessOf`,
 * and finally sets the site-wide values for ports, DNS and shared services. Ids such as `staff`
 * and `things-wifi` are fixed because wireless entries and `startAccess` look networks up by them.
 */
import type { Site } from '../../sites/site.ts';
import { noSchedule } from '../../sites/state/schedules.ts';
import type { WiredNetworkSettings, WirelessNetworkSettings } from '../state/network.ts';

type Wired = Partial<WiredNetworkSettings> & { id: string };
type Wireless = Partial<WirelessNetworkSettings> & { id: string };

const scope = (network: string, netmask = '255.255.252.0') => ({
  useDhcpScope: true,
  dhcpScope: { network, netmask, ipReservations: [] },
});

const officeWired: Wired[] = [
  { id: 'management', wiredNetworkName: 'Management', vlanId: 1, ...scope('192.168.8.0') },
  { id: 'staff', wiredNetworkName: 'Staff', vlanId: 20, ...scope('192.168.20.0'), isIpRoutingEnabled: true },
  {
    id: 'voice',
    wiredNetworkName: 'Telephones',
    vlanId: 30,
    ...scope('192.168.28.0'),
    isVoiceNetwork: true,
    isIpRoutingEnabled: true,
    ipRoutingConfig: { isStatic: true, staticIpAddress: '192.168.28.2', staticSubnetMask: '255.255.252.0' },
  },
  {
    id: 'payments',
    wiredNetworkName: 'Payments',
    vlanId: 40,
    ...scope('192.168.40.0'),
    isAccessRestricted: true,
    isIntraSubnetTrafficAllowed: false,
    isSpecificDestinationsAllowed: true,
    allowedDestinations: ['192.168.20.10'],
  },
  {
    id: 'cameras',
    wiredNetworkName: 'Cameras',
    vlanId: 50,
    isAccessRestricted: true,
    isInternetAllowed: false,
    isIgmpSnoopingEnabled: true,
  },
  {
    id: 'media',
    wiredNetworkName: 'Printers and screens',
    vlanId: 60,
    isIgmpSnoopingEnabled: true,
    shouldApplyNetworkSecurityProtections: false,
  },
  { id: 'workshop', wiredNetworkName: 'Old workshop', vlanId: 70, isEnabled: false },
];

/**
 * Together with the default network, these are as many wired networks as a site can have, and as many restricted ones.
 */
const campusWired: Wired[] = Array.from({ length: 21 }, (_none, index) => ({
  id: `tenant-${index + 1}`,
  wiredNetworkName: `Tenant ${index + 1}`,
  vlanId: 101 + index,
  isAccessRestricted: index < 8,
}));

/**
 * No mode is given, so the template's `perClient` applies.
 */
const guestLimits = {
  isBandwidthLimitEnabled: true,
  perClientBandwidthLimitInMbps: 20,
  perClientUploadBandwidthLimitInMbps: 5,
};

const radiusServer = (serverHost: string, sharedSecret: string) => {
  return { serverHost, sharedSecret, timeout: 5, retryCount: 3, authPort: 1812, accountingPort: 1813 };
};

/** The office uses the same RADIUS servers for its wireless network and for its ports. */
const radiusServers = {
  isRadiusAccountingEnabled: true,
  radiusServerPrimary: radiusServer('192.168.20.10', 'quiet-orchard-7'),
  isSecondaryRadiusServerEnabled: true,
  radiusServerSecondary: radiusServer('192.168.20.11', 'silent-meadow-3'),
};

/**
 * Networks with a range of their own set `ipAddressingMode` to `internal`; without it, `segmentOf`
 * would pass over their `dhcpScope` and use the wired network. Entries without `wiredNetworkId`
 * are carried by the management network. Names must be unique, or `addWireless` throws.
 */
const officeWireless: Wireless[] = [
  {
    id: 'staff-wifi',
    networkName: 'Riverside Staff',
    security: 'wpa3',
    preSharedKey: 'harbour-lantern-42',
    wiredNetworkId: 'staff',
    isAvailableOn6GHzRadioBand: true,
  },
  {
    id: 'guest-wifi',
    networkName: 'Riverside Guest',
    type: 'guest',
    authentication: 'none',
    security: 'open',
    isCaptivePortalEnabled: true,
    ipAddressingMode: 'internal',
    dhcpScope: { network: '172.16.0.0', netmask: '255.255.252.0', ipReservations: [] },
    isAccessRestricted: true,
    isIntraSubnetTrafficAllowed: false,
    ...guestLimits,
  },
  {
    id: 'secure-wifi',
    networkName: 'Riverside Secure',
    authentication: '802.1x',
    wiredNetworkId: 'staff',
    ...radiusServers,
    radiusNasIdentifier: 'riverside',
    radiusNasIpSettings: { useNasIpAddress: false, nasIpAddress: null },
  },
  {
    id: 'things-wifi',
    networkName: 'Riverside Things',
    isSsidHidden: true,
    preSharedKey: 'copper-kettle-19',
    wiredNetworkId: 'media',
    isAvailableOn5GHzRadioBand: false,
    isHighEfficiency11axEnabled: false,
    isLegacy80211bRatesEnabled: true,
  },
  {
    id: 'meeting-wifi',
    networkName: 'Meeting Rooms',
    preSharedKey: 'round-table-8',
    ipAddressingMode: 'internal',
    dhcpScope: { network: '172.20.0.0', netmask: '255.255.255.0', ipReservations: [] },
    weekSchedule: {
      enabled: true,
      schedulePerWeekdayMap: {
        ...noSchedule().weekSchedule.schedulePerWeekdayMap,
        monday: { enabled: true, activeAllDay: false, startTime: '08:00', endTime: '19:00' },
        tuesday: { enabled: true, activeAllDay: false, startTime: '08:00', endTime: '19:00' },
        wednesday: { enabled: true, activeAllDay: false, startTime: '08:00', endTime: '19:00' },
        thursday: { enabled: true, activeAllDay: false, startTime: '08:00', endTime: '22:00' },
        friday: { enabled: true, activeAllDay: false, startTime: '08:00', endTime: '16:00' },
      },
    },
    activeSchedule: 'week',
  },
  {
    id: 'terrace-wifi',
    networkName: 'Terrace Café',
    type: 'guest',
    authentication: 'none',
    security: 'owe',
    ipAddressingMode: 'internal',
    dhcpScope: { network: '172.24.0.0', netmask: '255.255.254.0', ipReservations: [] },
    isAccessRestricted: true,
    isIntraSubnetTrafficAllowed: false,
    isSpecificDestinationsAllowed: true,
    allowedDestinations: ['192.168.60.20'],
    schedule: {
      enabled: true,
      activeDays: ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'],
      activeTimeRange: { enabled: true, startTime: '07:00', endTime: '23:00' },
    },
    activeSchedule: 'simple',
    isBandwidthLimitEnabled: true,
    bandwidthLimitMode: 'perNetwork',
    perNetworkDownstreamBandwidthLimitInMbps: 50,
    perNetworkUpstreamBandwidthLimitInMbps: 10,
  },
  { id: 'events-wifi', networkName: 'Events', preSharedKey: 'summer-garden-5', isEnabled: false },
];

/**
 * The visitor netmask leaves 2046 host addresses, which is 2048 without the first and last, where
 * the guest network of a small site has 254.
 */
const crowdWireless: Wireless[] = [
  { id: 'crew-wifi', networkName: 'Conference Crew', preSharedKey: 'backstage-pass-3' },
  {
    id: 'visitor-wifi',
    networkName: 'Conference Visitors',
    type: 'guest',
    authentication: 'none',
    security: 'open',
    isCaptivePortalEnabled: true,
    ipAddressingMode: 'internal',
    dhcpScope: { network: '172.16.0.0', netmask: '255.255.248.0', ipReservations: [] },
    isAccessRestricted: true,
    isIntraSubnetTrafficAllowed: false,
    ...guestLimits,
  },
];

/**
 * Text from the first opening bracket after a space is left out of the network names, so a site
 * called `Mill (demo)` gets `Mill Staff` and `Mill Guest`.
 */
const smallWireless = ({ name, start }: Site): Wireless[] => [
  { id: 'staff-wifi', networkName: `${name.split(' (')[0]} Staff`, preSharedKey: 'open-the-door-1' },
  {
    id: 'guest-wifi',
    networkName: `${name.split(' (')[0]} Guest`,
    type: 'guest',
    authentication: 'none',
    security: 'open',
    isCaptivePortalEnabled: start.guestPortal !== undefined,
    ipAddressingMode: 'internal',
    dhcpScope: { network: '172.16.0.0', netmask: '255.255.255.0', ipReservations: [] },
    isAccessRestricted: true,
  },
];

/** Creates the networks that a site has at the start. */
export function startNetworks(site: Site): void {
  const { networks, start } = site;
  const { kind, mainNetwork, networkTypes } = start;
  // A main network without a password is the wired one and gives it its name. With a password it
  // is wireless, and `wirelessOf` adds it for a new site instead.
  const wiredName = mainNetwork && mainNetwork.preSharedKey === undefined ? mainNetwork.networkName : 'Default';
  // An explicit value wins, even `false`. Otherwise a site has a gateway unless it is new or has
  // `networkTypes` set.
  const hasGateway = start.hasGateway ?? (kind !== 'new' && !networkTypes);
  const management = { id: 'management', wiredNetworkName: wiredName, vlanId: 1 };
  // Spreading `false` adds nothing, so without a gateway the template's missing scope stays and
  // VLAN 1 gets addresses from the subnet 10.0.16.0.
  const first: Wired = { ...management, ...(hasGateway && scope('192.168.8.0')) };
  // The office list brings its own management entry, so the main network's name and the gateway
  // setting don't affect it. A campus gets 22 networks, with VLAN 1 and VLANs 101 to 121.
  const wired = kind === 'office' ? officeWired : [first, ...(kind === 'campus' ? campusWired : [])];
  for (const { id, ...settings } of wired) {
    // `addWired` sets `isManagement` to false itself, so the mark has to follow. It must be there
    // before the wireless networks are added, because `carrierOf` falls back to the management
    // network for those without a wired one and throws if there is none.
    networks.addWired(settings, id).isManagement = id === 'management';
  }
  for (const { id, ...settings } of networkTypes === 'wiredOnly' ? [] : wirelessOf(site)) {
    networks.addWireless(settings, id);
  }
  if (kind === 'office') networks.portAccessControl = radiusServers;
  if (kind === 'workshop') {
    networks.dnsServer = { dnsServerAssignationMode: 'custom', customDnsServers: ['9.9.9.9', '149.112.112.112'] };
    networks.isSharedServicesEnabled = false;
  }
}

/**
 * Each kind needs a case: without one the result is undefined and the loop in `startNetworks`
 * throws.
 */
function wirelessOf(site: Site): Wireless[] {
  const { kind, mainNetwork } = site.start;
  switch (kind) {
    case 'office':
      return officeWireless;
    case 'crowded':
      return crowdWireless;
    case 'workshop':
      return [...smallWireless(site), { id: 'things-wifi', networkName: 'Machines', preSharedKey: 'oil-and-iron-12' }];
    case 'campus':
    case 'small':
    case 'faulty':
      return smallWireless(site);
    case 'new':
      return mainNetwork?.preSharedKey === undefined ? [] : [{ id: 'main-wifi', ...mainNetwork }];
  }
}

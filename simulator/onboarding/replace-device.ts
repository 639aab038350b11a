/*
 * Finds devices that can take the place of an old one, and makes the exchange. Candidates come
 * either from what the cloud sees near the site or from what a phone or user reports, and both
 * ways end in `candidatesRecord`, which compares each one with the old device. The exchange
 * repeats that comparison by itself, so it doesn't depend on an earlier search. Whether the old
 * device is the gateway of the site changes the rules throughout, since a router is looked for at
 * the modem and not in the network.
 */
import type { ApiCompatibilitySeverity, ApiDeviceCompatibilityReason } from '../../src/common/vocabulary/api-enums.ts';
import { listOf, macAddress, record } from '../body.ts';
import { requireDevice } from '../devices/inventory.ts';
import { exchangeDevice } from '../devices/rules/coming-and-going.ts';
import type { Device } from '../devices/state/device.ts';
import { factsOf } from '../devices/state/models.ts';
import { Refusal } from '../http.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';
import { discoveredRecord, findAmong, found, isHeard, withCompanions } from './found-devices.ts';
import { devicesNear, discoveredBy } from './rules/new-devices.ts';
import type { FreeDevice } from './state/stock.ts';

interface Compatibility {
  deviceCompatibilityType: ApiDeviceCompatibilityReason;
  deviceCompatibilitySeverity: ApiCompatibilitySeverity;
}

/** The reasons why a device can't fully replace another one. */
function shortcomings(site: Site, old: Device, device: FreeDevice): Compatibility[] {
  const before = factsOf(old.model);
  const facts = factsOf(device.model);
  const wiring = site.traceCables();
  // Power matters only if the old device supplies some at the moment. Unused PoE ports don't count
  // as a loss.
  const isPowering = old.ports.some((port) => wiring.powerProvidedAt(old, port) > 0);
  // Ports without a trunk drop out. Trunk numbers 1, 1 and 2 give the sizes 2 and 1: two trunks,
  // of which the largest has two ports.
  const trunkNumbers = old.ports.flatMap(({ trunkNumber }) => trunkNumber ?? []);
  const trunkSizes = [...Map.groupBy(trunkNumbers, (number) => number).values()].map(({ length }) => length);
  const { country } = site.devices.radioManagement;
  const isGateway = old === site.devices.gateway;

  // Any of these rules the device out. Without a list of countries, a device passes the check of
  // the regulatory domain.
  const prevents: [ApiDeviceCompatibilityReason, boolean][] = [
    ['InvalidDeviceType', facts.deviceType !== before.deviceType],
    ['DifferentDeviceFamilyType', isGateway && facts.isSwitching !== before.isSwitching],
    ['InvalidRegulatoryDomain', device.countries?.every((each) => each !== country) ?? false],
    ['NoStackingSupport', old.stackId !== undefined && !facts.isStackable],
  ];
  // These leave the device usable with losses. The two reasons about wired ports exclude each
  // other: going from 8 ports to 1 gives `NoWiredPorts`, from 8 to 4 gives `LessWiredPorts`.
  const limits: [ApiDeviceCompatibilityReason, boolean][] = [
    ['PoeNotSupported', isPowering && !facts.ports.some(({ isPoe }) => isPoe)],
    ['NoWiredPorts', before.ports.length > 1 && facts.ports.length === 1],
    ['LessWiredPorts', facts.ports.length > 1 && facts.ports.length < before.ports.length],
    ['NbrOfLinkAggregationExceeded', trunkSizes.length > facts.trunkCount],
    ['PortPerLinkAggregationExceeded', Math.max(0, ...trunkSizes) > facts.portsPerTrunk],
  ];
  const listed = (reasons: typeof prevents, deviceCompatibilitySeverity: ApiCompatibilitySeverity) =>
    reasons.flatMap(([deviceCompatibilityType, applies]) =>
      applies ? { deviceCompatibilityType, deviceCompatibilitySeverity } : [],
    );
  // The order matters, because `severityOf` looks at the first entry only. A partial reason in
  // front would hide that the device is incompatible.
  return [...listed(prevents, 'Incompatible'), ...listed(limits, 'PartiallyCompatible')];
}

function severityOf(compatibilities: Compatibility[]): ApiCompatibilitySeverity {
  return compatibilities.at(0)?.deviceCompatibilitySeverity ?? 'Compatible';
}

/**
 * Whether a device is in the right place to replace the old one. A router must be connected to the modem, all others to
 * the network of the site.
 */
function isAtItsPlace(site: Site, old: Device, device: FreeDevice): boolean {
  // Members of a stack are not offered as a replacement, not even one that is otherwise at its
  // place.
  if (device.ignoredReason || device.stackId) return false;
  return old === site.devices.gateway
    ? device.isBehindModem === true && device.place !== undefined
    : devicesNear(site).includes(device);
}

/** The devices that the cloud finds without further information. */
function candidatesNear(site: Site, old: Device): FreeDevice[] {
  const { devices, freeDevices } = site;
  if (old === devices.gateway) {
    // The cloud doesn't know which router the owner has connected to the modem. It answers with the first compatible
    // one.
    const fits = (device: FreeDevice) => severityOf(shortcomings(site, old, device)) !== 'Incompatible';
    return [...freeDevices].filter((device) => isAtItsPlace(site, old, device) && fits(device)).slice(0, 1);
  }
  // New access points are found only during a search by the site's devices. Others are found in the network at any
  // time.
  const isAwaited = factsOf(old.model).bands.length > 0;
  // While no search is running, this leaves an old access point without candidates, but not a
  // switch.
  const near = isAwaited ? discoveredBy(site) : devicesNear(site);
  return near.filter((device) => isAtItsPlace(site, old, device));
}

/** Whether a device belongs to a site already. */
function isOnboarded({ devices }: Site, device: FreeDevice): boolean {
  return devices.all.includes(device) || device.ignoredReason === 'deviceAlreadyInASite';
}

function candidatesRecord(site: Site, old: Device, devices: FreeDevice[]) {
  const { extendWindow } = site.devices;
  return {
    extendNetworkEnabled: extendWindow.isOpen,
    isExtendNetworkOutdoorMesh: extendWindow.isOutdoor,
    availableDevices: devices.map((device) => {
      // Incompatible devices stay in the list with their reasons, so the app can show why one
      // can't be chosen.
      const deviceCompatibilities = shortcomings(site, old, device);
      return {
        device: discoveredRecord(device),
        isOnboarded: isOnboarded(site, device),
        deviceCompatibilitySeverity: severityOf(deviceCompatibilities),
        deviceCompatibilities,
      };
    }),
  };
}

export const replaceDevice: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'replaceDevice/:id',
    answer: (call) => {
      const old = requireDevice(call);
      return candidatesRecord(call.site, old, candidatesNear(call.site, old));
    },
  },
  {
    method: 'POST',
    path: 'replaceDevice/:id',
    action: 'gatherPotentialDevices',
    answer: (call) => {
      const { site, world, body } = call;
      const old = requireDevice(call);
      // The other devices of the site are included so that a typed one is recognized and shown as
      // onboarded. The old device is left out, as it can't replace itself.
      const known: FreeDevice[] = [...world.freeDevices, ...site.devices.all.filter((device) => device !== old)];
      const devices = listOf(found)(body).flatMap((each) => {
        const device = findAmong(known, each);
        // A phone hears everything around it, so heard devices count only at the right place.
        // Typed ones were named on purpose and are kept anywhere.
        if (!device || (isHeard(each) && !isAtItsPlace(site, old, device))) return [];
        return old === site.devices.gateway ? withCompanions(world, device) : [device];
      });
      // Two reports can lead to the same device, directly or as a companion. The set lists it
      // once, at its first position.
      return candidatesRecord(site, old, [...new Set(devices)]);
    },
  },
  {
    method: 'POST',
    path: 'replaceDevice/:id',
    action: 'replaceDevice',
    answer: (call) => {
      const { site, world, body } = call;
      const old = requireDevice(call);
      // Only the first entry is used. An empty list leaves `chosen` undefined, which matches no
      // device and is refused below.
      const [chosen] = listOf(record({ macAddress }))(body);
      const device = [...world.freeDevices].find((each) => each.macAddress === chosen?.macAddress);
      // Partly compatible devices are accepted. The place of the device isn't checked here, only
      // that it is free and not incompatible.
      if (!device || isOnboarded(site, device) || severityOf(shortcomings(site, old, device)) === 'Incompatible') {
        throw new Refusal(400, { error: 'a device that is not free or does not fit' });
      }
      exchangeDevice(site, old, device);
    },
  },
];

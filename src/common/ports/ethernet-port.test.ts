/*
 * Checks how port data from the cloud turns into names, status texts, icons and written records,
 * and when a network's restrictions call for a warning. Ports are built through
 * `PortFactoryService`, so its choice of label and default name is tested along with the class
 * itself. Many expectations compare just the last part of a translation key, which keeps them
 * independent of the key's prefix.
 */
import { DeviceModel } from '@common/devices/device-model';
import { NetworkRestrictionWarning } from './network-restriction-warning';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { beforeAll, describe, expect, it } from 'vitest';
import { type EthernetPort, type EthernetPortData } from './ethernet-port';
import { Port, type PortNetwork } from './port';
import { PortFactoryService } from './port-factory-service';

// Keys that are missing here come back untranslated, which the `enet` case below relies on. The
// empty text for the unknown PoE class lets a test check that the brackets disappear.
beforeAll(() =>
  translateForTests({
    'device-details.ethernet-ports.default-name': 'Port {{portNb}}',
    'device-details.ethernet-ports.port-labels.e0pt': 'E0/PT',
    'poe-class-enum.CLASS_4.str': 'Class 4',
    'poe-class-enum.UNKNOWN.str': '',
  }),
);

const model = (name: string) => DeviceModel.fromApiId(name);
/**
 * Makes port 7 with its link up unless `data` says otherwise, as `data` is spread last. A test
 * therefore states just what matters to it.
 */
const create = (data: Partial<EthernetPortData>, deviceModel = model('CALVEX_24G_POE_4SFP_370W')): EthernetPort =>
  PortFactoryService.createPort(
    { portNumber: 7, isLinkUp: true, ...data },
    deviceModel,
    deviceModel.hasWirelessCapability,
  );

describe('EthernetPort', () => {
  it.each([
    ['ELVARO', 0, 'e0pt', 'Port E0/PT'],
    ['ELVARO', 4, '4', 'Port 4'],
    ['CORVANE', 3, 'enet', 'Port device-details.ethernet-ports.port-labels.enet'],
    ['CALVEX_24G_4SFP', 7, '7', 'Port 7'],
  ])('names port %2$d of %1$s as printed on the device', (name, portNumber, label, displayName) => {
    const port = create({ portNumber }, model(name));
    // A label is either a translation key, of which the last part is compared, or a plain number
    // such as "4", which has no dot and stays whole.
    expect(port.portLabel.split('.').at(-1)).toBe(label);
    expect(port.getDisplayName()).toBe(displayName);
  });

  it('writes whole records, in the order that the cloud knows', () => {
    const port = create({
      name: 'Printer',
      trunkNumber: 2,
      customMappingUntaggedWiredNetworkId: 'office',
      customMappingTaggedWiredNetworkIds: ['b', 'a', '10', '9'],
      accessControlEnabled: true,
      macAuthenticationEnabled: true,
      poePriority: 'critical',
      capabilities: { editablePoePowerManagement: true },
    });
    // Comparing JSON text also checks the order of the keys, which an object comparison would
    // ignore. The tagged ids are sorted as text, so "10" comes before "9".
    // `macAuthenticationEnabled` is left out although it was set, because the missing control type
    // falls back to `portBased`.
    expect(JSON.stringify(port.prepareData())).toBe(
      JSON.stringify({
        name: 'Printer',
        userDeactivated: false,
        wiredNetworkId: null,
        networkMapping: 'custom',
        customMappingUntaggedWiredNetworkId: 'office',
        customMappingTaggedWiredNetworkIds: ['10', '9', 'a', 'b'],
        portNumber: 7,
        trunkNumber: 2,
        shouldTrustTraffic: false,
        accessControlEnabled: true,
        portControlType: 'portBased',
        usePoeSchedule: false,
        poePowerManagementMode: 'usage-based',
        poePriority: 'critical',
      }),
    );
    // Without the capability to edit PoE power management, the priority isn't written even if the
    // cloud sent one.
    expect(create({ poePriority: 'high' }).prepareData()).not.toHaveProperty('poePriority');
  });

  // The casts to `never` let ids through that the API types don't know. Saving a port must not
  // replace such values with defaults.
  it('writes unknown values back unchanged', () => {
    const unknown = {
      accessControlEnabled: true,
      portControlType: 'certificate' as never,
      macAuthenticationEnabled: true,
      poePriority: 'emergency' as never,
      capabilities: { editablePoePowerManagement: true },
    };
    // Capabilities are read but not written back, so they are taken out of the expected record.
    const { capabilities: _, ...written } = unknown;
    expect(create(unknown).clone().prepareData()).toMatchObject(written);
  });

  it('clones changed and removed members', () => {
    const port = create({
      customMappingUntaggedWiredNetworkId: 'office',
      customMappingTaggedWiredNetworkIds: ['a', 'b'],
    });
    const edited = port.clone();
    edited.customMappingUntaggedWiredNetworkId = null;
    edited.customMappingTaggedWiredNetworkIds = ['a'];
    // The clone must be made from the edited state, including the `null` and the shortened list,
    // and not from the data that the port was first built with.
    expect(edited.clone().isEqual(edited)).toBe(true);
    expect(edited.isEqual(port)).toBe(false);
    expect(port.clone().isEqual(port)).toBe(true);

    // Stating explicitly the untagged network that the port already resolves to must not count as
    // a change.
    const untouched = create({});
    const mapped = untouched.clone();
    mapped.customMappingUntaggedWiredNetworkId = untouched.getAdjustedPortNetworkMapping([]).untaggedNetworkId;
    expect(mapped.isEqual(untouched)).toBe(true);
  });

  // Each row holds a title, the port data, whether the device is connected over the air, the end
  // of the style class and the ends of the label keys. The looped port that is switched off shows
  // that class and labels rank states differently: the class says suspended, the label inactive.
  it.each<[string, Partial<EthernetPortData>, boolean, string, string[]]>([
    [
      'a healthy link',
      { speed: 'mbps2500', duplex: 'full', health: 'good' },
      false,
      'speed-optimal',
      ['str', 'unit', ' / ', 'full'],
    ],
    ['a link of unknown health', {}, false, 'speed-non-optimal', ['str', 'unit']],
    [
      'a member of a link aggregation that is switched off',
      { trunkNumber: 1, userDeactivated: true, isLinkUp: false },
      false,
      'disconnected',
      ['disconnected'],
    ],
    ['a port that its schedule has switched off', { scheduleDeactivated: true }, false, 'inactive', ['inactive']],
    ['port 0 of a device connected over the air', { portNumber: 0 }, true, 'disconnected', ['no-link-over-the-air']],
    [
      'a loop on a port that is switched off',
      { isLoopDetected: true, userDeactivated: true },
      false,
      'suspended',
      ['inactive'],
    ],
    ['a transceiver that does not work', { sfpSupportLevel: 'notSupported' }, false, 'suspended', ['error']],
  ])('tells the state of %s', (_, data, isOverTheAir, statusClass, labels) => {
    const port = create(data);
    expect(port.getPortStatusClass(isOverTheAir)).toBe(`ethernet-port-${statusClass}`);
    expect(port.getPortStatusLabels(isOverTheAir).map((label) => label.split('.').at(-1))).toEqual(labels);
  });

  // The first two rows differ in the PoE fault alone, which outranks the uplink. In the last row,
  // power without a link gives no icon.
  it.each<[Partial<EthernetPortData>, string, string]>([
    [{ isUplink: true, poePseStatus: 'otherFault' }, 'kob-poe-fault', 'poe-fault'],
    [{ isUplink: true }, 'kob-uplink-poe', 'uplink'],
    [{ isProvidingPower: true }, 'kob-poe', 'poe'],
    [{ isLinkUp: false, isProvidingPower: true }, '', ''],
  ])('shows the most important of what a port does (%#)', (data, icon, description) => {
    const info = create(data).getPortIconDescriptionInfo(false, true);
    expect([info.icon, info.description.split('.').at(-1)]).toEqual([icon, description]);
  });

  it('describes the known parts of the power', () => {
    const describe = (data: Partial<EthernetPortData>) =>
      create({ isProvidingPower: true, ...data }).getPortIconDescriptionInfo().description;
    // In milliwatts: 15,400 is shown as 15.4 W and 30,000 as 30 W.
    const powers = { powerProvidedInMilliwatts: 15_400, powerRequestedInMilliwatts: 30_000 };
    expect(describe({ ...powers, negotiatedPoeClass: '802.3at Class 4' })).toBe('15.4 W / 30 W (Class 4)');
    expect(describe({ ...powers, negotiatedPoeClass: 'unknown' })).toBe('15.4 W / 30 W');
    expect(describe({ negotiatedPoeClass: '802.3at Class 4' })).toBe('Class 4');
  });
});

it('warns where the restrictions of a network do not apply', () => {
  const network = (id: string, isRestrictedAccess: boolean, active = true): PortNetwork => ({
    id,
    active,
    isRestrictedAccess,
  });
  // The inactive network is restricted too. The cases below show that it counts as the untagged
  // network but not as a tagged one: in the third, "restricted" is alone and gives `LOCKED`, and
  // in the last just "open" is left, so there is no warning.
  const networks = [network('open', false), network('restricted', true), network('off', true, false)];
  const warn = (isLocked: boolean, untaggedNetworkId: string | null, ...taggedNetworkIdList: string[]) =>
    Port.getNetworkRestrictionWarning({ untaggedNetworkId, taggedNetworkIdList }, isLocked, networks);
  expect(warn(true, 'off', 'open')).toBe(NetworkRestrictionWarning.MULTIPLE_NETWORKS_AND_LOCKED);
  expect(warn(false, 'open', 'restricted')).toBe(NetworkRestrictionWarning.MULTIPLE_NETWORKS);
  expect(warn(true, null, 'restricted', 'off')).toBe(NetworkRestrictionWarning.LOCKED);
  expect(warn(true, 'open', 'off')).toBeUndefined();
});

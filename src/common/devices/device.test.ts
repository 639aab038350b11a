/*
 * Checks how a device turns a cloud record into a model, and the model back into the record it
 * writes. The cases build devices from small partial records, so whatever a record leaves out also
 * exercises a default. They cover renaming and cloning, members that are written only under a
 * condition, the choice of usable radios, and the colour and problems that follow from ports and
 * alerts.
 */
import { AlertSeverity } from '@common/monitoring/alert-severity';
import { DeviceModel } from './device-model';
import { DeviceType } from './device-type';
import { RadioBand } from './radio-band';
import { RadioBandMapping } from './radio-band-mapping';
import { SignalQuality } from '@common/vocabulary/signal-quality';
import { translateForTests } from '@common/vocabulary/translate-for-tests';
import { beforeAll, describe, expect, it } from 'vitest';
import { Device, type DeviceData } from './device';

// Runs before the cases of this file and is awaited if it returns a promise.
beforeAll(() => translateForTests());

/**
 * The spread comes last, so a case can replace the id or the serial number.
 */
const device = (data: DeviceData) => new Device({ id: 'd', serialNumber: 'CN1', ...data });

describe('Device', () => {
  it('writes its whole record when it is renamed', () => {
    // Mixes members that are written with some that are only read, such as isLinkUp,
    // isRadioBandInUse and drtAvailableChannels, to show that the latter stay out of the record.
    const accessPoint = device({
      name: 'CN1',
      model: 'OSSALIN',
      deviceType: 'accessPoint',
      capabilities: { wireless: true, switching: true, portMirroring: true },
      ledMode: 'led_quiet',
      location: 'Attic',
      isJumboFrameEnabled: true,
      managementIpAddress: { isStaticIpAddress: true, staticIpAddress: '10.0.0.9', staticIpAddressPrefixLength: 16 },
      radioBandMapping: '5ghz_and_6ghz',
      radioManagementBands: {
        '5ghz': {
          isRadioBandInUse: true,
          useDeviceRadioManagementConfig: true,
          radioManagementBand: {
            configuration: {
              channelWidth: '80mhz',
              channels: [36, 52],
              minTxPower: '15dbm',
              maxTxPower: 'regulatoryMax',
            },
            drtAvailableChannels: [{ channelWidth: '80mhz', channels: [36, 52, 100] }],
          },
        },
      },
      ethernetPorts: [
        { portNumber: 0, name: 'WAN', isLinkUp: true, customMappingUntaggedWiredNetworkId: 'office' },
        { portNumber: 1, poePriority: 'critical', capabilities: { editablePoePowerManagement: true } },
      ],
      trunkPorts: [{ trunkNumber: 1, trunkType: 'lacp', customMappingTaggedWiredNetworkIds: ['guests'] }],
      wirelessNetworks: [{ isBoundToAP: true, networkId: 'n', networkName: 'Café', isAvailableOn5GHzRadioBand: true }],
    });
    // The rename happens on the copy, so the original must still be called CN1 below.
    const renamed = accessPoint.clone();
    renamed.name = 'Attic';

    // What a port writes when its data gives no value. Keys that follow the spread below override
    // these, as the name WAN does.
    const port = {
      name: '',
      userDeactivated: false,
      wiredNetworkId: null,
      networkMapping: 'custom',
      customMappingTaggedWiredNetworkIds: [],
    };
    // Further defaults that the Ethernet ports write but the trunk port does not.
    const untrusted = { shouldTrustTraffic: false, accessControlEnabled: false, usePoeSchedule: false };
    expect(accessPoint.name).toBe('CN1');
    // The location is absent because it was not changed, while the radio band mapping is written
    // although useDeviceRadioBandMapping is false. The prefix length 16 comes back as 16 after
    // being held as a dotted mask. Note that toEqual treats a key with the value undefined like a
    // missing one.
    expect(renamed.prepareData()).toEqual({
      kind: 'deviceSummary',
      name: 'Attic',
      ledMode: 'led_quiet',
      radioManagementBands: {
        '5ghz': {
          useDeviceRadioManagementConfig: true,
          radioManagementBand: {
            configuration: {
              channelWidth: '80mhz',
              channels: [36, 52],
              minTxPower: '15dbm',
              maxTxPower: 'regulatoryMax',
            },
          },
        },
      },
      ethernetPorts: [
        { ...port, ...untrusted, name: 'WAN', portNumber: 0, customMappingUntaggedWiredNetworkId: 'office' },
        { ...port, ...untrusted, portNumber: 1, poePowerManagementMode: 'usage-based', poePriority: 'critical' },
      ],
      trunkPorts: [{ ...port, customMappingTaggedWiredNetworkIds: ['guests'], trunkNumber: 1, trunkType: 'lacp' }],
      wirelessNetworks: [{ isBoundToAP: true, networkId: 'n', networkName: 'Café' }],
      isJumboFrameEnabled: true,
      useDeviceRadioBandMapping: false,
      radioBandMapping: '5ghz_and_6ghz',
      managementIpAddress: {
        isStaticIpAddress: true,
        staticIpAddress: '10.0.0.9',
        staticIpAddressPrefixLength: 16,
        gatewayIpAddress: '',
        dnsIpAddress: '',
        secondaryDnsIpAddress: '',
      },
      portMirroringConfig: { isEnabled: false, sourceType: 'network', sourcePortNumbers: [], directionType: 'both' },
    });
  });

  it("clones changed members, and those that aren't written", () => {
    const held = device({
      name: 'CN1',
      capabilities: { switching: true },
      location: 'Attic',
      ethernetPorts: [{ portNumber: 1, isLinkUp: true }],
    });
    // Both changes are made before cloning, so the copy has to take the current values and not
    // those of the first record.
    held.name = 'Lobby';
    held.location = 'Cellar';
    const clone = held.clone();
    clone.ethernetPorts[0].name = 'Printer';
    // Cloning twice shows that a copy still remembers the location first loaded. If it took Cellar
    // as the known one, the location would drop out of the record.
    expect(clone.clone().prepareData()).toMatchObject({
      name: 'Lobby',
      location: 'Cellar',
      ethernetPorts: [{ name: 'Printer' }],
    });
    // The link state survives although no record carries it, and the new port name does not reach
    // the original, so ports are copied too.
    expect([clone.ethernetPorts[0].isLinkUp, held.ethernetPorts[0].name]).toEqual([true, '']);
  });

  it('writes the location of a switch only after a change, and the address of a gateway never', () => {
    const moved = device({ capabilities: { switching: true }, location: 'Attic' });
    moved.location = 'Cellar';
    expect(moved.prepareData()).toHaveProperty('location', 'Cellar');
    // Checks that the key itself is absent, which an undefined value would not satisfy.
    expect(device({ deviceRole: 'gateway' }).prepareData()).not.toHaveProperty('managementIpAddress');
  });

  it('has defaults for missing members', () => {
    // Without a device type, deviceType falls back to access point while type stays undefined, so
    // the two can differ for one device.
    expect(device({ model: 'CORVANE' }).deviceType).toBe(DeviceType.ACCESS_POINT);
    expect(device({ model: 'CORVANE' }).type).toBeUndefined();
    // The same model name leads to different models, depending on the device type next to it.
    expect(device({ model: 'pellux', deviceType: 'gateway' }).model).toBe(DeviceModel.ORLEMO);
    expect(device({ model: 'pellux', deviceType: 'accessPoint' }).model).toBe(DeviceModel.UNKNOWN);
    // Calls the constructor directly, since the helper would add a serial number.
    expect(new Device({ macAddress: '00:11:22:33:44:55', name: null }).name).toBe('00:11:22:33:44:55');
    // A missing ratio counts as good, null is rated like 0 dB and so poor, and 24 dB is fair.
    expect([{}, { parentSnrInDb: null }, { parentSnrInDb: 24 }].map((data) => device(data).parentQuality)).toEqual([
      SignalQuality.GOOD,
      SignalQuality.POOR,
      SignalQuality.FAIR,
    ]);
  });

  it('has only radios with usable channels', () => {
    // The const assertion keeps the literal type that channelWidth needs.
    const channels = (...numbers: number[]) => ({
      radioManagementBand: { drtAvailableChannels: [{ channelWidth: '20mhz' as const, channels: numbers }] },
    });
    const accessPoint = device({
      capabilities: { wireless: true, radioBandMapping: true },
      radioManagementBands: { '2.4ghz': channels(1, 6, 11), '5ghz': channels(), '6ghz': channels(1) },
      radios: [{ id: 'r', band: '2.4ghz', channelWidth: '20mhz', wirelessClientsCount: 3 }],
    });
    const { BAND_2_4GHZ, BAND_5GHZ, BAND_6GHZ } = RadioBand;
    const mapping = RadioBandMapping.BAND_2_4GHZ_AND_5GHZ;
    // The 5 GHz radio fails because its channel list is empty. The 6 GHz one has a channel, but
    // the device lacks the wifi6E capability.
    expect([BAND_2_4GHZ, BAND_5GHZ, BAND_6GHZ].map((band) => accessPoint.canConfigureRadio(band, mapping))).toEqual([
      true,
      false,
      false,
    ]);
    // No configuration was given, so the channels come from the available ones.
    expect(accessPoint.radio2_4GHz?.radioManagementConfig?.channels).toEqual([1, 6, 11]);
    // No wired clients plus 3 on the only radio with telemetry.
    expect(accessPoint.getClientsCount()).toBe(3);
  });

  it('takes its colour from the most severe alert, and its problems from ports and alerts', () => {
    // The cast lets an alert type through that the type checker would reject.
    const troubled = device({
      operationalState: 'active',
      ethernetPorts: [{ portNumber: 1, isLoopDetected: true }],
      activeAlerts: [
        { id: '1', type: 'newSoftwareAvailable', severity: 'info' },
        { id: '2', type: 'poePseFault', severity: 'major' },
        { id: '3', type: 'unheardOf' as never, severity: 'major' },
      ],
    });
    expect(troubled.statusColor).toBe(AlertSeverity.MAJOR.getColorClass());
    // Two alerts are major, but the one of unknown type does not count.
    expect(troubled.hasMultipleMostSevereAlert()).toBe(false);
    // The info alert and the unknown one add no problem, and the loop on the port comes first.
    expect(troubled.getProblems().map(({ strProblem }) => strProblem)).toEqual([
      'topology-node-problem-enum.LOOP_DETECTED.str',
      'alert-type-enum.POE_PSE_FAULT.strTopologyProblem',
    ]);
    // Without alerts the colour follows the operational state.
    expect(device({ operationalState: 'down' }).statusColor).toBe('operational-state down');
  });
});

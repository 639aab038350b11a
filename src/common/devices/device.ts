/*
 * Turns the cloud's record of one device into a model that views can query and forms can edit, and
 * turns it back into a record for writing. The constructor does the conversion once, filling in
 * defaults and building ports, radios and networks as models of their own. Getters and methods
 * then answer from those models and from the capabilities, which decide what the device offers. An
 * edit starts with clone, changes the members that are not readonly, and ends with prepareData,
 * which collects the writable part from the device and its nested models.
 */
import { modelsOf } from '@common/vocabulary/list-reply';
import {
  type ApiDeviceRole,
  type ApiIpAssignmentScheme,
  type ApiLedMode,
  type ApiPowerSource,
  type ApiRadioBand,
  type ApiRadioBandMapping,
} from '@common/vocabulary/api-enums';
import { DeviceLedMode } from './device-led-mode';
import { DeviceRole } from './device-role';
import { DeviceType } from './device-type';
import { IpAssignmentScheme } from '@common/networks/ip-assignment-scheme';
import { cloneOf } from '@common/vocabulary/clone-of';
import { Netmask } from '@common/vocabulary/netmask';
import { PowerSource } from './power-source';
import { RadioBand } from './radio-band';
import { RadioBandMapping } from './radio-band-mapping';
import { SignalQuality } from '@common/vocabulary/signal-quality';
import { DeviceEntity, type DeviceEntityData } from './device-entity';
import { DeviceWirelessNetwork, type DeviceWirelessNetworkData } from './device-wireless-network';
import { type EthernetPort, type EthernetPortData } from '@common/ports/ethernet-port';
import { FirmwareVersionType } from './firmware-version-type';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';
import { MacAddressType } from '@common/vocabulary/mac-address-type';
import { PortFactoryService } from '@common/ports/port-factory-service';
import { PortMirroringConfig, type PortMirroringConfigData } from '@common/ports/port-mirroring-config';
import { Power } from '@common/vocabulary/power';
import { RadioData, type RadioManagementBandData, type RadioTelemetryData } from './radio-data';

/**
 * Used in both directions: the scheme is only read, while the other members are written for a
 * static address.
 */
export interface ManagementIpAddressData {
  ipAssignmentScheme?: ApiIpAssignmentScheme;
  isStaticIpAddress?: boolean;
  staticIpAddress?: string | null;
  staticIpAddressPrefixLength?: number | null;
  gatewayIpAddress?: string | null;
  dnsIpAddress?: string | null;
  secondaryDnsIpAddress?: string | null;
}

/** The members of a device that the app writes. */
export interface DeviceBody {
  kind?: 'deviceSummary';
  name?: string | null;
  ledMode?: ApiLedMode;
  radioManagementBands?: Partial<Record<ApiRadioBand, RadioManagementBandData>>;
  ethernetPorts?: (EthernetPortData | null)[] | null;
  trunkPorts?: DeviceEntityData['trunkPorts'];
  wirelessNetworks?: DeviceWirelessNetworkData[] | null;
  isJumboFrameEnabled?: boolean;
  useDeviceRadioBandMapping?: boolean;
  radioBandMapping?: ApiRadioBandMapping | null;
  managementIpAddress?: ManagementIpAddressData | null;
  location?: string | null;
  portMirroringConfig?: PortMirroringConfigData | null;
}

/**
 * Adds the members that are only read. Those declared here have no place in DeviceBody, so
 * prepareData does not send them back.
 */
export interface DeviceData extends DeviceEntityData, DeviceBody {
  sku?: string;
  deviceRole?: ApiDeviceRole;
  deviceStackId?: string | null;
  ipAssignmentScheme?: ApiIpAssignmentScheme;
  gatewayLocalNetworkIpV4Address?: string | null;
  gatewayLocalNetworkIpV4SubnetMask?: string | null;
  currentFirmwareVersion?: string;
  globalRadioBandMapping?: ApiRadioBandMapping | null;
  radios?: RadioTelemetryData[] | null;
  inputPowerSource?: ApiPowerSource;
  isUnderpowered?: boolean;
  poePseNominalPowerInWatts?: number | null;
  poePseConsumedPowerInMilliWatts?: number | null;
  poePseConsumedPowerInWatts?: number | null;
  groupedWiredClientsCount?: number;
  parentName?: string | null;
  parentSnrInDb?: number | null;
  canReserveIpAddress?: boolean;
  uplinkDeviceDeviceId?: string | null;
  uplinkDeviceName?: string | null;
  uplinkDeviceMacAddress?: string | null;
  uplinkDeviceIpAddress?: string | null;
  isLocatorLedActive?: boolean;
  stpBridgePriority?: number | null;
  isStpRootBridge?: boolean;
}

/** A device of the site: an access point, a switch (also one in a stack) or a gateway. */
export class Device extends DeviceEntity {
  readonly sku?: string;
  readonly role?: DeviceRole;
  readonly deviceStackId?: string | null;
  readonly firmwareVersion?: FirmwareVersionType;
  ledMode?: DeviceLedMode;
  location?: string | null;
  /**
   * The location as it was loaded, kept so that prepareData can tell whether it was changed.
   */
  private readonly knownLocation?: string | null;
  isJumboFrameEnabled?: boolean;
  isLocatorLedActive: boolean;

  /**
   * The array cannot be reassigned, but its entries can: setEthernetPort swaps a port in place.
   */
  readonly ethernetPorts: EthernetPort[];
  portMirroringConfig?: PortMirroringConfig;
  readonly hasDetectedLoop: boolean;
  readonly hasDetectedLinkFlapping: boolean;
  readonly isPoeSupported: boolean;
  readonly stpBridgePriority?: number | null;
  readonly isStpRootBridge: boolean;
  readonly groupedWiredClientsCount: number;

  readonly inputPowerSource?: PowerSource;
  readonly isUnderpowered: boolean;
  /** The power that the device can deliver at its ports, and how much of it is in use. */
  readonly powerTotal?: Power;
  readonly powerConsumed?: Power;

  readonly radiosData: RadioData[];
  readonly wirelessNetworks: DeviceWirelessNetwork[];
  /**
   * Decides whether this device's own mapping or the global one is in force; both are kept
   * whatever its value.
   */
  useDeviceRadioBandMapping: boolean;
  radioBandMapping?: RadioBandMapping;
  readonly globalRadioBandMapping?: RadioBandMapping;

  readonly activeIpAssignmentScheme?: IpAssignmentScheme;
  readonly canReserveIpAddress?: boolean;
  readonly gatewayLocalNetworkIpV4Address?: IpV4Address;
  readonly gatewayLocalNetworkIpV4SubnetMask?: Netmask;
  readonly configuredIpAssignmentScheme?: IpAssignmentScheme;
  managementIpIsStatic: boolean;
  managementIpAddress: string;
  /** In the dotted form ("255.255.255.0"). */
  managementIpAddressMask: string;
  managementIpGateway: string;
  managementIpDns: string;
  managementIpDnsSecondary: string;

  /** For an access point without a cable: the access point that connects it. */
  readonly parentId?: string | null;
  readonly parentName?: string | null;
  readonly parentQuality: SignalQuality;
  readonly uplinkDeviceId?: string | null;
  readonly uplinkDeviceName?: string | null;
  readonly uplinkDeviceMacAddress?: MacAddressType;
  readonly uplinkDeviceIpAddress?: IpV4Address;

  constructor(data: DeviceData) {
    // Has to come first, as the code below relies on the capabilities and the model, which are not
    // set here.
    super(data);
    this.sku = data.sku;
    // A record without a role counts as an access point, so only an explicit gateway role changes
    // the ports and the address handling.
    this.role = DeviceRole.fromApiId(data.deviceRole ?? 'accessPoint');
    this.firmwareVersion = data.currentFirmwareVersion
      ? new FirmwareVersionType(data.currentFirmwareVersion)
      : undefined;
    this.ledMode = DeviceLedMode.fromStoredApiId(data.ledMode ?? 'led_on');
    this.isLocatorLedActive = !!data.isLocatorLedActive;
    // On a device that does not switch, these members stay undefined, even if the record has
    // values for them.
    if (this.capabilities.switching) {
      this.location = data.location;
      this.knownLocation = data.location;
      this.isJumboFrameEnabled = !!data.isJumboFrameEnabled;
      this.deviceStackId = data.deviceStackId;
    }

    // The kind of port depends on the device, so the factory also gets the model and whether the
    // device is wireless.
    this.ethernetPorts = modelsOf(data.ethernetPorts, (port) =>
      PortFactoryService.createPort(port, this.model, !!this.capabilities.wireless),
    );
    // This and the next two flags are worked out once; replacing a port later does not change
    // them.
    this.hasDetectedLoop = this.ethernetPorts.some((port) => port.isLoopDetected);
    this.hasDetectedLinkFlapping = this.ethernetPorts.some((port) => port.isLinkFlappingDetected);
    this.isPoeSupported = this.ethernetPorts.some((port) => port.isPoeSupported);
    // Without the capability there is no configuration object, and prepareData then leaves the
    // member out.
    if (this.capabilities.portMirroring) {
      this.portMirroringConfig = new PortMirroringConfig(data.portMirroringConfig ?? {});
    }
    this.stpBridgePriority = data.stpBridgePriority;
    this.isStpRootBridge = !!data.isStpRootBridge;
    this.groupedWiredClientsCount = data.groupedWiredClientsCount ?? 0;

    this.inputPowerSource = PowerSource.fromApiId(data.inputPowerSource);
    this.isUnderpowered = !!data.isUnderpowered;
    this.powerTotal = toPower(data.poePseNominalPowerInWatts);
    // Milliwatts win if both units are present, and 0 counts as a value, so a device delivering
    // nothing still has a reading.
    this.powerConsumed =
      typeof data.poePseConsumedPowerInMilliWatts === 'number'
        ? Power.fromMilliwatt(data.poePseConsumedPowerInMilliWatts)
        : toPower(data.poePseConsumedPowerInWatts);

    // Makes one radio per band in the settings and joins it with the telemetry of the same band.
    // Telemetry for a band without settings is not used, and a band without telemetry gets
    // undefined.
    this.radiosData = modelsOf(
      Object.entries(data.radioManagementBands ?? {}),
      ([band, settings]) =>
        new RadioData(
          band,
          settings,
          data.radios?.find((radio) => radio?.band === band),
        ),
    );
    this.wirelessNetworks = modelsOf(data.wirelessNetworks, (network) => new DeviceWirelessNetwork(network));
    this.useDeviceRadioBandMapping = !!data.useDeviceRadioBandMapping;
    this.radioBandMapping = RadioBandMapping.fromStoredApiId(data.radioBandMapping);
    this.globalRadioBandMapping = RadioBandMapping.fromApiId(data.globalRadioBandMapping);

    this.activeIpAssignmentScheme = IpAssignmentScheme.fromApiId(data.ipAssignmentScheme ?? 'dhcp');
    this.canReserveIpAddress = data.canReserveIpAddress;
    const gatewayAddress = new IpV4Address(data.gatewayLocalNetworkIpV4Address ?? '');
    // An address that toLong reports as -1 is stored as undefined, so callers can test for its
    // presence.
    this.gatewayLocalNetworkIpV4Address = gatewayAddress.toLong() === -1 ? undefined : gatewayAddress;
    this.gatewayLocalNetworkIpV4SubnetMask = Netmask.fromId(data.gatewayLocalNetworkIpV4SubnetMask);
    const management = data.managementIpAddress;
    // Undefined means that the record has no management address at all; if there is one without a
    // scheme, DHCP is assumed.
    this.configuredIpAssignmentScheme = management
      ? IpAssignmentScheme.fromApiId(management.ipAssignmentScheme ?? 'dhcp')
      : undefined;
    this.managementIpIsStatic = !!management?.isStaticIpAddress;
    this.managementIpAddress = management?.staticIpAddress ?? '';
    // The prefix length is the index into the list of netmasks, so 16 gives 255.255.0.0. A length
    // of 0 is treated like a missing one and becomes 24, and a length without an entry falls back
    // to 255.255.255.0.
    this.managementIpAddressMask =
      Netmask.members[management?.staticIpAddressPrefixLength || 24]?.getId() ?? '255.255.255.0';
    this.managementIpGateway = management?.gatewayIpAddress ?? '';
    this.managementIpDns = management?.dnsIpAddress ?? '';
    this.managementIpDnsSecondary = management?.secondaryDnsIpAddress ?? '';

    this.parentId = data.parentId;
    this.parentName = data.parentName;
    // Undefined and null differ here: without the member the quality is good, while null is rated
    // as 0 dB.
    this.parentQuality =
      data.parentSnrInDb === undefined ? SignalQuality.GOOD : SignalQuality.fromSnr(data.parentSnrInDb ?? 0);
    this.uplinkDeviceId = data.uplinkDeviceDeviceId;
    this.uplinkDeviceName = data.uplinkDeviceName;
    this.uplinkDeviceMacAddress = data.uplinkDeviceMacAddress
      ? new MacAddressType(data.uplinkDeviceMacAddress)
      : undefined;
    this.uplinkDeviceIpAddress = data.uplinkDeviceIpAddress ? new IpV4Address(data.uplinkDeviceIpAddress) : undefined;
  }

  /** A copy to edit: the lists go on showing the original. */
  clone(): this {
    // The copy also keeps what prepareData leaves out, such as the link state of ports and the
    // known location, so a changed location still counts as changed in a copy of a copy.
    return cloneOf(this);
  }

  get hasPorts(): boolean {
    return this.ethernetPorts.length > 0;
  }

  /** The port of a gateway that leads to the Internet. */
  get wanPort(): EthernetPort | undefined {
    // On a gateway, port number 0 is the one that leads out; on other devices it has no such
    // meaning.
    return this.hasGatewayRole() ? this.findEthernetPort(0) : undefined;
  }

  get lanPorts(): EthernetPort[] {
    // Without the gateway role this is the device's own array and not a copy, so sorting or
    // changing the result would alter the device.
    return this.hasGatewayRole() ? this.ethernetPorts.filter(({ portNumber }) => portNumber !== 0) : this.ethernetPorts;
  }

  get hasPowerOverEthernet(): boolean {
    // Both are objects once a number was reported, so a consumption of 0 W still passes.
    return !!this.powerTotal && !!this.powerConsumed;
  }

  get hasRadios(): boolean {
    return this.radiosData.length > 0;
  }

  /**
   * Like the two getters below, goes through getRadio and so is undefined for a radio without
   * usable channels.
   */
  get radio2_4GHz(): RadioData | undefined {
    return this.getRadio(RadioBand.BAND_2_4GHZ);
  }

  get radio5GHz(): RadioData | undefined {
    return this.getRadio(RadioBand.BAND_5GHZ);
  }

  get radio6GHz(): RadioData | undefined {
    return this.getRadio(RadioBand.BAND_6GHZ);
  }

  get showNo6GhzSupportWarning(): boolean {
    // Also true if the device has a 6 GHz radio but no channel for it, as getRadio hides such a
    // radio.
    return !!this.capabilities.wifi6E && !this.radio6GHz;
  }

  get canConfigureRadioBandMapping(): boolean {
    return !!this.capabilities.radioBandMapping && !!this.radio6GHz;
  }

  /**
   * With the switch off, the global mapping applies even if the device has one of its own.
   */
  get effectiveRadioBandMapping(): RadioBandMapping | undefined {
    return this.useDeviceRadioBandMapping ? this.radioBandMapping : this.globalRadioBandMapping;
  }

  /**
   * Looks at the role and not the type, since a device of another type can act as the gateway.
   */
  override hasGatewayRole(): boolean {
    return this.role === DeviceRole.GATEWAY;
  }

  hasGatewayRoleSupport(): boolean {
    return !!this.capabilities.gatewayRoleSupport;
  }

  /** Translation key. */
  getRoleStr(): string {
    // A device of the gateway type is named by its type, whatever its role. Others are named by
    // their role, or by an empty string if the role is unknown.
    return (this.type === DeviceType.GATEWAY ? this.type : this.role)?.getStr() ?? '';
  }

  override isOverTheAirConnectivity(): boolean {
    return !!this.parentId;
  }

  hasWiredPortBaseAuthenticationSupportOnly(): boolean {
    return !!this.capabilities.wiredPortBasedAuthentication && !this.capabilities.wiredClientBasedAuthentication;
  }

  hasWiredAuthenticationFullSupport(): boolean {
    return !!this.capabilities.wiredPortBasedAuthentication && !!this.capabilities.wiredClientBasedAuthentication;
  }

  hasWiredAuthenticationOrSecurityProtectionsSupport(): boolean {
    // A device with client-based authentication alone fails both checks above but passes this one.
    return (
      !!this.capabilities.wiredPortBasedAuthentication ||
      !!this.capabilities.wiredClientBasedAuthentication ||
      !!this.capabilities.networkSecurityProtections
    );
  }

  getClientsCount(): number {
    // Starts from the wired clients: 2 wired with 3 and 4 on two radios make 9. Radios without
    // usable channels are counted too.
    return this.radiosData.reduce((sum, { clientCount }) => sum + clientCount, this.groupedWiredClientsCount);
  }

  canShowPowerOverEthernet(): boolean {
    return this.isUp() && this.hasPowerOverEthernet && this.isKnown();
  }

  override canShowNetworkDiagnostics(): boolean {
    // The stack id is set only for devices that switch, so this rules out switches in a stack.
    return super.canShowNetworkDiagnostics() && !this.deviceStackId;
  }

  hasActivePortMirroring(): boolean {
    return !!this.portMirroringConfig?.isEnabled;
  }

  hasActiveMember(): boolean {
    return this.isActive();
  }

  isDevicePoweredByPoe(): boolean {
    return this.inputPowerSource === PowerSource.POE;
  }

  getIcon(): string {
    // The special icon marks a device of another type that has taken the gateway role; a real
    // gateway shows the icon of its model.
    return this.hasGatewayRole() && this.type !== DeviceType.GATEWAY ? 'kob-device-gateway' : this.model.getIcon();
  }

  getImageBig(): string {
    // Models without a large image of their own share one of two pictures, chosen by whether the
    // device is wireless.
    const image = this.model.getMemberItem().imageBig ?? (this.capabilities.wireless ? 'ap-bg.png' : 'switch.png');
    return `./assets/img/${image}`;
  }

  /** The radio for a band. Undefined if there is no channel that it may use. */
  getRadio(band: RadioBand): RadioData | undefined {
    const radio = this.capabilities.wireless ? this.radiosData.find((each) => each.band === band) : undefined;
    // One entry with a channel is enough: an empty list next to [36] keeps the radio, while empty
    // or missing lists alone hide it.
    return radio?.drtRadioAvailableChannels.some(({ channels }) => channels?.length) ? radio : undefined;
  }

  canConfigureRadio(band: RadioBand, mapping: RadioBandMapping | null | undefined): boolean {
    // A 6 GHz radio needs the wifi6E capability on top of a usable channel.
    if (!this.getRadio(band) || (band === RadioBand.BAND_6GHZ && !this.capabilities.wifi6E)) {
      return false;
    }
    // The mapping matters only to devices that have the capability. For those, a missing mapping
    // means that no band can be configured.
    return !this.capabilities.radioBandMapping || !!mapping?.isAvailableOnRadioBand(band);
  }

  findEthernetPort(portNumber: number | null | undefined): EthernetPort | undefined {
    return this.ethernetPorts.find((port) => port.portNumber === portNumber);
  }

  /** Replaces the port with the same number. */
  setEthernetPort(port: EthernetPort): void {
    const index = this.ethernetPorts.findIndex(({ portNumber }) => portNumber === port.portNumber);
    // A port whose number is not in the list is ignored and not added.
    if (index >= 0) {
      this.ethernetPorts[index] = port;
    }
  }

  /** The port with the lowest number. */
  findFirstPort(): EthernetPort | undefined {
    // Sorts a copy, so the order of the ports stays as it was; without ports the result is
    // undefined.
    return this.ethernetPorts.toSorted((one, other) => one.portNumber - other.portNumber)[0];
  }

  isTrunkPortUsed(trunkNumber: number): boolean {
    return this.ethernetPorts.some((port) => port.trunkNumber === trunkNumber);
  }

  getAssignedLagsCount(): number {
    // Ports outside a trunk add nothing and the set drops repeats, so trunk numbers 1, 1, 2 and
    // none give 2.
    return new Set(this.ethernetPorts.flatMap((port) => port.trunkNumber ?? [])).size;
  }

  prepareManagementIpAddress(): ManagementIpAddressData {
    return this.managementIpIsStatic
      ? {
          isStaticIpAddress: true,
          staticIpAddress: this.managementIpAddress,
          staticIpAddressPrefixLength: Netmask.fromId(this.managementIpAddressMask)?.getMemberItem().value,
          gatewayIpAddress: this.managementIpGateway,
          dnsIpAddress: this.managementIpDns,
          secondaryDnsIpAddress: this.managementIpDnsSecondary,
        }
      : { isStaticIpAddress: false };
  }

  prepareRadioManagementBands(): Partial<Record<ApiRadioBand, RadioManagementBandData>> {
    // Takes the radios directly and not through getRadio, so the settings of a band without usable
    // channels are kept in the record.
    return Object.fromEntries(this.radiosData.map((radio) => [radio.bandId, radio.prepareData()]));
  }

  /** The whole device, since the cloud deletes what is missing in this record. */
  prepareData(): DeviceBody {
    // Spreading false or undefined adds no key, so the conditional members below are absent and
    // not sent as undefined. The location goes out only if it differs from the loaded one, and a
    // device in the gateway role sends no management address.
    return {
      kind: 'deviceSummary',
      name: this.name,
      ledMode: this.ledMode?.getApiId(),
      radioManagementBands: this.prepareRadioManagementBands(),
      ethernetPorts: this.ethernetPorts.map((port) => port.prepareData()),
      trunkPorts: this.trunkPorts.map((trunkPort) => trunkPort.prepareData()),
      wirelessNetworks: this.wirelessNetworks.map((network) => network.prepareData()),
      isJumboFrameEnabled: this.isJumboFrameEnabled,
      useDeviceRadioBandMapping: this.useDeviceRadioBandMapping,
      ...(this.radioBandMapping && { radioBandMapping: this.radioBandMapping.getApiId() }),
      ...(!this.hasGatewayRole() && { managementIpAddress: this.prepareManagementIpAddress() }),
      ...(this.capabilities.switching && this.location !== this.knownLocation && { location: this.location }),
      ...(this.portMirroringConfig && { portMirroringConfig: this.portMirroringConfig.prepareData() }),
    };
  }
}

/**
 * Tests the type and not the truth of the value, so 0 W becomes a power and only a missing reading
 * becomes undefined. As a const at the end of the module it is ready only once the module has run,
 * so no device can be built before that.
 */
const toPower = (watts: number | null | undefined): Power | undefined =>
  typeof watts === 'number' ? new Power(watts) : undefined;

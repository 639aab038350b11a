/*
 * Turns the cloud's answer about the found devices into objects, and works out what each possible
 * site lacks for the planned networks. The container builds the sites and the ignored devices from
 * the raw records. A site derives its countries and capabilities once, in its constructor, and its
 * methods combine them with the topology and connection type that the caller passes in. The site
 * doesn't store these two, so the same site can be asked about several plans.
 */
import {
  type ApiCountryCode,
  type ApiDeviceIgnoredReason,
  type ApiDeviceModel,
  type ApiPotentialSiteRequestError,
} from '@common/vocabulary/api-enums';
import { CountryCode } from '@common/vocabulary/country-code';
import { NetworkTopology } from '@common/sites/network-topology';
import { PotentialSiteRequestError } from './potential-site-request-error';
import { SiteConnectionType } from '@common/sites/site-connection-type';
import { AvailableDeviceStack, type AvailableDeviceStackData } from './available-device-stack';
import { DiscoveredDevice, type DiscoveredDeviceData } from './discovered-device';
import { IgnoredDevice } from './ignored-device';
import { modelsOf } from '@common/vocabulary/list-reply';

/** In these records, the model has another name than elsewhere. */
type MappedDeviceData = Omit<DiscoveredDeviceData, 'model'> & { deviceModel?: ApiDeviceModel };

export interface PotentialSiteData {
  id: string;
  /**
   * Stays undefined if the cloud reports nothing, which lets the app's own check decide later.
   */
  potentialSiteRequestError?: ApiPotentialSiteRequestError;
  devices?: MappedDeviceData[];
  deviceStacks?: AvailableDeviceStackData[];
  supportedRegulatoryDomainCodes?: ApiCountryCode[];
}

export interface PotentialSiteContainerData {
  potentialSites?: PotentialSiteData[];
  ignoredDevices?: (MappedDeviceData & { ignoredReason: ApiDeviceIgnoredReason })[];
}

/** `text` is a translation key, `ids` are the help sections about it. */
interface DeviceNotFoundMessage {
  ids: string[];
  text: string;
}

/** Devices that can form a site together. */
export class PotentialSite {
  readonly id: string;
  readonly potentialSiteRequestError?: PotentialSiteRequestError;
  readonly deviceList: DiscoveredDevice[];
  readonly deviceStackList: AvailableDeviceStack[];
  /** The countries in which all these devices may be used, sorted by name. */
  readonly countryList: CountryCode[];
  readonly hasWirelessCapableDevices: boolean;
  readonly hasSwitchingOnlyCapableDevices: boolean;

  constructor(data: PotentialSiteData) {
    this.id = data.id;
    // An unknown id becomes `UNKNOWN_ERROR`, so it still counts as an error.
    this.potentialSiteRequestError =
      data.potentialSiteRequestError && PotentialSiteRequestError.fromApiId(data.potentialSiteRequestError);
    this.deviceList = modelsOf(data.devices, (device) => new DiscoveredDevice(withModel(device)));
    this.deviceStackList = modelsOf(data.deviceStacks, (stack) => new AvailableDeviceStack(stack));
    // Drops countries without a name: with names for DE, ES and FR only, the codes ES, FR, DE and
    // JP give France, Germany and Spain.
    this.countryList = CountryCode.sortedByName(data.supportedRegulatoryDomainCodes).filter((country) =>
      country.getStr(),
    );
    // This and the next field read the lists, so they must be set after them.
    this.hasWirelessCapableDevices = this.deviceList.some(({ model }) => model.hasWirelessCapability);
    // A stack counts whatever its models are. A single device counts only without wireless: an
    // access point that can connect switches doesn't replace a switch.
    this.hasSwitchingOnlyCapableDevices =
      this.deviceStackList.length > 0 ||
      this.deviceList.some(({ model }) => model.hasSwitchingCapability && !model.hasWirelessCapability);
  }

  /**
   * The text for devices that the planned networks need, but that weren't found. Without `site`, no devices were found.
   */
  static getNetworkTopologyDeviceNotFoundMessageForSite(
    topology: NetworkTopology,
    site?: PotentialSite,
  ): DeviceNotFoundMessage | undefined {
    // Without a site, `site?.` gives undefined, so each kind of device that the topology needs
    // counts as missing.
    const lacksWireless = topology !== NetworkTopology.WIRED && !site?.hasWirelessCapableDevices;
    const lacksSwitch = topology !== NetworkTopology.WIRELESS && !site?.hasSwitchingOnlyCapableDevices;
    // Only for a missing site. If a site exists but has neither kind, the next branch answers, and
    // the user reads about access points first.
    if (!site && lacksWireless && lacksSwitch) {
      return { ids: ['deviceNotFound', 'switchNotFound'], text: 'add-new-devices.text-no-device-found-tip' };
    }
    if (lacksWireless) {
      return { ids: ['deviceNotFound'], text: 'add-new-devices.text-no-access-point-found-tip' };
    }
    // For WIRELESS_AND_WIRED with only access points, `lacksWireless` is false and `lacksSwitch`
    // is true, which gives "switchNotFound". Undefined means that nothing is missing.
    return lacksSwitch ? { ids: ['switchNotFound'], text: 'add-new-devices.text-no-switch-found-tip' } : undefined;
  }

  getNetworkTopologyDeviceNotFoundMessage(topology: NetworkTopology): DeviceNotFoundMessage | undefined {
    return PotentialSite.getNetworkTopologyDeviceNotFoundMessageForSite(topology, this);
  }

  /**
   * The error that the cloud has found. If there is none, the app checks whether the gateway can connect the switches.
   */
  getPotentialSiteRequestError(
    topology: NetworkTopology,
    connectionType: SiteConnectionType,
  ): PotentialSiteRequestError | undefined {
    const needsSwitchingGateway =
      topology === NetworkTopology.WIRELESS_AND_WIRED && connectionType === SiteConnectionType.GATEWAY;
    // Only the first device counts as the gateway: a later one that can connect switches doesn't
    // help, and stacks aren't looked at. With an empty list, the connection counts as missing,
    // too.
    const isWiredConnectionMissing = needsSwitchingGateway && !this.deviceList[0]?.model.hasSwitchingCapability;
    return (
      this.potentialSiteRequestError ??
      (isWiredConnectionMissing ? PotentialSiteRequestError.DEVICE_WIRED_CONNECTION_NOT_SUPPORTED : undefined)
    );
  }
}

/** The cloud's answer about the found devices. */
export class PotentialSiteContainer {
  potentialSites: PotentialSite[];
  ignoredDevices: IgnoredDevice[];

  constructor(data: PotentialSiteContainerData) {
    this.potentialSites = modelsOf(data.potentialSites, (site) => new PotentialSite(site));
    // The reason is passed separately, as it isn't part of the device data. The filter comes last
    // because the finished object decides whether its reason is worth showing.
    this.ignoredDevices = modelsOf(
      data.ignoredDevices,
      (device) => new IgnoredDevice(withModel(device), device.ignoredReason),
    ).filter((device) => device.hasReasonToShow());
  }
}

/**
 * Makes a copy, so the cloud's record stays unchanged. As a constant at the end of the module, it
 * can be used only once the module has loaded; the constructors above run later than that.
 */
const withModel = (data: MappedDeviceData): DiscoveredDeviceData => ({ ...data, model: data.deviceModel });

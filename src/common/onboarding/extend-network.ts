/*
 * Holds whether a site is searching for new devices, together with what it has found. The
 * constructor turns the cloud's reply into models, and the two sorting methods make new lists from
 * these without changing their order. Only the two flags can be set afterwards, and only they are
 * sent back by prepareData().
 */
import { type ApiDeviceIgnoredReason } from '@common/vocabulary/api-enums';
import { LinkType } from '@common/ports/link-type';
import { AvailableDeviceStack, type AvailableDeviceStackData } from './available-device-stack';
import { DiscoveredDevice, type DiscoveredDeviceData } from './discovered-device';
import { IgnoredDevice } from './ignored-device';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { modelsOf } from '@common/vocabulary/list-reply';

export interface ExtendNetworkData {
  extendNetworkEnabled?: boolean;
  isExtendNetworkOutdoorMesh?: boolean;
  availableDevices?: DiscoveredDeviceData[];
  availableDeviceStacks?: AvailableDeviceStackData[];
  ignoredDevices?: { availableDevice?: DiscoveredDeviceData; ignoredReason: ApiDeviceIgnoredReason }[];
}

/** Whether the devices of a site are searching for new ones, and which they have found. */
export class ExtendNetwork {
  extendNetworkEnabled: boolean;
  /** Whether outdoor devices can be added without a cable. */
  isExtendNetworkOutdoor: boolean;
  readonly availableDevices: DiscoveredDevice[];
  readonly availableDeviceStacks: AvailableDeviceStack[];
  readonly ignoredDevices: IgnoredDevice[];

  constructor(data: ExtendNetworkData) {
    this.extendNetworkEnabled = !!data.extendNetworkEnabled;
    this.isExtendNetworkOutdoor = !!data.isExtendNetworkOutdoorMesh;
    this.availableDevices = modelsOf(data.availableDevices, (device) => new DiscoveredDevice(device));
    this.availableDeviceStacks = modelsOf(data.availableDeviceStacks, (stack) => new AvailableDeviceStack(stack));
    // The order of the steps matters. Empty entries go first, since taking fields out of null
    // would throw. Entries without a device then become an empty list, which flatMap removes, and
    // at last the devices without a reason to show are dropped.
    this.ignoredDevices = (data.ignoredDevices ?? [])
      .filter(isTruthy)
      .flatMap(({ availableDevice, ignoredReason }) =>
        availableDevice ? new IgnoredDevice(availableDevice, ignoredReason) : [],
      )
      .filter((device) => device.hasReasonToShow());
  }

  prepareData(): object {
    return {
      kind: 'extendNetwork',
      extendNetworkEnabled: this.extendNetworkEnabled,
      isExtendNetworkOutdoorMesh: this.isExtendNetworkOutdoor,
    };
  }

  /** The device with the best connection comes first. */
  getSortedNetworkDeviceList(isOutdoorOverTheAirIncluded = true): DiscoveredDevice[] {
    // The filter makes a new array, so sorting in place leaves availableDevices alone. Only a
    // device that is both outdoor and linked wirelessly can be left out. Signals of 31 and 24 give
    // 24 - 31 = -7, so 31 comes first; a difference of 0 leaves the decision to deviceCompare().
    return this.availableDevices
      .filter(
        ({ model, linkType }) => isOutdoorOverTheAirIncluded || !model.isOutdoor || linkType !== LinkType.WIRELESS,
      )
      .sort((one, other) => other.snrDB - one.snrDB || one.deviceCompare(other));
  }

  /** Sorted by the serial numbers of the conductors. */
  getSortedNetworkDeviceStackList(): AvailableDeviceStack[] {
    // Unlike sort(), toSorted() returns a copy and keeps the field as it is.
    return this.availableDeviceStacks.toSorted((one, other) => one.serialNumber.localeCompare(other.serialNumber));
  }
}

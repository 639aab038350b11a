/*
 * Describes one port from the view of a wired network: how the port carries it and what is
 * connected there. The constructor turns API ids into enum members and the device model, and
 * `prepareData` turns the object back into the same shape of data. Just the tagging can be changed
 * in between.
 */
import { type ApiDeviceModel, type ApiPortTagging } from '@common/vocabulary/api-enums';
import { DeviceModel } from '@common/devices/device-model';
import { EthernetPortTagging } from './ethernet-port-tagging';

export interface WiredNetworkPortMappingData {
  portNumber: number;
  mapping?: ApiPortTagging;
  directlyConnectedDeviceId?: string;
  directlyConnectedDeviceMacAddress?: string;
  directlyConnectedDeviceModel?: ApiDeviceModel;
  isUplink: boolean;
  isVoiceClientConnected: boolean;
  memberOfTrunkNumber?: number;
}

/** How one port carries a wired network. */
export class WiredNetworkPortMapping {
  readonly portNumber: number;
  /**
   * Not read-only, unlike the other fields, as this is the part that can be edited. It may be
   * undefined if the tagging isn't known.
   */
  mapping?: EthernetPortTagging;
  readonly directlyConnectedDeviceId?: string;
  readonly directlyConnectedDeviceMac?: string;
  readonly directlyConnectedDeviceModel: DeviceModel | null;
  /**
   * The id as it came in the data. `prepareData` sends this one back, so the result doesn't depend
   * on what the lookup of the model returned.
   */
  private readonly directlyConnectedDeviceModelId?: ApiDeviceModel;
  readonly isUplink: boolean;
  readonly isVoiceClientConnected: boolean;
  readonly memberOfTrunkNumber?: number;

  constructor(data: WiredNetworkPortMappingData) {
    this.portNumber = data.portNumber;
    this.mapping = EthernetPortTagging.fromStoredApiId(data.mapping);
    this.directlyConnectedDeviceId = data.directlyConnectedDeviceId;
    this.directlyConnectedDeviceMac = data.directlyConnectedDeviceMacAddress;
    // Null stands for data that names no model, so the lookup is skipped.
    this.directlyConnectedDeviceModel = data.directlyConnectedDeviceModel
      ? DeviceModel.fromApiId(data.directlyConnectedDeviceModel)
      : null;
    this.directlyConnectedDeviceModelId = data.directlyConnectedDeviceModel;
    this.isUplink = data.isUplink;
    this.isVoiceClientConnected = data.isVoiceClientConnected;
    this.memberOfTrunkNumber = data.memberOfTrunkNumber;
  }

  /**
   * Undefined fields stay undefined here, and `JSON.stringify` drops them. The MAC address goes
   * back under its longer name from the data.
   */
  prepareData(): WiredNetworkPortMappingData {
    return {
      portNumber: this.portNumber,
      mapping: this.mapping?.getApiId(),
      directlyConnectedDeviceId: this.directlyConnectedDeviceId,
      directlyConnectedDeviceMacAddress: this.directlyConnectedDeviceMac,
      directlyConnectedDeviceModel: this.directlyConnectedDeviceModelId,
      isUplink: this.isUplink,
      isVoiceClientConnected: this.isVoiceClientConnected,
      memberOfTrunkNumber: this.memberOfTrunkNumber,
    };
  }
}

import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface BleTroubleshootingStateItem extends MemberItem {
  /** The lower byte of the beacon's minor value that reports the state. */
  readonly bleMinorValueLowerByte?: number;
}

/**
 * The state that a device reports by Bluetooth before it is set up. The ids are also those of the help sections about
 * it.
 */
export class BleTroubleshootingState extends BaseEnum<BleTroubleshootingStateItem> {
  static readonly members: BleTroubleshootingState[] = [];
  static readonly CONNECTED_TO_CLOUD = this.addMember({ id: 'connectedToCloud', bleMinorValueLowerByte: 0 });
  static readonly BOOTING = this.addMember({ id: 'booting', bleMinorValueLowerByte: 1 });
  static readonly NO_IP_ADDRESS = this.addMember({ id: 'noIpAddress', bleMinorValueLowerByte: 2 });
  static readonly NO_CLOUD_CONNECTIVITY = this.addMember({ id: 'noCloudConnectivity', bleMinorValueLowerByte: 3 });
  static readonly NOT_PROPERLY_CONNECTED_TO_LOCAL_NETWORK = this.addMember({
    id: 'notProperlyConnectedToLocalNetwork',
  });

  private static readonly BLE_ONBOARDED = 0x8000;
  private static readonly BLE_MESH = 0x4000;

  static isOnboarded(minor: number): boolean {
    return (minor & this.BLE_ONBOARDED) !== 0;
  }

  static isMeshPoint(minor: number): boolean {
    return (minor & this.BLE_MESH) !== 0;
  }

  /**
   * For a value without a member: a mesh point that belongs to no site has lost its connection, and everything else is
   * connected.
   */
  static fromBleMinorValue(minor: number): BleTroubleshootingState {
    const reported = this.members.find((state) => state.memberItem.bleMinorValueLowerByte === (minor & 0xff));
    const isLost = this.isMeshPoint(minor) && !this.isOnboarded(minor);
    return reported ?? (isLost ? this.NOT_PROPERLY_CONNECTED_TO_LOCAL_NETWORK : this.CONNECTED_TO_CLOUD);
  }
}

import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface NasIpOriginModeItem extends MemberItem {
  readonly value: boolean;
}

/** The address from which the devices of a site send their RADIUS requests. The settings store it as a flag. */
export class NasIpOriginMode extends BaseEnum<NasIpOriginModeItem> {
  static readonly members: NasIpOriginMode[] = [];
  static readonly DEVICE_IP = this.addMember({
    id: 'deviceIp',
    value: false,
    str: 'nas-ip-origin-mode-enum.DEVICE_IP.str',
    description: 'nas-ip-origin-mode-enum.DEVICE_IP.description',
  });
  static readonly SINGLE_IP = this.addMember({
    id: 'singleIp',
    value: true,
    str: 'nas-ip-origin-mode-enum.SINGLE_IP.str',
    description: 'nas-ip-origin-mode-enum.SINGLE_IP.description',
  });

  static getIdFromValue(useNasIpAddress: boolean | undefined): string | undefined {
    return (useNasIpAddress ? this.SINGLE_IP : this.DEVICE_IP).getId();
  }
}

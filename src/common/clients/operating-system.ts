import { type ApiOperatingSystem } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Operating system that was detected on a client. */
export class OperatingSystem extends BaseEnum<MemberItem<ApiOperatingSystem>> {
  static readonly members: OperatingSystem[] = [];
  static readonly WIN_95 = this.addMember({
    apiId: 'Win 95',
    str: 'operating-system-enum.WIN_95.str',
    icon: 'kob-os-windows7',
  });
  static readonly WIN_98 = this.addMember({
    apiId: 'Win 98',
    str: 'operating-system-enum.WIN_98.str',
    icon: 'kob-os-windows7',
  });
  static readonly WIN_2000 = this.addMember({
    apiId: 'Win 2000',
    str: 'operating-system-enum.WIN_2000.str',
    icon: 'kob-os-windows7',
  });
  static readonly WIN_7 = this.addMember({
    apiId: 'Win 7',
    str: 'operating-system-enum.WIN_7.str',
    icon: 'kob-os-windows7',
  });
  static readonly WIN_VISTA = this.addMember({
    apiId: 'Win Vista',
    str: 'operating-system-enum.WIN_VISTA.str',
    icon: 'kob-os-windows7',
  });
  static readonly WIN_XP = this.addMember({
    apiId: 'Win XP',
    str: 'operating-system-enum.WIN_XP.str',
    icon: 'kob-os-windows7',
  });
  static readonly WIN_ME = this.addMember({
    apiId: 'Win ME',
    str: 'operating-system-enum.WIN_ME.str',
    icon: 'kob-os-windows7',
  });
  static readonly WIN_CE = this.addMember({
    apiId: 'Win CE',
    str: 'operating-system-enum.WIN_CE.str',
    icon: 'kob-os-windows7',
  });
  static readonly WIN_NT = this.addMember({
    apiId: 'Win NT',
    str: 'operating-system-enum.WIN_NT.str',
    icon: 'kob-os-windows7',
  });
  static readonly WIN_PHONE_7 = this.addMember({
    apiId: 'Windows Phone 7',
    str: 'operating-system-enum.WIN_PHONE_7.str',
    icon: 'kob-os-windows7',
  });
  static readonly WIN_MOBILE = this.addMember({
    apiId: 'Windows Mobile',
    str: 'operating-system-enum.WIN_MOBILE.str',
    icon: 'kob-os-windows7',
  });
  static readonly WIN_10 = this.addMember({
    apiId: 'Win 10',
    str: 'operating-system-enum.WIN_10.str',
    icon: 'kob-os-windows8',
  });
  static readonly WIN_8 = this.addMember({
    apiId: 'Win 8',
    str: 'operating-system-enum.WIN_8.str',
    icon: 'kob-os-windows8',
  });
  static readonly WINDOWS = this.addMember({
    apiId: 'Windows',
    str: 'operating-system-enum.WINDOWS.str',
    icon: 'kob-os-windows8',
  });
  static readonly WIN_PHONE = this.addMember({
    apiId: 'Windows Phone',
    str: 'operating-system-enum.WIN_PHONE.str',
    icon: 'kob-os-windows8',
  });
  static readonly WIN_SERVER = this.addMember({
    apiId: 'Win Server',
    str: 'operating-system-enum.WIN_SERVER.str',
    icon: 'kob-os-windows8',
  });
  static readonly ANDROID = this.addMember({
    apiId: 'Android',
    str: 'operating-system-enum.ANDROID.str',
    icon: 'kob-os-android',
  });
  static readonly APPLE = this.addMember({
    apiId: 'Apple',
    str: 'operating-system-enum.APPLE.str',
    icon: 'kob-os-apple',
  });
  static readonly APPLE_TV = this.addMember({
    apiId: 'AppleTV',
    str: 'operating-system-enum.APPLE_TV.str',
    icon: 'kob-os-apple',
  });
  static readonly IPAD = this.addMember({ apiId: 'iPad', str: 'operating-system-enum.IPAD.str', icon: 'kob-os-apple' });
  static readonly IPHONE = this.addMember({
    apiId: 'iPhone',
    str: 'operating-system-enum.IPHONE.str',
    icon: 'kob-os-apple',
  });
  static readonly IPOD = this.addMember({ apiId: 'iPod', str: 'operating-system-enum.IPOD.str', icon: 'kob-os-apple' });
  static readonly OS_X = this.addMember({ apiId: 'OS X', str: 'operating-system-enum.OS_X.str', icon: 'kob-os-apple' });
  static readonly LINUX = this.addMember({
    apiId: 'Linux',
    str: 'operating-system-enum.LINUX.str',
    icon: 'kob-os-linux',
  });
  static readonly BLACKBERRY = this.addMember({
    apiId: 'BlackBerry',
    str: 'operating-system-enum.BLACKBERRY.str',
    icon: 'kob-os-blackberry',
  });
  static readonly CHROME_OS = this.addMember({
    apiId: 'Chrome OS',
    str: 'operating-system-enum.CHROME_OS.str',
    icon: 'kob-os-chrome',
  });
  static readonly KINDLE = this.addMember({
    apiId: 'Kindle',
    str: 'operating-system-enum.KINDLE.str',
    icon: 'kob-os-other',
  });
  static readonly NINTENDO_3DS = this.addMember({
    apiId: 'Nintendo 3DS',
    str: 'operating-system-enum.NINTENDO_3DS.str',
    icon: 'kob-os-other',
  });
  static readonly NINTENDO_WII = this.addMember({
    apiId: 'Nintendo Wii',
    str: 'operating-system-enum.NINTENDO_WII.str',
    icon: 'kob-os-other',
  });
  static readonly NOOK = this.addMember({ apiId: 'Nook', str: 'operating-system-enum.NOOK.str', icon: 'kob-os-other' });
  static readonly PS_VITA = this.addMember({
    apiId: 'PS Vita',
    str: 'operating-system-enum.PS_VITA.str',
    icon: 'kob-os-playstation',
  });
  static readonly PS3 = this.addMember({
    apiId: 'PS3',
    str: 'operating-system-enum.PS3.str',
    icon: 'kob-os-playstation',
  });
  static readonly PSP = this.addMember({
    apiId: 'PSP',
    str: 'operating-system-enum.PSP.str',
    icon: 'kob-os-playstation',
  });
  static readonly RIM_TABLET = this.addMember({
    apiId: 'RIM Tablet',
    str: 'operating-system-enum.RIM_TABLET.str',
    icon: 'kob-os-other',
  });
  static readonly ROKU = this.addMember({ apiId: 'Roku', str: 'operating-system-enum.ROKU.str', icon: 'kob-os-other' });
  static readonly SYMBIAN = this.addMember({
    apiId: 'Symbian',
    str: 'operating-system-enum.SYMBIAN.str',
    icon: 'kob-os-other',
  });
  static readonly XBOX = this.addMember({ apiId: 'Xbox', str: 'operating-system-enum.XBOX.str', icon: 'kob-os-xbox' });
  static readonly WEBOS = this.addMember({
    apiId: 'webOS',
    str: 'operating-system-enum.WEBOS.str',
    icon: 'kob-os-other',
  });
  static readonly UNKNOWN = this.addMember({
    apiId: 'unknown',
    str: 'operating-system-enum.UNKNOWN.str',
    icon: 'kob-os-other',
  });
  static readonly fallback = this.UNKNOWN;
}

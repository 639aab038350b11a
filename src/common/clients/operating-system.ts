/*
 * Lists the operating systems that the API can report for a client, each with a text key and an
 * icon. A small helper builds the entries, and the class registers them one by one as its static
 * fields are set. Several systems share an icon, so an icon alone does not identify a system.
 */
import { type ApiOperatingSystem } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/**
 * `item('WIN_7', 'Win 7', 'windows7')` gives the text key `operating-system-enum.WIN_7.str` and
 * the icon `kob-os-windows7`. It has to stand above the class, whose static fields call it while
 * the class is being defined.
 */
const item = (name: string, apiId: ApiOperatingSystem, icon: string): MemberItem<ApiOperatingSystem> => ({
  apiId,
  str: `operating-system-enum.${name}.str`,
  icon: `kob-os-${icon}`,
});

/** Operating system that was detected on a client. */
export class OperatingSystem extends BaseEnum<MemberItem<ApiOperatingSystem>> {
  /**
   * Has to stay above the members, since static fields are set in the order they are written.
   */
  static readonly members: OperatingSystem[] = [];
  /**
   * The second argument is the id as the API spells it, and its type rejects an id the API does
   * not have. The first argument must match the key in the translations.
   */
  static readonly WIN_95 = this.addMember(item('WIN_95', 'Win 95', 'windows7'));
  static readonly WIN_98 = this.addMember(item('WIN_98', 'Win 98', 'windows7'));
  static readonly WIN_2000 = this.addMember(item('WIN_2000', 'Win 2000', 'windows7'));
  static readonly WIN_7 = this.addMember(item('WIN_7', 'Win 7', 'windows7'));
  static readonly WIN_VISTA = this.addMember(item('WIN_VISTA', 'Win Vista', 'windows7'));
  static readonly WIN_XP = this.addMember(item('WIN_XP', 'Win XP', 'windows7'));
  static readonly WIN_ME = this.addMember(item('WIN_ME', 'Win ME', 'windows7'));
  static readonly WIN_CE = this.addMember(item('WIN_CE', 'Win CE', 'windows7'));
  static readonly WIN_NT = this.addMember(item('WIN_NT', 'Win NT', 'windows7'));
  /**
   * Has the older icon, unlike WIN_PHONE below.
   */
  static readonly WIN_PHONE_7 = this.addMember(item('WIN_PHONE_7', 'Windows Phone 7', 'windows7'));
  static readonly WIN_MOBILE = this.addMember(item('WIN_MOBILE', 'Windows Mobile', 'windows7'));
  /**
   * Windows 10 shares the icon of Windows 8, as do the plain `Windows` and the server.
   */
  static readonly WIN_10 = this.addMember(item('WIN_10', 'Win 10', 'windows8'));
  static readonly WIN_8 = this.addMember(item('WIN_8', 'Win 8', 'windows8'));
  static readonly WINDOWS = this.addMember(item('WINDOWS', 'Windows', 'windows8'));
  static readonly WIN_PHONE = this.addMember(item('WIN_PHONE', 'Windows Phone', 'windows8'));
  static readonly WIN_SERVER = this.addMember(item('WIN_SERVER', 'Win Server', 'windows8'));
  static readonly ANDROID = this.addMember(item('ANDROID', 'Android', 'android'));
  static readonly APPLE = this.addMember(item('APPLE', 'Apple', 'apple'));
  /**
   * The API writes this id without a space.
   */
  static readonly APPLE_TV = this.addMember(item('APPLE_TV', 'AppleTV', 'apple'));
  static readonly IPAD = this.addMember(item('IPAD', 'iPad', 'apple'));
  static readonly IPHONE = this.addMember(item('IPHONE', 'iPhone', 'apple'));
  static readonly IPOD = this.addMember(item('IPOD', 'iPod', 'apple'));
  static readonly OS_X = this.addMember(item('OS_X', 'OS X', 'apple'));
  static readonly LINUX = this.addMember(item('LINUX', 'Linux', 'linux'));
  static readonly BLACKBERRY = this.addMember(item('BLACKBERRY', 'BlackBerry', 'blackberry'));
  static readonly CHROME_OS = this.addMember(item('CHROME_OS', 'Chrome OS', 'chrome'));
  /**
   * From here on, systems without an icon of their own take `other`.
   */
  static readonly KINDLE = this.addMember(item('KINDLE', 'Kindle', 'other'));
  static readonly NINTENDO_3DS = this.addMember(item('NINTENDO_3DS', 'Nintendo 3DS', 'other'));
  static readonly NINTENDO_WII = this.addMember(item('NINTENDO_WII', 'Nintendo Wii', 'other'));
  static readonly NOOK = this.addMember(item('NOOK', 'Nook', 'other'));
  static readonly PS_VITA = this.addMember(item('PS_VITA', 'PS Vita', 'playstation'));
  static readonly PS3 = this.addMember(item('PS3', 'PS3', 'playstation'));
  static readonly PSP = this.addMember(item('PSP', 'PSP', 'playstation'));
  static readonly RIM_TABLET = this.addMember(item('RIM_TABLET', 'RIM Tablet', 'other'));
  static readonly ROKU = this.addMember(item('ROKU', 'Roku', 'other'));
  static readonly SYMBIAN = this.addMember(item('SYMBIAN', 'Symbian', 'other'));
  static readonly XBOX = this.addMember(item('XBOX', 'Xbox', 'xbox'));
  static readonly WEBOS = this.addMember(item('WEBOS', 'webOS', 'other'));
  static readonly UNKNOWN = this.addMember(item('UNKNOWN', 'unknown', 'other'));
  /**
   * Must come after UNKNOWN, which would still be undefined further up. Client relies on a
   * fallback, as its `os` getter adds none and promises a system for every client.
   */
  static readonly fallback = this.UNKNOWN;
}

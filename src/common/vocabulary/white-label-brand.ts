/*
 * Holds the app store addresses of each brand, so that code can get the link that fits the brand
 * of the running build.
 */
import { BaseEnum, type MemberItem } from './base-enum';

interface WhiteLabelBrandItem extends MemberItem {
  readonly appStoreAndroidUrl: string;
  readonly appStoreIosUrl: string;
}

/** The brands under which the app is published, known by the `whiteLabellingName` of the build. */
export class WhiteLabelBrand extends BaseEnum<WhiteLabelBrandItem> {
  static readonly members: WhiteLabelBrand[] = [];
  /**
   * The `id` is spelled like the `whiteLabellingName` in the build environment, capital included;
   * a new brand needs the same name in both places.
   */
  static readonly TOVANEL = this.addMember({
    id: 'Tovanel',
    appStoreAndroidUrl: 'market://details?id=com.tovanel.app',
    appStoreIosUrl: 'https://apps.apple.com/us/app/tovanel/id0000000001',
  });
  static readonly VANTOR = this.addMember({
    id: 'Vantor',
    appStoreAndroidUrl: 'market://details?id=com.vantor.app',
    appStoreIosUrl: 'https://apps.apple.com/us/app/vantor/id0000000002',
  });

  getAppStoreAndroidUrl(): string {
    return this.memberItem.appStoreAndroidUrl;
  }

  getAppStoreIosUrl(): string {
    return this.memberItem.appStoreIosUrl;
  }
}

import { type ApiSocialLogin } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

interface SocialLoginItem extends MemberItem<ApiSocialLogin> {
  readonly img: string;
  readonly isAsian?: boolean;
}

/** The accounts with which guests can sign in at an external portal. */
export class SocialLogin extends BaseEnum<SocialLoginItem> {
  static readonly members: SocialLogin[] = [];
  static readonly FACEBOOK = this.addMember({
    apiId: 'facebook',
    str: 'social-login-enum.FACEBOOK.str',
    img: './assets/img/social-login/facebook/f_logo_RGB-Blue_58.png',
  });
  static readonly TWITTER = this.addMember({
    apiId: 'twitter',
    str: 'social-login-enum.TWITTER.str',
    img: './assets/img/social-login/twitter/Twitter_Social_Icon_Rounded_Square_Color.png',
  });
  static readonly LINKED_IN = this.addMember({
    apiId: 'linkedin',
    str: 'social-login-enum.LINKED_IN.str',
    img: './assets/img/social-login/linkedin/LI-In-Bug.png',
  });
  static readonly WEIBO = this.addMember({
    apiId: 'weibo',
    str: 'social-login-enum.WEIBO.str',
    img: './assets/img/social-login/weibo/Sina_Weibo.svg.png',
    isAsian: true,
  });
  static readonly WECHAT = this.addMember({
    apiId: 'wechat',
    str: 'social-login-enum.WECHAT.str',
    img: './assets/img/social-login/wechat/wechat-xs.png',
    isAsian: true,
  });
  static readonly INSTAGRAM = this.addMember({
    apiId: 'instagram',
    str: 'social-login-enum.INSTAGRAM.str',
    img: './assets/img/social-login/instagram/instagram-color.png',
  });

  /** Without Instagram, which can't be chosen any more. Portals that have it keep it. */
  static getAvailableSocialLogins(showAsian: boolean): SocialLogin[] {
    return this.members.filter((login) => login !== this.INSTAGRAM && (showAsian || !login.isAsian()));
  }

  getImg(): string {
    return this.memberItem.img;
  }

  isAsian(): boolean {
    return !!this.memberItem.isAsian;
  }
}

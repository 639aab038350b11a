/*
 * Lists the application categories as enum-like objects, each made once by `addMember` from an
 * item with its id, text keys, icons, colours and rank. Other code takes the static constants or
 * looks a member up by its API value, then compares members by identity, as
 * `ApplicationUsageContainer.getApplication` does. What is not specific to categories, such as
 * ids, texts and comparison, comes from `BaseEnum`; only the colour is added here. Static fields
 * are initialised from top to bottom while the class is being defined, so the order of
 * declarations matters.
 */
import { type ApiApplicationCategory } from '@common/vocabulary/api-enums';
import { BaseEnum, type RankedItem } from '@common/vocabulary/base-enum';

/**
 * Adds the colour value to the ranked item, so the compiler refuses a category declared without
 * one.
 */
interface ApplicationCategoryItem extends RankedItem<ApiApplicationCategory> {
  readonly color: string;
}

export class ApplicationCategory extends BaseEnum<ApplicationCategoryItem> {
  /**
   * Has to stand above the first `addMember` call, since static fields are initialised in the
   * order of the text. The class declares its own array, as `ApplicationStatus` does, so the two
   * enums don't share one.
   */
  static readonly members: ApplicationCategory[] = [];
  /**
   * The pattern for the members below: `apiId` is the value exchanged with the API, `str` and
   * `description` are text keys built from the constant's name, `colorClass` is a style name and
   * `color` a literal value. `sortRank` rises from 0 to 20 in the alphabetical order of the
   * constants' names, so a category inserted in between needs a rank there and moves the later
   * ones up by one.
   */
  static readonly ADULT_CONTENT = this.addMember({
    apiId: 'adult-content',
    str: 'application-category-enum.ADULT_CONTENT.str',
    description: 'application-category-enum.ADULT_CONTENT.description',
    icon: 'kob-adult',
    svgIcon: 'controls_halt',
    colorClass: 'applications-adult-content',
    color: '#c40e3d',
    sortRank: 0,
  });
  static readonly BUSINESS_AND_ECONOMY = this.addMember({
    apiId: 'business-and-economy',
    str: 'application-category-enum.BUSINESS_AND_ECONOMY.str',
    description: 'application-category-enum.BUSINESS_AND_ECONOMY.description',
    icon: 'kob-economy',
    svgIcon: 'business_money',
    colorClass: 'applications-business-and-economy',
    color: '#6396be',
    sortRank: 1,
  });
  static readonly EDUCATION = this.addMember({
    apiId: 'education',
    str: 'application-category-enum.EDUCATION.str',
    description: 'application-category-enum.EDUCATION.description',
    icon: 'kob-education',
    svgIcon: 'core_edit',
    colorClass: 'applications-education',
    color: '#868a79',
    sortRank: 2,
  });
  static readonly EXPLICIT_CONTENT = this.addMember({
    apiId: 'explicit-content',
    str: 'application-category-enum.EXPLICIT_CONTENT.str',
    description: 'application-category-enum.EXPLICIT_CONTENT.description',
    icon: 'kob-explicit',
    svgIcon: 'status_circle_alert',
    colorClass: 'applications-explicit-content',
    color: '#4e2c3d',
    sortRank: 3,
  });
  /**
   * Without an `id` of its own, a member answers with its `apiId`: `GAMING.id` is 'gaming', which
   * is what `updateNetworksApplicationBlockStatus` sends.
   */
  static readonly GAMING = this.addMember({
    apiId: 'gaming',
    str: 'application-category-enum.GAMING.str',
    description: 'application-category-enum.GAMING.description',
    icon: 'kob-gaming',
    svgIcon: 'technology_gamepad',
    colorClass: 'applications-gaming',
    color: '#009245',
    sortRank: 4,
  });
  static readonly GOVERNMENT_AND_POLITICS = this.addMember({
    apiId: 'government-and-politics',
    str: 'application-category-enum.GOVERNMENT_AND_POLITICS.str',
    description: 'application-category-enum.GOVERNMENT_AND_POLITICS.description',
    icon: 'kob-gov',
    svgIcon: 'location_organization',
    colorClass: 'applications-government-and-politics',
    color: '#13529e',
    sortRank: 5,
  });
  static readonly INSTANT_MESSAGING_AND_EMAIL = this.addMember({
    apiId: 'instant-messaging-and-email',
    str: 'application-category-enum.INSTANT_MESSAGING_AND_EMAIL.str',
    description: 'application-category-enum.INSTANT_MESSAGING_AND_EMAIL.description',
    icon: 'kob-imemail',
    svgIcon: 'navigation_chat_option',
    colorClass: 'applications-instant-messaging-and-email',
    color: '#71628f',
    sortRank: 6,
  });
  static readonly KIDS_AND_FAMILY = this.addMember({
    apiId: 'kids-and-family',
    str: 'application-category-enum.KIDS_AND_FAMILY.str',
    description: 'application-category-enum.KIDS_AND_FAMILY.description',
    icon: 'kob-family',
    svgIcon: 'misc_gremlin',
    colorClass: 'applications-kids-and-family',
    color: '#009c9e',
    sortRank: 7,
  });
  static readonly LIFESTYLE = this.addMember({
    apiId: 'lifestyle',
    str: 'application-category-enum.LIFESTYLE.str',
    description: 'application-category-enum.LIFESTYLE.description',
    icon: 'kob-lifestyle',
    svgIcon: 'controls_deploy',
    colorClass: 'applications-lifestyle',
    color: '#ed156e',
    sortRank: 8,
  });
  static readonly MALICIOUS_AND_RISK = this.addMember({
    apiId: 'malicious-and-risk',
    str: 'application-category-enum.MALICIOUS_AND_RISK.str',
    description: 'application-category-enum.MALICIOUS_AND_RISK.description',
    icon: 'kob-ninja',
    svgIcon: 'business_threats',
    colorClass: 'applications-malicious-and-risk',
    color: '#434345',
    sortRank: 9,
  });
  static readonly NEWS_AND_MEDIA = this.addMember({
    apiId: 'news-and-media',
    str: 'application-category-enum.NEWS_AND_MEDIA.str',
    description: 'application-category-enum.NEWS_AND_MEDIA.description',
    icon: 'kob-news',
    svgIcon: 'misc_article',
    colorClass: 'applications-news-and-media',
    color: '#f7941e',
    sortRank: 10,
  });
  /**
   * Declared with `id` where the other categories have `apiId`, so this item itself ties no API
   * value to the member.
   */
  static readonly OTHER = this.addMember({
    id: 'other',
    str: 'application-category-enum.OTHER.str',
    description: 'application-category-enum.OTHER.description',
    icon: 'kob-other',
    svgIcon: 'status_unknown',
    colorClass: 'applications-other',
    color: '#8B8D8D',
    sortRank: 11,
  });
  static readonly PRODUCTIVITY = this.addMember({
    apiId: 'productivity',
    str: 'application-category-enum.PRODUCTIVITY.str',
    description: 'application-category-enum.PRODUCTIVITY.description',
    icon: 'kob-productivity',
    svgIcon: 'navigation_list',
    colorClass: 'applications-productivity',
    color: '#f15a24',
    sortRank: 12,
  });
  static readonly SHOPPING = this.addMember({
    apiId: 'shopping',
    str: 'application-category-enum.SHOPPING.str',
    description: 'application-category-enum.SHOPPING.description',
    icon: 'kob-shopping',
    svgIcon: 'misc_cart',
    colorClass: 'applications-shopping',
    color: '#7a2a90',
    sortRank: 13,
  });
  static readonly SOCIAL_NETWORK = this.addMember({
    apiId: 'social-network',
    str: 'application-category-enum.SOCIAL_NETWORK.str',
    description: 'application-category-enum.SOCIAL_NETWORK.description',
    icon: 'kob-socialnetwork',
    svgIcon: 'chart_inherit',
    colorClass: 'applications-social-network',
    color: '#92c83e',
    sortRank: 14,
  });
  static readonly SPORTS_AND_RECREATION = this.addMember({
    apiId: 'sports-and-recreation',
    str: 'application-category-enum.SPORTS_AND_RECREATION.str',
    description: 'application-category-enum.SPORTS_AND_RECREATION.description',
    icon: 'kob-sports',
    svgIcon: 'location_bike',
    colorClass: 'applications-sports-and-recreation',
    color: '#ffcf01',
    sortRank: 15,
  });
  static readonly STREAMING = this.addMember({
    apiId: 'streaming',
    str: 'application-category-enum.STREAMING.str',
    description: 'application-category-enum.STREAMING.description',
    icon: 'kob-streaming',
    svgIcon: 'controls_circle_play',
    colorClass: 'applications-streaming',
    color: '#2e3192',
    sortRank: 16,
  });
  /**
   * `ApplicationCategoryUsage` falls back to this member when it is given no category, so such
   * traffic is still counted, under the id 'unknown'. Its `colorClass` ends in 'uncategorized'
   * instead of following the constant's name, so code that needs the style name must read the
   * field and not build it from the id.
   */
  static readonly UNKNOWN = this.addMember({
    apiId: 'unknown',
    str: 'application-category-enum.UNKNOWN.str',
    description: 'application-category-enum.UNKNOWN.description',
    icon: 'kob-unknown',
    svgIcon: 'status_unknown',
    colorClass: 'applications-uncategorized',
    color: '#006c43',
    sortRank: 17,
  });
  static readonly UTILITIES = this.addMember({
    apiId: 'utilities',
    str: 'application-category-enum.UTILITIES.str',
    description: 'application-category-enum.UTILITIES.description',
    icon: 'kob-utilities',
    svgIcon: 'navigation_tools',
    colorClass: 'applications-utilities',
    color: '#999999',
    sortRank: 18,
  });
  static readonly WEB = this.addMember({
    apiId: 'web',
    str: 'application-category-enum.WEB.str',
    description: 'application-category-enum.WEB.description',
    icon: 'kob-web',
    svgIcon: 'technology_cloud',
    colorClass: 'applications-web',
    color: '#2899d5',
    sortRank: 19,
  });
  /**
   * `hasWiredTrafficOnly` of `ApplicationUsageContainer` looks for this very member, to tell a
   * site whose only category is wired traffic from one that has other categories as well.
   */
  static readonly WIRED = this.addMember({
    apiId: 'wired',
    str: 'application-category-enum.WIRED.str',
    description: 'application-category-enum.WIRED.description',
    icon: 'kob-wire',
    svgIcon: 'technology_wired',
    colorClass: 'applications-wired',
    color: '#000000',
    sortRank: 20,
  });

  /**
   * Returns the literal colour, for instance '#009245' for `GAMING`, for places that need a value
   * and not the class name in `colorClass`.
   */
  getColor(): string {
    return this.memberItem.color;
  }
}

/*
 * Lists the kinds of service by the value the API uses, each with icons for display. SharedService
 * looks a member up by its API value when it reads a record and writes that value back.
 * SharedServiceGroup picks MULTIPLE_SERVICES itself when a client has more than one service.
 */
import { type ApiSharedServiceType } from '@common/vocabulary/api-enums';
import { BaseEnum, type MemberItem } from '@common/vocabulary/base-enum';

/** Kind of a service that clients announce on the local network. MULTIPLE_SERVICES is a group of several. */
export class SharedServiceType extends BaseEnum<MemberItem<ApiSharedServiceType>> {
  /**
   * Must stay above the members, since static fields are set in the order in which they are
   * written.
   */
  static readonly members: SharedServiceType[] = [];
  /**
   * Has an id but no apiId, because it describes a group and is not a value in a service record.
   * It has no str either, so code that shows a name has to handle this member separately.
   */
  static readonly MULTIPLE_SERVICES = this.addMember({
    id: 'multiple-services',
    icon: 'kob-shared-services-multiple',
    svgIcon: 'controls_add_circle',
  });
  static readonly AIRPLAY = this.addMember({
    apiId: 'airplay',
    str: 'shared-service-type-enum.AIRPLAY.str',
    icon: 'kob-service-streaming',
    svgIcon: 'controls_play',
  });
  static readonly AIRPRINT = this.addMember({
    apiId: 'airprint',
    str: 'shared-service-type-enum.AIRPRINT.str',
    icon: 'kob-print',
    svgIcon: 'controls_print',
  });
  /**
   * Shares both icons with SHARING and DIAL, so an icon does not identify a type.
   */
  static readonly ITUNES = this.addMember({
    apiId: 'itunes',
    str: 'shared-service-type-enum.ITUNES.str',
    icon: 'kob-sharing',
    svgIcon: 'controls_send',
  });
  static readonly REMOTE_MANAGEMENT = this.addMember({
    apiId: 'remote-management',
    str: 'shared-service-type-enum.REMOTE_MANAGEMENT.str',
    icon: 'kob-remote-mgmt',
    svgIcon: 'technology_cloud_computer',
  });
  static readonly SHARING = this.addMember({
    apiId: 'sharing',
    str: 'shared-service-type-enum.SHARING.str',
    icon: 'kob-sharing',
    svgIcon: 'controls_send',
  });
  static readonly GOOGLECAST = this.addMember({
    apiId: 'googlecast',
    str: 'shared-service-type-enum.GOOGLECAST.str',
    icon: 'kob-service-streaming',
    svgIcon: 'controls_play',
  });
  /**
   * The API values do not follow one style: this one has capitals, and the DLNA values contain a
   * space. Keep them exactly as they are, since they are what gets compared and written.
   */
  static readonly AMAZONTV = this.addMember({
    apiId: 'AmazonTv',
    str: 'shared-service-type-enum.AMAZONTV.str',
    icon: 'kob-service-streaming',
    svgIcon: 'controls_play',
  });
  static readonly DIAL = this.addMember({
    apiId: 'DIAL',
    str: 'shared-service-type-enum.DIAL.str',
    icon: 'kob-sharing',
    svgIcon: 'controls_send',
  });
  static readonly DLNA_MEDIA = this.addMember({
    apiId: 'DLNA Media',
    str: 'shared-service-type-enum.DLNA_MEDIA.str',
    icon: 'kob-service-streaming',
    svgIcon: 'controls_play',
  });
  /**
   * Looks the same as AIRPRINT through its icons; only the name and the API value differ.
   */
  static readonly DLNA_PRINT = this.addMember({
    apiId: 'DLNA Print',
    str: 'shared-service-type-enum.DLNA_PRINT.str',
    icon: 'kob-print',
    svgIcon: 'controls_print',
  });
  static readonly SONOS = this.addMember({
    apiId: 'sonos',
    str: 'shared-service-type-enum.SONOS.str',
    icon: 'kob-service-streaming',
    svgIcon: 'controls_play',
  });
  static readonly SPOTIFY = this.addMember({
    apiId: 'spotify',
    str: 'shared-service-type-enum.SPOTIFY.str',
    icon: 'kob-service-streaming',
    svgIcon: 'controls_play',
  });
  static readonly SMART_SPEAKER = this.addMember({
    apiId: 'smart-speaker',
    str: 'shared-service-type-enum.SMART_SPEAKER.str',
    icon: 'kob-speaker',
    svgIcon: 'controls_volume',
  });
}

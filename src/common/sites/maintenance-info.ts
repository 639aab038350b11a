import { type ApiSiteMaintenanceState, type ApiWeekday } from '@common/vocabulary/api-enums';
import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { DateTimeType } from '@common/vocabulary/date-time-type';
import { SiteMaintenanceState } from './site-maintenance-state';
import { moment, type Moment } from '@common/vocabulary/time';
import { Weekday } from '@common/vocabulary/weekday';

type ChangeLog = string | string[];

/** Times are in seconds since 1970. The two members that end with `DateTime` are ISO texts or milliseconds. */
export interface MaintenanceData {
  currentVersion?: string;
  lastUpdateTime?: number;
  newUpdateVersion?: string;
  changeLogByLocale?: Record<string, ChangeLog>;
  updatePostponedEarliestTime?: number;
  updateScheduleDateTime?: string | number | null;
  updateDeadline?: number;
  updateExpectedDateTime?: string | number | null;
  day?: ApiWeekday | null;
  /** A time of the site's clock, as "HH:mm". */
  startTime?: string | null;
  state?: ApiSiteMaintenanceState | null;
  updatePercentage?: number;
  totalDeviceToUpdate?: number;
  systemStartUpUpdateAvailable?: boolean;
}

/** The software of a site's devices: the current version, the new one, and when that will be installed. */
export class MaintenanceInfo {
  /** Always the same, since a site has only one such record. */
  readonly id = '';
  readonly currentVersion?: string;
  readonly lastUpdateTimeInSecondsSinceEpoch?: number;
  readonly lastUpdateTimeFormatted?: string;
  readonly newUpdateVersion?: string;
  readonly changeLogByLocale?: Record<string, ChangeLog>;
  readonly updatePostponedEarliestTimeInSecondsSinceEpoch?: number;
  /** Only if the user has chosen a time for this update. */
  readonly updateScheduleDateTime?: Moment;
  readonly updateDeadlineInSecondsSinceEpoch?: number;
  readonly plannedInstallationDate: Moment;
  readonly plannedInstallationDateSimpleFormat: string;
  readonly plannedInstallationTimeSimpleFormat: string;
  /** Such as "in 3 days {{at}} 3:00 AM (CEST)". */
  readonly plannedInstallationDateFormatted: string;
  /** Such as "on Monday at 3:00 AM (CEST)". */
  readonly plannedInstallationDateCalendarFormatted: string;
  readonly state?: SiteMaintenanceState;
  readonly updatePercentage?: number;
  readonly totalDeviceToUpdate?: number;
  readonly systemStartUpUpdateAvailable?: boolean;
  day?: Weekday;
  startTime?: Moment;

  constructor(data: MaintenanceData) {
    this.currentVersion = data.currentVersion;
    this.lastUpdateTimeInSecondsSinceEpoch = data.lastUpdateTime;
    this.lastUpdateTimeFormatted = data.lastUpdateTime
      ? moment.min(moment.unix(data.lastUpdateTime), moment()).fromNow()
      : undefined;
    this.newUpdateVersion = data.newUpdateVersion;
    this.changeLogByLocale = data.changeLogByLocale;
    this.updatePostponedEarliestTimeInSecondsSinceEpoch = data.updatePostponedEarliestTime;
    this.updateScheduleDateTime = data.updateScheduleDateTime ? moment(data.updateScheduleDateTime) : undefined;
    this.updateDeadlineInSecondsSinceEpoch = data.updateDeadline;
    this.state = data.state ? SiteMaintenanceState.fromApiId(data.state) : undefined;
    this.updatePercentage = data.updatePercentage;
    this.totalDeviceToUpdate = data.totalDeviceToUpdate;
    this.systemStartUpUpdateAvailable = data.systemStartUpUpdateAvailable;
    this.day = data.day ? Weekday.fromApiId(data.day) : Weekday.SUNDAY;
    this.startTime = DateTimeStringHelper.parseDateTimeString(data.startTime || '03:00');

    const planned = moment(data.updateExpectedDateTime ?? undefined);
    this.plannedInstallationDate = planned;
    this.plannedInstallationDateSimpleFormat = planned.format('LL');
    this.plannedInstallationTimeSimpleFormat = planned.format(`LT ${DateTimeType.getZoneDisplayFormat()}`);
    this.plannedInstallationDateFormatted = this.getPlannedInstallationDateFormatted(planned, false);
    this.plannedInstallationDateCalendarFormatted = this.getPlannedInstallationDateFormatted(planned, true);
  }

  get isUpdatePostponed(): boolean {
    return !!this.updatePostponedEarliestTimeInSecondsSinceEpoch;
  }

  isNewSoftwareAvailable(): boolean {
    return !!this.newUpdateVersion;
  }

  /**
   * `language` is the name of a text file, such as "de" or "zt". If the log is missing in that language, returns the
   * English one.
   */
  getChangeLog(language: string): ChangeLog | undefined {
    return this.changeLogByLocale?.[language] ?? this.changeLogByLocale?.['en'];
  }

  getCalendarFormatsWithZones(planned: Moment): Record<string, string> {
    return DateTimeType.getCalendarFormats(planned, DateTimeStringHelper.getLocaleLongDateNoTimeFormat());
  }

  /**
   * A text for use inside a sentence. Unless `calendarStyle` is set, the page must replace the placeholder "{{at}}".
   */
  getPlannedInstallationDateFormatted(planned: Moment, calendarStyle: boolean): string {
    const today = moment().startOf('day');
    const day = moment.calendarFormat(planned, today);
    const isSoon = ['sameDay', 'nextDay'].includes(day);
    // Counts days: on a Thursday evening, Saturday at 3:00 AM is "in 2 days", although it is only 30 hours away.
    const distance = planned.clone().startOf('day').from(today);
    let text =
      isSoon || calendarStyle
        ? planned.calendar(null, this.getCalendarFormatsWithZones(planned))
        : `${distance} {{at}} ${this.plannedInstallationTimeSimpleFormat}`;
    if (calendarStyle && ['nextWeek', 'sameElse'].includes(day) && planned.locale().startsWith('en')) {
      text = `on ${text}`;
    }
    // All languages but German write weekdays inside a sentence in lower case.
    return planned.locale().startsWith('de') ? text : text.charAt(0).toLowerCase() + text.slice(1);
  }

  prepareData(): object {
    return {
      kind: 'maintenance',
      day: this.day?.getApiId(),
      startTime: DateTimeStringHelper.getTimeDateIn24HourFormat(this.startTime),
    };
  }
}

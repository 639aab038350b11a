/*
 * Keeps the state behind the software update pages and derives their texts, counts and time ranges
 * from it. While the page is shown, two polled sources fill the `maintenance` and
 * `deviceContainer` signals, and nearly everything else is computed from these. Each maintenance
 * answer, whether polled or returned by a change, goes through `setMaintenance`, which also moves
 * `updateState` on. A new day or time shows at once through `chosenPreferences`, which covers the
 * stored values until the request has ended.
 */
import { computed, Directive, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { catchError, finalize, ignoreElements, tap, timer } from 'rxjs';
import { type DeviceContainer } from '@common/devices/device-container';
import { DeviceEntityUpdateState } from '@common/devices/device-entity-update-state';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { MaintenanceDataSource } from '@common/sites/maintenance-data-source';
import { type MaintenanceInfo } from '@common/sites/maintenance-info';
import { SiteMaintenanceState } from '@common/sites/site-maintenance-state';
import { SoftwareUpdateState } from '@common/sites/software-update-state';
import { cloneOf } from '@common/vocabulary/clone-of';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { moment, type Moment } from '@common/vocabulary/time';
import { Weekday } from '@common/vocabulary/weekday';
import { whileShown } from '@mobile/components/while-shown';
import { SITE_ID } from '@mobile/site-services/site-id';

/** The number of devices with the same state. */
interface DeviceCountDef {
  /** Undefined if the line is about all devices. */
  value?: number;
  text: string;
  /**
   * Missing in the line about all devices, which `progressBarInfo` therefore doesn't count as
   * incomplete.
   */
  filterEnum?: DeviceEntityUpdateState;
}

interface ProgressBarInfo {
  className: '' | 'good' | 'fair';
  /** A translation key. */
  label: string;
}

/**
 * The longest list of news that is shown completely. Of a longer one, the first `FIRST_NEWS` show until the user asks
 * for more.
 */
const LONGEST_WHOLE_LIST = 5;
const FIRST_NEWS = 3;

/** Everything about the software of a site: the new version, the devices that have it, and the time of the update. */
@Directive()
export abstract class SoftwareUpdateBase {
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly inventoryDataSource = inject(InventoryDataSource);
  private readonly maintenanceDataSource = inject(MaintenanceDataSource);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly site = toSignal(inject(SelectedSiteService).getSelectedObservable());
  private readonly translateService = inject(TranslateService);
  protected readonly siteId = inject(SITE_ID);

  protected readonly isAdministrator = computed(() => !!this.site()?.isUserAdministratorOnSite());
  protected readonly maintenance = signal<MaintenanceInfo | undefined>(undefined);
  /**
   * `setMaintenance` moves it from INIT to UPDATING and then to UPDATE_COMPLETE. It doesn't return
   * to INIT, so a finished update stays visible as long as this instance lives, unless another one
   * starts.
   */
  protected readonly updateState = signal(SoftwareUpdateState.INIT);
  protected readonly UpdateStateEnum = SoftwareUpdateState;
  private readonly deviceContainer = signal<DeviceContainer | undefined>(undefined);

  protected readonly title = computed(() => {
    const version = this.maintenance()?.newUpdateVersion;
    if (this.updateState() === SoftwareUpdateState.UPDATING) {
      return this.translate('software-update.new-software-being-installed');
    }
    // The new version counts only in INIT. Once an update is complete, the title says that the
    // software is up to date, whatever version is still announced.
    return version && this.updateState() === SoftwareUpdateState.INIT
      ? this.translate('software-update.new-software-available', { version })
      : this.translate('software-update.software-up-to-date');
  });
  protected readonly titleDescription = computed(() => {
    const { currentVersion: version, lastUpdateTimeFormatted: date, newUpdateVersion } = this.maintenance() ?? {};
    if (this.updateState() === SoftwareUpdateState.UPDATE_COMPLETE) {
      return this.translate('software-update.version-installed', { version });
    }
    // The date of the last update shows only if no new version is announced and both the version
    // and the date are known. Otherwise the description is empty.
    return this.updateState() === SoftwareUpdateState.INIT && !newUpdateVersion && version && date
      ? this.translate('software-update.last-version-installed-date', { version, date })
      : '';
  });

  protected readonly updateInProgressWarningMessage = computed(() =>
    this.translatePlural('software-update.upgrade-in-progress-warning', this.deviceContainer()?.deviceCount ?? 0),
  );
  /**
   * A finished update counts as 100, whatever percentage the last answer holds. In the test, that
   * answer has none.
   */
  protected readonly progressBarPercentage = computed(() =>
    this.updateState() === SoftwareUpdateState.UPDATE_COMPLETE ? 100 : (this.maintenance()?.updatePercentage ?? 0),
  );
  protected readonly progressBarInfo = computed((): ProgressBarInfo => {
    const counts = this.deviceCountDefs();
    const isUpdating = this.updateState() === SoftwareUpdateState.UPDATING;
    const isIncomplete = counts?.some(
      ({ filterEnum }) => filterEnum && filterEnum !== DeviceEntityUpdateState.UP_TO_DATE,
    );
    // The class stays empty during the update and until the devices have been read, so that the
    // bar doesn't judge the result too early.
    return {
      className: isUpdating || !counts ? '' : isIncomplete ? 'fair' : 'good',
      label: (this.maintenance()?.state ?? SiteMaintenanceState.STARTED_MAINTENANCE).getStr(),
    };
  });

  /** The lines about the devices. Undefined until they have been read. */
  protected readonly deviceCountDefs = computed(() => {
    const devices = this.deviceContainer()?.getDeviceList();
    if (!devices) {
      return undefined;
    }
    const { UP_TO_DATE, NOT_UP_TO_DATE_ONLINE, NOT_UP_TO_DATE_OFFLINE } = DeviceEntityUpdateState;
    // Also true for an empty list, so a site without devices counts as up to date.
    if (devices.every(({ updateStateEnum }) => updateStateEnum === UP_TO_DATE)) {
      return [{ text: this.translate('software-update.device-update-state-count.site-up-to-date') }];
    }
    const lines: [DeviceEntityUpdateState, string][] = [
      [UP_TO_DATE, 'updated'],
      [NOT_UP_TO_DATE_ONLINE, 'not-updated-online'],
      [NOT_UP_TO_DATE_OFFLINE, 'not-updated-offline'],
    ];
    // States without devices get no line. With two updated devices and one offline, the result is
    // two lines with the values 2 and 1.
    return lines
      .map(([filterEnum, name]): DeviceCountDef => {
        const value = devices.filter(({ updateStateEnum }) => updateStateEnum === filterEnum).length;
        return {
          value,
          text: this.translatePlural(`software-update.device-update-state-count.${name}`, value),
          filterEnum,
        };
      })
      .filter(({ value }) => value);
  });
  /**
   * The devices are shown after an update that was watched here, or on a page that has seen none
   * while no new software is available. During an update they are hidden.
   */
  protected readonly showDeviceResult = computed(
    () =>
      this.updateState() === SoftwareUpdateState.UPDATE_COMPLETE ||
      (this.updateState() === SoftwareUpdateState.INIT && !this.maintenance()?.isNewSoftwareAvailable()),
  );

  /**
   * Turns each form of the change log into a list: nothing becomes `[]`, a single entry becomes a
   * list of one, and a list stays as it is.
   */
  protected readonly localizedChangeLog = computed(() =>
    [this.maintenance()?.getChangeLog(LocaleHelper.getShortLocaleName()) ?? []].flat(),
  );
  private readonly moreWhatsNewClicked = signal(false);
  /**
   * Five entries are all shown. Of six, three are shown until the user asks for more.
   */
  protected readonly showAllWhatsNewItems = computed(
    () => this.moreWhatsNewClicked() || this.localizedChangeLog().length <= LONGEST_WHOLE_LIST,
  );
  protected readonly whatsNewItems = computed(() =>
    this.showAllWhatsNewItems() ? this.localizedChangeLog() : this.localizedChangeLog().slice(0, FIRST_NEWS),
  );

  /**
   * The range for a planned update, in full hours of the site's time zone: from the next hour to the last one before
   * the update starts by itself. Empty in the hour before that.
   */
  protected readonly updateScheduleMinDate = computed(() => {
    // Read only to make this signal depend on it. The current time is no signal, so without this
    // line the minimum would keep its first value while the hours go by.
    this.maintenance();
    return moment().add(1, 'hour').startOf('hour');
  });
  protected readonly updateScheduleMaxDate = computed(() => {
    const deadline = this.maintenance()?.updateDeadlineInSecondsSinceEpoch;
    // The second is taken off so that a deadline on the full hour leaves out that hour: 15:00
    // gives 14:00, but 15:20 gives 15:00. Without a deadline the range has no end.
    return deadline ? moment.unix(deadline).subtract(1, 'second').startOf('hour') : undefined;
  });

  /** The user's choice until the cloud has confirmed it. */
  private readonly chosenPreferences = signal<MaintenanceInfo | undefined>(undefined);
  protected readonly preferences = computed(() => this.chosenPreferences() ?? this.maintenance());
  /**
   * Administrators get all days to choose from, others only the day that is set.
   */
  protected readonly dayButtons = computed(() =>
    Weekday.members.filter((day) => this.isAdministrator() || day === this.preferences()?.day),
  );

  constructor() {
    whileShown(
      this.maintenanceDataSource.getPeriodicallyNonNull().pipe(tap((maintenance) => this.setMaintenance(maintenance))),
    );
    whileShown(
      this.inventoryDataSource.getPeriodicallyNonNull().pipe(tap((devices) => this.deviceContainer.set(devices))),
    );
  }

  protected onMoreWhatsNewItems(): void {
    this.moreWhatsNewClicked.set(true);
  }

  /**
   * Takes the time from `preferences`, which may still be unconfirmed. So a day chosen right after
   * a time doesn't undo that time.
   */
  protected onClickDay(day: Weekday): void {
    this.updateMaintenance(day, this.preferences()?.startTime);
  }

  protected onTimeChange(startTime: Moment): void {
    this.updateMaintenance(this.preferences()?.day, startTime);
  }

  protected onScheduleUpdate(date: Moment): void {
    // The answer isn't used here, so the page learns of the new plan from a later poll. The empty
    // handler keeps RxJS from reporting a failed request as an unhandled error.
    this.maintenanceDataSource.scheduleSoftwareUpdate(date).subscribe({ error: () => {} });
  }

  protected installNow(): void {
    this.maintenanceDataSource.updateSoftwareNow().subscribe({
      // The answer is taken over at once, so the page can switch to the progress of the update
      // without waiting for the next poll.
      next: (maintenance) => {
        this.setMaintenance(maintenance);
        this.capabilitiesService.forceRefresh();
      },
      error: () => {},
    });
  }

  /** If the update ends while the page is open, the page shows the result. */
  private setMaintenance(maintenance: MaintenanceInfo): void {
    this.maintenance.set(maintenance);
    if (maintenance.state !== SiteMaintenanceState.NOT_IN_MAINTENANCE) {
      this.updateState.set(SoftwareUpdateState.UPDATING);
    } else if (this.updateState() === SoftwareUpdateState.UPDATING) {
      this.updateState.set(SoftwareUpdateState.UPDATE_COMPLETE);
      // These devices were read before the update ended. Without them, the lines are undefined and
      // the bar has no colour until the refreshed list arrives, so old states aren't shown as the
      // result.
      this.deviceContainer.set(undefined);
      this.inventoryDataSource.forceRefresh();
    }
  }

  private updateMaintenance(day?: Weekday, startTime?: Moment): void {
    const latest = this.preferences();
    if (!latest) {
      return;
    }
    // Changes a copy, because `latest` can be the very object in `maintenance`. The new object
    // also identifies this request when it ends.
    const preferences = Object.assign(cloneOf(latest), { day, startTime });
    this.chosenPreferences.set(preferences);
    // The order matters. On success, the answer is stored before `finalize` drops the choice, so
    // the old day doesn't flash up in between. On failure, the choice stays for the delay, then a
    // refresh is requested and the choice is dropped. If the user has chosen again meanwhile,
    // `chosenPreferences` holds another object, and the end of this request leaves it alone.
    this.maintenanceDataSource
      .update(preferences, { siteId: this.siteId, inBackground: true })
      .pipe(
        tap((answer) => this.setMaintenance(answer)),
        catchError(() =>
          timer(AbstractNotificationDisplay.DATA_REFRESH_DELAY).pipe(
            tap(() => this.maintenanceDataSource.forceRefresh(false)),
          ),
        ),
        ignoreElements(),
        finalize(() => this.chosenPreferences.update((latest) => (latest === preferences ? undefined : latest))),
      )
      .subscribe();
  }

  private translatePlural(key: string, count: number): string {
    // Only a count of 1 takes the singular key; 0 and 2 both take `other`. The count itself isn't
    // passed on to the text.
    return this.translate(`${key}.${count === 1 ? '=1' : 'other'}`);
  }

  private translate(key: string, values = {}): string {
    return this.replacePipe.transform(this.translateService.instant(key) as string, values);
  }
}

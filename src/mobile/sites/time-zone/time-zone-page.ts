/*
 * Shows the zone and the current time of a site and lets an administrator change the zone. A
 * picked zone covers the one read periodically from the cloud until its save succeeds, so the
 * selection changes at once. Picking a zone and leaving the page go through the same save, which
 * compares the choice with the last zone read.
 */
import { Component, computed, DestroyRef, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { tap } from 'rxjs';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { TimezoneDataSource } from '@common/sites/timezone-data-source';
import { DateTimeType } from '@common/vocabulary/date-time-type';
import { displayZone } from '@common/vocabulary/display-zone';
import { moment } from '@common/vocabulary/time';
import { TimezoneTable } from '@common/vocabulary/timezone-table';
import { type SelectItem } from '@mobile/components/forms/select-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { SITE_ID } from '@mobile/site-services/site-id';

/** The time zone of the site, and its current time. */
@Component({
  selector: 'app-time-zone',
  imports: [SharedModule],
  templateUrl: './time-zone-page.html',
})
export class TimeZonePage {
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly siteId = inject(SITE_ID);
  private readonly timezoneDataSource = inject(TimezoneDataSource);
  private readonly translateService = inject(TranslateService);

  protected readonly administrationPath = `${sitePath(this.siteId)}/administration`;
  /** From west to east. */
  protected readonly timeZoneSelectionOptions: SelectItem<string>[] = Object.entries(TimezoneTable.getTimezones())
    .sort(([, one], [, other]) => one.offset - other.offset || one.label.localeCompare(other.label))
    .map(([id, { label }]) => ({ id, value: label }));

  private readonly site = toSignal(this.selectedSiteService.getSelectedObservable());
  /**
   * Also true until the site is known, so nothing can be changed before the user's rights are
   * clear.
   */
  protected readonly isReadonly = computed(() => !this.site()?.isUserAdministratorOnSite());

  private readonly timezone = whileShown(
    this.timezoneDataSource.getPeriodicallyNonNull().pipe(tap(({ timezoneIana }) => displayZone.next(timezoneIana))),
  );
  /** The user's choice until the cloud has confirmed it. */
  private readonly pickedTimezone = signal<string | undefined>(undefined);
  protected readonly selectedTimezone = computed(() => this.pickedTimezone() ?? this.timezone()?.timezoneIana);
  /** Shown if the site has a time zone that isn't in the list. */
  protected readonly placeholder = computed(
    () => this.selectedTimezone() ?? (this.translateService.instant('time-zone.time-zone.label') as string),
  );
  protected readonly siteDateTime = computed(() => {
    const timezone = this.timezone();
    const told = moment(timezone?.currentTime);
    // The phone's clock stands in when the cloud's time can't be parsed or may be old. Just after
    // a change from Kolkata to Tokyo at 02:30 UTC, the cloud may still tell 8:00, while the clock
    // gives 11:30.
    const time = told.isValid() && !this.timezoneDataSource.mayTimeBeOld ? told : moment();
    return timezone ? time.format(`LL LT ${DateTimeType.getZoneDisplayFormat()}`) : '';
  });

  constructor() {
    // Tries again to save a choice that could not be saved.
    inject(DestroyRef).onDestroy(() => this.updateTimezone());
  }

  protected timezoneChange(timezoneIana: string): void {
    // Must come first, because the save reads the choice from this signal.
    this.pickedTimezone.set(timezoneIana);
    this.updateTimezone();
  }

  private updateTimezone(): void {
    const timezoneIana = this.pickedTimezone();
    if (!timezoneIana || timezoneIana === this.timezone()?.timezoneIana) {
      return;
    }
    this.timezoneDataSource.update({ timezoneIana }, { siteId: this.siteId, inBackground: true }).subscribe({
      next: () => {
        // An answer clears only its own choice. If the user picks Tokyo and then Dubai, the answer
        // for Tokyo leaves Dubai in place.
        if (this.pickedTimezone() === timezoneIana) {
          this.pickedTimezone.set(undefined);
        }
      },
      // The choice stays picked after a failure, so it remains selected and is sent again when the
      // page is destroyed.
      error: () => {},
    });
  }
}

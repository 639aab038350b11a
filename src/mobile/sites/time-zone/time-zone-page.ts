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

/** In milliseconds: how long the cloud may go on telling the time of the zone before. */
const LAG = 10_000;

/** The time zone of the site, and what its clocks show. */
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
  protected readonly isReadonly = computed(() => !this.site()?.isUserAdministratorOnSite());

  private readonly timezone = whileShown(
    inject(TimezoneDataSource)
      .getPeriodicallyNonNull()
      .pipe(tap(({ timezoneIana }) => displayZone.next(timezoneIana))),
  );
  /** What the user has picked and the cloud has not taken. */
  private readonly pickedTimezone = signal<string | undefined>(undefined);
  /** Until then, the cloud may tell the time of the zone before. */
  private endOfLag = 0;
  protected readonly selectedTimezone = computed(() => this.pickedTimezone() ?? this.timezone()?.timezoneIana);
  /** Stands in for a zone that the list lacks. */
  protected readonly placeholder = computed(
    () => this.selectedTimezone() ?? (this.translateService.instant('time-zone.time-zone.label') as string),
  );
  protected readonly siteDateTime = computed(() => {
    const timezone = this.timezone();
    const told = moment(timezone?.currentTime);
    const time = told.isValid() && Date.now() > this.endOfLag ? told : moment();
    return timezone ? time.format(`LL LT ${DateTimeType.getZoneDisplayFormat()}`) : '';
  });

  constructor() {
    // A choice that didn't get through gets another chance.
    inject(DestroyRef).onDestroy(() => this.updateTimezone());
  }

  protected timezoneChange(timezoneIana: string): void {
    this.pickedTimezone.set(timezoneIana);
    this.updateTimezone();
  }

  private updateTimezone(): void {
    const timezoneIana = this.pickedTimezone();
    if (!timezoneIana || timezoneIana === this.timezone()?.timezoneIana) {
      return;
    }
    const awaitCloud = () => (this.endOfLag = Date.now() + LAG);
    awaitCloud();
    this.timezoneDataSource.update({ timezoneIana }, { siteId: this.siteId, inBackground: true }).subscribe({
      next: () => {
        awaitCloud();
        if (this.pickedTimezone() === timezoneIana) {
          this.pickedTimezone.set(undefined);
        }
      },
      error: () => {},
    });
  }
}

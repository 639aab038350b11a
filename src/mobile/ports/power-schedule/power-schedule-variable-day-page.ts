/*
 * Lets the user edit the hours of the weekday named in the route, working on the week schedule
 * held by the shared EditedPowerSchedule signal. The day, the week schedule and the time range are
 * looked up in that order, once, when the page is created. On leaving, the carrying hours are
 * updated on that same week schedule object, not on one looked up again.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { type ViewWillLeave } from '@ionic/angular';
import { sitePath } from '@common/session/site-path';
import { Weekday } from '@common/vocabulary/weekday';
import {
  ScheduleDayDetailsComponent,
  type ScheduleDayTexts,
} from '@mobile/components/schedules/schedule-day-details-component';
import { type TimeRangeTexts } from '@mobile/components/schedules/schedule-time-range-component';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';
import { EditedPowerSchedule } from './edited-power-schedule';

/** The hours of one day. The changes are saved by the page of the schedule. */
@Component({
  selector: 'app-power-schedule-variable-day',
  imports: [ScheduleDayDetailsComponent, SharedModule],
  templateUrl: './power-schedule-variable-day-page.html',
})
export class PowerScheduleVariableDayPage implements ViewWillLeave {
  private readonly poeSchedule = inject(EditedPowerSchedule).poeSchedule;
  protected readonly powerSchedulePath = `${sitePath(inject(SITE_ID))}/inventory/power-schedule`;

  /**
   * Read from the snapshot, so a later change of the parameter has no effect on an existing page.
   * Without a day, dayScheduleData has no time range either.
   */
  protected readonly day = Weekday.fromId(inject(ActivatedRoute).snapshot.paramMap.get('dayId'));
  /**
   * Undefined if no schedule is loaded; the optional calls below then do nothing.
   */
  private readonly weekSchedule = this.poeSchedule()?.schedule.weekSchedule;
  protected readonly dayScheduleData = this.day && this.weekSchedule?.getTimeRangeForDay(this.day);

  protected readonly powerVariableDayTexts: ScheduleDayTexts = {
    label: 'power-schedule.variable-hours.day-details.toggle-label',
    descriptionEnabled: 'power-schedule.variable-hours.day-details.description',
  };
  protected readonly powerVariableTimeRangeTexts: TimeRangeTexts = {
    activeBetween: 'power-schedule.variable-hours.day-details.text-between',
  };

  ionViewWillLeave(): void {
    this.weekSchedule?.updateCarryingHours();
    this.poeSchedule.update((schedule) => schedule);
  }
}

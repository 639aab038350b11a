/*
 * Edits one weekday's time range inside the page's copy of the network. The day comes from the
 * URL, and the details component gets the time range object itself. On leaving, the week is
 * updated once and the base class hands the copy back, after which the schedule page makes a new
 * copy that includes these hours.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { type TimeRange } from '@common/networks/time-range';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { Weekday } from '@common/vocabulary/weekday';
import { ScheduleDayDetailsComponent } from '@mobile/components/schedules/schedule-day-details-component';
import { SharedModule } from '@mobile/components/shared-module';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';

/** Sets the hours of one weekday on which a wireless network is switched on. */
@Component({
  selector: 'app-network-schedule-variable-day',
  imports: [ScheduleDayDetailsComponent, SharedModule],
  template: `
    <ion-header id="network-schedule-variable-page-page-header">
      <app-toolbar text="network-schedule.title" [back]="networkBaseService.overviewPath + '/network-schedule'" />
    </ion-header>

    <ion-content id="network-schedule-variable-page-page-content">
      <app-schedule-day-details
        [daySchedule]="dayScheduleData"
        [selectedDay]="day"
        [readonly]="!isAdministrator"
        [texts]="texts"
        [timeRangeTextsTexts]="timeRangeTexts"
      />
    </ion-content>
  `,
})
export class NetworkScheduleVariableDayPage extends NetworkSubPageBase<WirelessNetwork> {
  protected readonly networkBaseService = inject(WirelessNetworkService);

  /**
   * Read once, so the page stays with one day for its lifetime. An id that matches no weekday
   * shows Monday instead of failing.
   */
  protected readonly day = Weekday.fromId(inject(ActivatedRoute).snapshot.params.dayId) ?? Weekday.MONDAY;
  protected readonly texts = {
    label: 'network-schedule.variable-hours.day-details.toggle-label',
    descriptionEnabled: 'network-schedule.variable-hours.day-details.description',
  };
  protected readonly timeRangeTexts = { activeBetween: 'network-schedule.variable-hours.day-details.text-between' };

  /** The fields change this object in place. */
  protected get dayScheduleData(): TimeRange {
    // Looked up in the current copy each time. The network must have a schedule, since the
    // assertion doesn't check it.
    return this.network().schedule!.weekSchedule.getTimeRangeForDay(this.day);
  }

  /**
   * The fields change the time range without telling the week, so this must run on the copy before
   * it replaces the network.
   */
  protected override beforeHandingBack(): void {
    this.network().schedule!.weekSchedule.updateCarryingHours();
  }
}

/*
 * Lets the user edit the schedule inside the page's own copy of the network, and hands that copy
 * back through the base class when the page is left. The selector's valueChange calls change with
 * an empty object: nothing is assigned, but the signal still notifies, because its equality check
 * returns false. Choosing a day opens a separate page for the hours of that day. Before the copy
 * is handed back, edits to the kinds of schedule that aren't selected are undone.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type NetworkSchedule } from '@common/networks/network-schedule';
import { ScheduleKind } from '@common/networks/schedule-kind';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { type Weekday } from '@common/vocabulary/weekday';
import { ScheduleSelectorComponent } from '@mobile/components/schedules/schedule-selector-component';
import { SharedModule } from '@mobile/components/shared-module';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { NetworkSubPageBase } from '../network-overview/network-sub-page-base';

/** Sets the days and hours on which a wireless network is switched on. */
@Component({
  selector: 'app-network-schedule',
  imports: [ScheduleSelectorComponent, SharedModule],
  template: `
    <ion-header id="network-schedule-page-header">
      <app-toolbar
        text="network-schedule.title"
        discardId="network-schedule-page-discard-button"
        [back]="networkBaseService.overviewPath"
        [discards]="!isDaysValid"
      />
    </ion-header>

    <ion-content id="network-schedule-page-content">
      <app-schedule-selector
        showToggle
        [simpleSchedule]="schedule.simpleSchedule"
        [weekSchedule]="schedule.weekSchedule"
        [texts]="texts"
        [timeRangeTexts]="timeRangeTexts"
        [readonly]="!isAdministrator"
        (valueChange)="change({})"
        (selectedDayChange)="goToDayDetails($event)"
      />
    </ion-content>
  `,
})
export class NetworkSchedulePage extends NetworkSubPageBase<WirelessNetwork> {
  protected readonly networkBaseService = inject(WirelessNetworkService);
  private readonly navController = inject(NavController);

  protected readonly texts = {
    variableDescription: 'network-schedule.variable-hours.title',
    descriptionEnabled: 'network-schedule.enabled.description',
    descriptionDisabled: 'network-schedule.disabled.description',
  };
  protected readonly timeRangeTexts = {
    activeAllDay: 'network-schedule.active-hours.text-all-day',
    activeBetween: 'network-schedule.active-hours.text-between',
  };

  /**
   * Read anew on each access, because the base class makes another copy once the day page has
   * replaced the network. A stored schedule would then belong to the old copy.
   */
  protected get schedule(): NetworkSchedule {
    return this.network().schedule!;
  }

  protected get isDaysValid(): boolean {
    return this.schedule.simpleSchedule.scheduledDays.length > 0;
  }

  /**
   * Built from overviewPath, which the service supplies, so the page needn't know which network's
   * overview it belongs to.
   */
  protected goToDayDetails(day: Weekday): void {
    const { overviewPath } = this.networkBaseService;
    void this.navController.navigateForward(
      `${overviewPath}/network-schedule/network-schedule-variable-day/${day.getId()}`,
    );
  }

  /**
   * An empty list of days matters just for the simple schedule. With the weekly one selected, zero
   * simple days don't cause the changes to be discarded.
   */
  protected override isValid(): boolean {
    return this.isDaysValid || this.schedule.activeSchedule !== ScheduleKind.SIMPLE;
  }

  /** For the kinds of schedule that aren't selected, the previous days and hours are kept. */
  protected override beforeHandingBack(): void {
    // Read before the two assignments and written back after them, so the user's selection stands
    // whatever they do to the schedule.
    const { activeSchedule } = this.schedule;
    // The service still holds the network from before this page's edits, since the base class
    // replaces it after this method.
    const before = this.networkBaseService.network.clone().schedule!;
    // If the user clears the simple days and then selects the weekly schedule, the earlier days
    // return here and the edited week stays.
    if (activeSchedule !== ScheduleKind.SIMPLE) {
      this.schedule.simpleSchedule = before.simpleSchedule;
    }
    if (activeSchedule !== ScheduleKind.WEEK) {
      this.schedule.weekSchedule = before.weekSchedule;
    }
    this.schedule.activeSchedule = activeSchedule;
  }
}

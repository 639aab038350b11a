/*
 * Turns the schedule input into a days text and a time text with the summary service, and shows
 * them side by side.
 */
import { Component, computed, inject, input } from '@angular/core';
import { type NetworkSchedule } from '@common/networks/network-schedule';
import { ScheduleSummaryService } from './schedule-summary-service';

/** The days and hours of a schedule in one line. */
@Component({
  selector: 'lib-schedule-summary',
  template: `
    <span class="schedule-summary-container">
      <span>{{ texts()[0] }}</span>&nbsp;<span>{{ texts()[1] }}</span>
    </span>
  `,
  styles: `
    .schedule-summary-container > span {
      white-space: nowrap;
    }
  `,
})
export class ScheduleSummaryComponent {
  readonly schedule = input<NetworkSchedule>();

  private readonly scheduleSummaryService = inject(ScheduleSummaryService);

  protected readonly texts = computed(() => {
    const schedule = this.schedule();
    if (!schedule) {
      return ['', ''];
    }
    // The service is shared and holds one schedule, so both texts are read right after it is set,
    // before another summary can replace them.
    this.scheduleSummaryService.initSchedule(schedule);
    return [this.scheduleSummaryService.getDaysText(), this.scheduleSummaryService.getTimeText()];
  });
}

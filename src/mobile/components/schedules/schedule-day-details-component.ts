/*
 * Edits one day of a schedule: a toggle switches the day on or off, and an editor for the hours
 * appears while it is on. Nothing is shown until there is both a weekday and a `TimeRange`.
 * `switch` writes into that range, then passes it to the form through `choose` and to the parent
 * through `dayScheduleChange`. Hours carried over appear as a warning while the day is off, and go
 * to the hours editor while it is on.
 */
import { booleanAttribute, Component, inject, input, linkedSignal, output } from '@angular/core';
import { type TimeRange } from '@common/networks/time-range';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { type Weekday } from '@common/vocabulary/weekday';
import { FormBlock } from '@mobile/components/forms/form-block';
import { ToggleBlockComponent } from '@mobile/components/forms/toggle-block-component';
import { provideValueAccessor } from '@mobile/components/forms/value-accessor-base';
import { SectionSeparatorComponent } from '@mobile/components/section-separator-component';
import { WarningRowComponent } from '@mobile/components/warning-row-component';
import { TranslatePipe } from '@ngx-translate/core';
import { ScheduleSummaryService } from './schedule-summary-service';
import { ScheduleTimeRangeComponent, type TimeRangeTexts } from './schedule-time-range-component';

/** The texts that a page passes in: translation keys or translated texts. */
export interface ScheduleDayTexts {
  /**
   * Label of the toggle, which gets an empty text when this is left out.
   */
  label?: string;
  descriptionEnabled?: string;
}

/**
 * The settings of one day in a variable schedule: whether it is active, and its hours. Changes the `TimeRange` passed
 * in.
 */
@Component({
  selector: 'app-schedule-day-details',
  imports: [
    ReplacePipe,
    ScheduleTimeRangeComponent,
    SectionSeparatorComponent,
    ToggleBlockComponent,
    TranslatePipe,
    WarningRowComponent,
  ],
  providers: [provideValueAccessor(() => ScheduleDayDetailsComponent)],
  template: `
    @if (selectedDay(); as day) {
      @if (value; as range) {
        <div class="schedule-day-container">
          <app-section-separator [text]="day.getStr()" />
          <div class="card">
            <app-toggle-block
              [label]="texts().label ?? ''"
              [descriptiveLabel]="texts().descriptionEnabled ?? ''"
              [checked]="range.enabled"
              [disabled]="readonly()"
              (toggle)="switch(range, $event)"
            />
            @if (!range.enabled && carryTimeRange(range); as hours) {
              <app-warning-row
                class="warning-carry-day"
                padding="row"
                [text]="
                  'network-schedule.variable-hours.day-details.text-carry-time-range'
                    | translate
                    | replace: { carryTimeRange: hours }
                "
              />
            }
          </div>
          @if (range.enabled) {
            <app-schedule-time-range
              [daySchedule]="range"
              [texts]="timeRangeTextsTexts()"
              [readonly]="readonly()"
              [carryOverTimeRange]="carryTimeRange(range)"
            />
          }
        </div>
      }
    }
  `,
})
export class ScheduleDayDetailsComponent extends FormBlock<TimeRange> {
  readonly daySchedule = input<TimeRange>();
  readonly selectedDay = input<Weekday>();
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly texts = input<ScheduleDayTexts>({});
  /**
   * Handed on unchanged to the editor of the hours.
   */
  readonly timeRangeTextsTexts = input<TimeRangeTexts>({});
  /**
   * Carries the object that was changed in place, not a copy, so a listener that compares
   * references sees no difference.
   */
  readonly dayScheduleChange = output<TimeRange>();

  /**
   * Starts with the range of the parent, can be overwritten locally, and starts over when the
   * parent passes another object. Changes inside the same object don't reset it.
   */
  protected override readonly innerValue = linkedSignal(() => this.daySchedule());

  private readonly scheduleSummaryService = inject(ScheduleSummaryService);

  /**
   * The template shows its warning only if this gives a text that isn't empty, so a day that is
   * off and has no carried hours shows just the toggle.
   */
  protected carryTimeRange(range: TimeRange): string | undefined {
    return this.scheduleSummaryService.getFormattedCarryTimeRange(range);
  }

  protected switch(range: TimeRange, isOn: boolean): void {
    // Set before the two calls below, so that whoever they notify already finds the new state in
    // the range.
    range.enabled = isOn;
    this.choose(range);
    this.dayScheduleChange.emit(range);
  }
}

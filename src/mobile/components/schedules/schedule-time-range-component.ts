/*
 * Edits the active hours of one day, both as a form control and through an input and output pair.
 * A change is merged into the current range, handed to the form base class and then emitted to the
 * parent. The range object stays the same throughout, so whoever passed it in sees its fields
 * change.
 */
import { booleanAttribute, Component, input, linkedSignal, output } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { type TimeRange } from '@common/networks/time-range';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { type Moment } from '@common/vocabulary/time';
import { FormBlock } from '@mobile/components/forms/form-block';
import {
  InputSegmentSelectComponent,
  type SegmentOption,
} from '@mobile/components/forms/input-segment-select-component';
import { provideValueAccessor } from '@mobile/components/forms/value-accessor-base';
import { SectionSeparatorComponent } from '@mobile/components/section-separator-component';
import { WarningRowComponent } from '@mobile/components/warning-row-component';
import { TranslatePipe } from '@ngx-translate/core';
import { TimePickerComponent } from './time-picker-component';

/** The texts above the hours: translation keys or translated texts. */
export interface TimeRangeTexts {
  activeAllDay?: string;
  activeBetween?: string;
}

/** The active hours of a day: all day, or from one time to another. Changes the `TimeRange` passed in. */
@Component({
  selector: 'app-schedule-time-range',
  imports: [
    FormsModule,
    InputSegmentSelectComponent,
    ReplacePipe,
    SectionSeparatorComponent,
    TimePickerComponent,
    TranslatePipe,
    WarningRowComponent,
  ],
  providers: [provideValueAccessor(() => ScheduleTimeRangeComponent)],
  templateUrl: './schedule-time-range-component.html',
  styleUrl: './schedule-time-range-component.scss',
})
export class ScheduleTimeRangeComponent extends FormBlock<TimeRange> {
  readonly daySchedule = input<TimeRange>();
  readonly texts = input<TimeRangeTexts>({});
  readonly readonly = input(false, { transform: booleanAttribute });
  /** The hours that continue from the day before, as a text. */
  readonly carryOverTimeRange = input<string>();
  readonly dayScheduleChange = output<TimeRange>();

  /**
   * Starts from the input and can be set locally. It takes the input's value again when the input
   * receives another object, but not when fields of the same object change.
   */
  protected override readonly innerValue = linkedSignal(() => this.daySchedule());
  /**
   * The values are those of activeAllDay: false for hours between two times, true for the whole
   * day.
   */
  protected readonly options: SegmentOption<boolean>[] = [
    { value: false, label: 'schedule-selector-component.active-hours.button-between' },
    { value: true, label: 'schedule-selector-component.active-hours.button-all-day' },
  ];

  /**
   * Takes only the fields that change, so a new endTime leaves startTime and activeAllDay as they
   * are. Without a range, nothing is changed or emitted.
   */
  protected change(changes: { activeAllDay?: boolean; startTime?: Moment; endTime?: Moment }): void {
    if (this.value) {
      const range = Object.assign(this.value, changes);
      this.choose(range);
      // Listeners get the object that was just changed, so one that needs the former hours must
      // have copied them earlier.
      this.dayScheduleChange.emit(range);
    }
  }
}

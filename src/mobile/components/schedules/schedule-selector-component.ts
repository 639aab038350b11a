/*
 * Switches a page between no schedule, one set of hours for chosen days, and hours for each day.
 * Both schedules are kept side by side, and `choose` sets their flags so that at most one is
 * enabled. Changes of the kind or of the days are written into the objects passed in and end in
 * `tell`, which refreshes the validation message and emits both schedules. Selecting a weekday
 * only reports it to the parent, and `hoursOf` gives the text for its hours.
 */
import { booleanAttribute, Component, inject, input, linkedSignal, output, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ScheduleKind } from '@common/networks/schedule-kind';
import { type SimpleSchedule } from '@common/networks/simple-schedule';
import { type TimeRange } from '@common/networks/time-range';
import { type WeekSchedule } from '@common/networks/week-schedule';
import { Weekday } from '@common/vocabulary/weekday';
import { DescriptiveParagraphComponent } from '@mobile/components/descriptive-paragraph-component';
import { CheckboxBlockComponent } from '@mobile/components/forms/checkbox-block-component';
import { InputSegmentSelectComponent } from '@mobile/components/forms/input-segment-select-component';
import { ToggleBlockComponent } from '@mobile/components/forms/toggle-block-component';
import { SectionSeparatorComponent } from '@mobile/components/section-separator-component';
import { isPageShown } from '@mobile/components/while-shown';
import { TranslatePipe } from '@ngx-translate/core';
import { DayBarComponent } from './day-bar-component';
import { ScheduleSummaryService } from './schedule-summary-service';
import { ScheduleTimeRangeComponent, type TimeRangeTexts } from './schedule-time-range-component';

/** The texts that a page passes in: translation keys or translated texts. */
export interface ScheduleTexts {
  descriptionEnabled?: string;
  descriptionDisabled?: string;
  emphasisEnabled?: string;
  emphasisDisabled?: string;
  /** Shown above the seven days of the variable schedule. */
  variableDescription?: string;
}

/**
 * The weekly schedule of a page: none, the same hours on chosen days, or different hours for each day. The hours of a
 * single day are edited on a page of their own. Changes the schedules passed in.
 */
@Component({
  selector: 'app-schedule-selector',
  imports: [
    CheckboxBlockComponent,
    DayBarComponent,
    DescriptiveParagraphComponent,
    FormsModule,
    InputSegmentSelectComponent,
    ScheduleTimeRangeComponent,
    SectionSeparatorComponent,
    ToggleBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './schedule-selector-component.html',
  styleUrl: './schedule-selector-component.scss',
})
export class ScheduleSelectorComponent {
  readonly simpleSchedule = input.required<SimpleSchedule>();
  readonly weekSchedule = input.required<WeekSchedule>();
  readonly texts = input<ScheduleTexts>({});
  readonly timeRangeTexts = input<TimeRangeTexts>({});
  readonly readonly = input(false, { transform: booleanAttribute });
  /** Whether there is a switch for "no schedule". Without it, there is always a schedule. */
  readonly showToggle = input(false, { transform: booleanAttribute });

  /**
   * Emitted together with `simpleScheduleChange` and with the same object.
   */
  readonly valueChange = output<SimpleSchedule>();
  readonly simpleScheduleChange = output<SimpleSchedule>();
  readonly weekScheduleChange = output<WeekSchedule>();
  readonly selectedDayChange = output<Weekday>();

  protected readonly ScheduleKind = ScheduleKind;
  protected readonly weekdays = Weekday.members;
  /**
   * NONE has no button here, as it is reached through `onToggle`.
   */
  protected readonly networkScheduleTypeSelectButtons = [ScheduleKind.SIMPLE, ScheduleKind.WEEK].map((kind) => ({
    value: kind,
    label: kind.getLabel(),
  }));
  /**
   * The week schedule wins if both are enabled, and NONE results if neither is. The value is
   * worked out again when other schedule objects are passed in; for changes in place, `choose`
   * sets it directly.
   */
  protected readonly selectedType = linkedSignal(() => {
    if (this.weekSchedule().enabled) {
      return ScheduleKind.WEEK;
    }
    return this.simpleSchedule().scheduleEnabled ? ScheduleKind.SIMPLE : ScheduleKind.NONE;
  });
  /**
   * A translation key, or empty if there is no error. It stays empty until the first change, even
   * if the schedule arrives without days.
   */
  protected readonly daysValidationMessage = signal('');
  selectedDay?: Weekday;

  private readonly scheduleSummaryService = inject(ScheduleSummaryService);
  private readonly isShown = isPageShown();

  protected get isScheduleEnabled(): boolean {
    return this.simpleSchedule().scheduleEnabled || this.weekSchedule().enabled;
  }

  protected onToggle(isOn: boolean): void {
    if (!isOn) {
      // Clears only the two flags. The days and hours are not touched here, so `onToggle` can go
      // by them when the schedule is switched on again.
      return this.choose(ScheduleKind.NONE);
    }
    const hasFixedDays = this.simpleSchedule().activeDays.length > 0;
    // The week schedule is chosen only if the simple one has no active days and the other has
    // some. If neither has any, the simple one opens.
    this.choose(hasFixedDays || !this.weekSchedule().isAnyDayActive() ? ScheduleKind.SIMPLE : ScheduleKind.WEEK);
  }

  protected choose(kind: ScheduleKind): void {
    this.selectedType.set(kind);
    this.simpleSchedule().scheduleEnabled = kind === ScheduleKind.SIMPLE;
    this.weekSchedule().enabled = kind === ScheduleKind.WEEK;
    this.tell();
  }

  protected onDayChange(day: Weekday, isChecked: boolean): void {
    const schedule = this.simpleSchedule();
    // Taking the day out first keeps it from appearing twice. Checking Monday in [Monday, Tuesday]
    // gives [Tuesday, Monday], so the order is that of the clicks, not of the week.
    const others = schedule.scheduledDays.filter((each) => each !== day);
    schedule.scheduledDays = isChecked ? [...others, day] : others;
    this.tell();
  }

  protected onDaySelect(day: Weekday): void {
    this.selectedDay = day;
    this.selectedDayChange.emit(day);
  }

  protected hoursOf(range: TimeRange): string {
    // Reading this signal updates the hours when the user comes back from the page of a day, which changes them in
    // place.
    this.isShown();
    return this.scheduleSummaryService.getFormattedVariableTimeRange(range);
  }

  private tell(): void {
    const schedule = this.simpleSchedule();
    // Depends on the days of the simple schedule alone, whichever kind is chosen.
    this.daysValidationMessage.set(
      schedule.scheduledDays.length ? '' : 'schedule-selector-component.error-no-day-selected',
    );
    // Listeners run during `emit`, so callers must finish their changes to the schedules before
    // they call `tell`.
    this.valueChange.emit(schedule);
    this.simpleScheduleChange.emit(schedule);
    this.weekScheduleChange.emit(this.weekSchedule());
  }
}

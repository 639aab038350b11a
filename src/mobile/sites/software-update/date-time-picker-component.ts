import { booleanAttribute, Component, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { IonModal } from '@ionic/angular/ion-modal';
import { TranslatePipe } from '@ngx-translate/core';
import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { moment, type Moment } from '@common/vocabulary/time';
import { FormBlock } from '@mobile/components/forms/form-block';
import { provideValueAccessor } from '@mobile/components/forms/value-accessor-base';

/**
 * The wheel calls the day of the phone "Today", which need not be that of the site. So it turns this much later, where
 * all dates fall on the same weekdays.
 */
const YEARS_AHEAD = 28;

/** A day and a time of the site's clock, chosen on a wheel. What stands inside opens it. */
@Component({
  selector: 'app-date-time-picker',
  imports: [IonButton, IonDatetime, IonModal, TranslatePipe],
  providers: [provideValueAccessor(() => DateTimePickerComponent)],
  host: { '[attr.title]': 'null', '(click)': 'open()' },
  templateUrl: './date-time-picker-component.html',
  styleUrl: './date-time-picker-component.scss',
})
export class DateTimePickerComponent extends FormBlock<Moment> {
  /** Translation keys. */
  readonly title = input('');
  readonly description = input('');
  /** Id of the trigger and of the wheel. */
  readonly fid = input('');
  /** Only full hours can be chosen. */
  readonly hideMinutes = input(false, { transform: booleanAttribute });
  readonly minDate = input<Moment>();
  readonly maxDate = input<Moment>();

  protected readonly isOpen = signal(false);
  protected readonly isOutOfRange = signal(false);
  protected readonly locale = LocaleHelper.getLocaleName();
  /** As it was when the dialog opened: what arrives later must not turn the wheel under the user's finger. */
  protected readonly wheel = signal<{ value?: string; min?: string; max?: string }>({});

  protected open(): void {
    this.isOutOfRange.set(false);
    // By itself, the wheel would end with this year.
    const max = this.maxDate() ?? moment().add(1, 'year');
    const min = this.minDate();
    // The wheel would show the nearest time that can be chosen, and yet answer the one that it was given.
    const nearest = this.value && moment.max(moment.min(this.value, max), min ?? this.value);
    const start = this.hideMinutes() ? nearest?.clone().startOf('hour') : nearest;
    this.wheel.set({ value: textOf(start), min: textOf(min), max: textOf(max) });
    this.isOpen.set(true);
  }

  protected confirm(shown: unknown): void {
    const localTime = String(shown).slice(0, 19);
    const chosen = moment(localTime).subtract(YEARS_AHEAD, 'years');
    const existing = textOf(chosen)!;
    if (existing !== localTime) {
      // An hour that is left out when the clocks go forward: the user sees the next one, and may take it.
      this.wheel.update((wheel) => ({ ...wheel, value: existing }));
      return;
    }
    // What the clock shows counts: when it goes back, the same hour comes twice.
    const isInRange =
      localTime >= (textOf(this.minDate()) ?? localTime) && localTime <= (textOf(this.maxDate()) ?? localTime);
    this.isOutOfRange.set(!isInRange);
    if (isInRange) {
      this.isOpen.set(false);
      this.choose(chosen);
    }
  }
}

const textOf = (time?: Moment) =>
  DateTimeStringHelper.getLocalDateTimeFormat(time?.clone().add(YEARS_AHEAD, 'years')) || undefined;

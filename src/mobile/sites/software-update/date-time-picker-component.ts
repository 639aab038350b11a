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
import { OwnedModalDirective } from '@mobile/components/popups/owned-modal-directive';

/**
 * The wheel marks the current day of the phone as "Today", but the site can have another day. So the wheel shows the
 * dates of another year, in which they fall on the same weekdays.
 */
const YEARS_AHEAD = 28;

/** Chooses a day and time of the site's time zone on a wheel. A tap on the content of the tag opens it. */
@Component({
  selector: 'app-date-time-picker',
  imports: [IonButton, IonDatetime, IonModal, OwnedModalDirective, TranslatePipe],
  providers: [provideValueAccessor(() => DateTimePickerComponent)],
  host: { '[attr.title]': 'null', '(click)': 'open()' },
  templateUrl: './date-time-picker-component.html',
  styleUrl: './date-time-picker-component.scss',
})
export class DateTimePickerComponent extends FormBlock<Moment> {
  /** Translation keys. */
  readonly title = input('');
  readonly description = input('');
  /** The element id of the trigger; also used for the wheel. */
  readonly fid = input('');
  /** Whether only full hours can be chosen. */
  readonly hideMinutes = input(false, { transform: booleanAttribute });
  readonly minDate = input<Moment>();
  readonly maxDate = input<Moment>();

  protected readonly isOpen = signal(false);
  protected readonly isOutOfRange = signal(false);
  protected readonly locale = LocaleHelper.getLocaleName();
  /**
   * The inputs at the time when the dialog was opened. Later changes must not move the wheel while the user turns it.
   */
  protected readonly wheel = signal<{ value?: string; min?: string; max?: string }>({});

  protected open(): void {
    this.isOutOfRange.set(false);
    const min = this.minDate();
    // Without a maximum, the wheel ends with the current year.
    const last = this.maxDate() ?? moment().add(1, 'year');
    // If no time is in range, the wheel shows the minimum, which is then refused.
    const max = moment.max(last, min ?? last);
    // If the given time can't be chosen, the wheel shows the nearest one but answers with the given one. So it gets the
    // nearest one.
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
      // The chosen hour doesn't exist, since the clocks go forward then. Shows the next hour, which the user can
      // confirm.
      this.wheel.update((wheel) => ({ ...wheel, value: existing }));
      return;
    }
    // Compares the local times as texts: when the clocks go back, the same hour comes twice.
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

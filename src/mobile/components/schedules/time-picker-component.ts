import { booleanAttribute, Component, computed, input, signal } from '@angular/core';
import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { type Moment } from '@common/vocabulary/time';
import { IonButton } from '@ionic/angular/ion-button';
import { IonDatetime } from '@ionic/angular/ion-datetime';
import { IonModal } from '@ionic/angular/ion-modal';
import { FormBlock } from '@mobile/components/forms/form-block';
import { provideValueAccessor } from '@mobile/components/forms/value-accessor-base';
import { OwnedModalDirective } from '@mobile/components/popups/owned-modal-directive';
import { TranslatePipe } from '@ngx-translate/core';

/** A time of day, chosen on a wheel. */
@Component({
  selector: 'app-time-picker',
  imports: [IonButton, IonDatetime, IonModal, OwnedModalDirective, TranslatePipe],
  providers: [provideValueAccessor(() => TimePickerComponent)],
  templateUrl: './time-picker-component.html',
  styleUrl: './time-picker-component.scss',
})
export class TimePickerComponent extends FormBlock<Moment> {
  readonly readonly = input(false, { transform: booleanAttribute });
  /** The element id of the shown time; also used for the wheel. */
  readonly fid = input('');
  /** The name of the time for screen readers. */
  readonly label = input('');
  /** Whether only full hours can be chosen. */
  readonly hideMinutes = input(false, { transform: booleanAttribute });

  protected readonly isOpen = signal(false);
  protected readonly locale = LocaleHelper.getLocaleName();
  protected readonly timeString24Hours = computed(() => DateTimeStringHelper.getTimeDateIn24HourFormat(this.value));
  protected readonly formattedTimeString = computed(() => DateTimeStringHelper.getFormattedTimeFromString(this.value));

  protected confirm(time: unknown): void {
    // The wheel answers with a date and a time. Only the time is needed.
    const chosen = /\d\d:\d\d/.exec(String(time))?.[0];
    const moment = DateTimeStringHelper.parseDateTimeString(chosen);
    if (moment && chosen !== this.timeString24Hours()) {
      this.choose(moment);
    }
  }
}

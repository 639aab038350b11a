/*
 * Keeps a boolean that can be set from two sides: by a form through `writeValue`, or by a page
 * through the `checked` input. A tap goes through `onSwitch`, which informs the form first and
 * then both outputs.
 */
import { booleanAttribute, Component, inject, input, linkedSignal, output } from '@angular/core';
import { FormBlock } from './form-block';
import { provideValueAccessor } from './value-accessor-base';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { PopupService } from '@mobile/components/popups/popup-service';

/** A switch with its label and descriptions. Only a tap on the switch itself changes it. */
@Component({
  selector: 'app-toggle-block',
  imports: [IonToggle, TranslatePipe],
  providers: [provideValueAccessor(() => ToggleBlockComponent)],
  templateUrl: './toggle-block-component.html',
  styleUrl: './toggle-block-component.scss',
})
export class ToggleBlockComponent extends FormBlock<boolean> {
  readonly label = input('');
  readonly icon = input<string>();
  readonly descriptiveEmphasisLabel = input('');
  readonly descriptiveLabel = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly disabledReason = input('');
  readonly type = input('');
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly checked = input<boolean>();

  // eslint-disable-next-line @angular-eslint/no-output-native -- no native event of this name reaches the block
  readonly change = output<boolean>();
  // eslint-disable-next-line @angular-eslint/no-output-native -- as above
  readonly toggle = output<boolean>();

  /**
   * Starts from `checked` and is reset whenever that input changes. In between, a tap or a form
   * can overwrite it: with `checked` true, a tap makes it false, and it stays so until the input
   * gets another value. An unset input counts as false.
   */
  protected override readonly innerValue = linkedSignal(() => !!this.checked());

  private readonly popupService = inject(PopupService);

  /**
   * Turns the null or undefined of an empty form field into false, so that the comparison in
   * `onSwitch` is between booleans.
   */
  override writeValue(value: unknown): void {
    super.writeValue(!!value);
  }

  protected onSwitch(checked: boolean): void {
    // Stops an event that only repeats the current state, which would otherwise be reported as a
    // change by the user.
    if (checked !== this.value) {
      this.choose(checked);
      this.change.emit(checked);
      this.toggle.emit(checked);
    }
  }

  protected explain(): void {
    // Doesn't wait for the popup to be answered, as nothing here depends on it.
    void this.popupService.ask({
      message: this.disabledReason(),
      buttonItems: [{ text: 'popup-confirm.button-ok' }],
    });
  }
}

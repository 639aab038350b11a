/*
 * Shows a random number in a popup and enables the delete button only while the typed number
 * equals it. The input field writes to a signal, a computed signal compares that with the
 * generated number, and the button reads the result through a getter. Pressing the button runs the
 * callback that the opener passed in.
 */
import { afterNextRender, Component, computed, input, signal, viewChild } from '@angular/core';
import { randomIntInRange } from '@common/vocabulary/random-int-in-range';
import { InputFieldComponent } from '@mobile/components/forms/input-field-component';
import { type PopupButtonItem, type PopupContent } from '@mobile/components/popups/popup-content';
import { SharedModule } from '@mobile/components/shared-module';

const CONFIRM_MAX_LENGTH = 6;
/**
 * Both bounds have six digits, so the code has no leading zero and fits `CONFIRM_MAX_LENGTH`;
 * change the three values together.
 */
const CODE_MIN_VALUE = 100_000;
const CODE_MAX_VALUE = 999_999;
const FOCUS_DELAY_MS = 100;

/** Asks the user to type a number, so that nobody confirms by habit. */
@Component({
  selector: 'app-code-confirmation',
  imports: [SharedModule],
  template: `
    <app-popups [popoverContent]="popoverContent">
      <app-warning-row iconType="alert" padding="" asError text="delete-account.confirm-dialog.description" />
      <p class="code">{{ codeGenerated }}</p>
      <app-input-field
        id="confirmation-input"
        label="delete-account.confirm-dialog.label-number"
        inputmode="numeric"
        [maxCount]="maxLength"
        [(ngModel)]="codeEntered"
      />
    </app-popups>
  `,
  styles: `
    .code {
      margin: 1.2rem 0;
      color: var(--text);
      font-size: 3rem;
      font-weight: 700;
      letter-spacing: 0.2em;
    }

    app-input-field {
      text-align: start;
    }
  `,
})
export class CodeConfirmationComponent {
  readonly handler = input.required<() => void>();

  protected readonly maxLength = CONFIRM_MAX_LENGTH;
  protected readonly codeGenerated = randomIntInRange(CODE_MIN_VALUE, CODE_MAX_VALUE);
  protected readonly codeEntered = signal('');
  /**
   * An empty field gives 0, which is below the range, and text that isn't a number gives NaN,
   * which equals nothing; neither confirms.
   */
  private readonly isConfirmed = computed(() => Number(this.codeEntered()) === this.codeGenerated);
  private readonly inputField = viewChild.required(InputFieldComponent);

  protected readonly popoverContent: PopupContent = {
    title: 'delete-account.confirm-dialog.title',
    descriptionMaxHeight: 300,
    buttonItems: [
      { id: 'code-confirmation-button-cancel', text: 'popup-confirm.button-cancel' },
      this.createDeleteButton(),
    ],
  };

  constructor() {
    // The input field exists only after the first rendering, so reading the required `viewChild`
    // earlier would throw.
    afterNextRender(() => setTimeout(() => this.inputField().setFocus(), FOCUS_DELAY_MS));
  }

  private createDeleteButton(): PopupButtonItem {
    // Taken out of `this` because inside the getter below `this` is the button object, not the
    // component.
    const { isConfirmed } = this;
    return {
      id: 'code-confirmation-button-delete',
      text: 'popup-confirm.button-delete',
      // The input is read at the press: when the button is created, the required input has no
      // value yet and reading it would throw.
      handler: () => this.handler()(),
      // A getter gives the current state at each read; a plain property would stay false, the
      // value at creation.
      get isEnabled() {
        return isConfirmed();
      },
    };
  }
}

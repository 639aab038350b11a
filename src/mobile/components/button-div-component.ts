/*
 * Wraps projected content in a native button, which brings keyboard focus and activation. When
 * disabled, the host also ignores the pointer, so that a tap can't reach a click handler the page
 * has put on the host.
 */
import { booleanAttribute, Component, input } from '@angular/core';

/** Makes any content work as a button. The page handles the click. */
@Component({
  selector: 'app-button-div',
  host: { '[class.disabled]': 'disabled()' },
  template: `
    <button [type]="buttonType()" [disabled]="disabled()">
      <div class="div-content"><ng-content /></div>
    </button>
  `,
  styles: `
    :host {
      display: block;
    }

    :host(.disabled) {
      pointer-events: none;
    }

    button {
      display: block;
      width: 100%;
      height: 100%;
      border-radius: inherit;
      text-align: inherit;
      outline-offset: -4px;
    }
  `,
})
export class ButtonDivComponent {
  readonly disabled = input(false, { transform: booleanAttribute });
  /**
   * The default keeps a button inside a form from submitting it by accident.
   */
  readonly buttonType = input<'button' | 'submit'>('button');
}

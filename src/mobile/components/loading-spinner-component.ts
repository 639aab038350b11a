/*
 * Shows an image with an optional message below it. The role `status` makes the tag a live region,
 * so screen readers can announce the message without a change of focus.
 */
import { Component, input } from '@angular/core';

/** The loading animation. */
@Component({
  selector: 'app-loading-spinner',
  host: { role: 'status' },
  template: `
    <img src="./assets/img/loading.svg" alt="" [style.width]="size()" [style.height]="size()" />
    @if (message()) {
      <p>{{ message() }}</p>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      justify-items: center;
      text-align: center;
    }

    img {
      max-width: 100%;
    }

    p {
      max-width: min(30rem, 100%);
      margin: 0;
      overflow-wrap: anywhere;
      text-wrap: balance;
    }
  `,
})
export class LoadingSpinnerComponent {
  /** Already translated. */
  readonly message = input('');
  /**
   * A CSS length with its unit, used for both width and height.
   */
  readonly size = input('300px');
}

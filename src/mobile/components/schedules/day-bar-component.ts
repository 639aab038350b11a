import { Component, input } from '@angular/core';
import { type ShareOfDay } from '@common/networks/time-range';

/**
 * Shows the active hours of a day on a bar from midnight to midnight. Hours that continue from the day before are
 * striped.
 */
@Component({
  selector: 'app-day-bar',
  host: { 'aria-hidden': 'true' },
  template: `
    <span class="carried" [style.left.%]="share().carried[0]" [style.width.%]="share().carried[1]"></span>
    <span class="own" [style.left.%]="share().own[0]" [style.width.%]="share().own[1] - share().own[0]"></span>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      height: 0.5rem;
      margin-top: 0.6rem;
      overflow: hidden;
      border-radius: 0.2rem;
      /* A gap every six hours. */
      background: repeating-linear-gradient(90deg, var(--line) 0 calc(25% - 1px), transparent calc(25% - 1px) 25%);
    }

    span {
      position: absolute;
      inset-block: 0;
    }

    .carried {
      background: repeating-linear-gradient(-45deg, var(--good) 0 2px, transparent 2px 4px);
    }

    .own {
      background: var(--good);
    }
  `,
})
export class DayBarComponent {
  readonly share = input.required<ShareOfDay>();
}

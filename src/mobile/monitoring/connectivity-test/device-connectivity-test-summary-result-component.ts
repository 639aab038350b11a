import { Component, input } from '@angular/core';
import { type DeviceConnectivityTestDisplay } from './device-connectivity-test-display';

/** What a test has found, line by line. The name of the device goes inside, where there are several. */
@Component({
  selector: 'app-device-connectivity-test-summary-result',
  template: `
    @if (display().result.summary.length) {
      <ng-content />
      @for (row of display().result.summary; track $index) {
        <p>
          {{ row.label }}
          @if (row.value) {
            <small>{{ row.value }}</small>
          }
        </p>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      overflow-wrap: anywhere;
    }

    p {
      margin: 1rem 0 0;
      line-height: 1.35;
    }

    small {
      display: block;
      color: var(--soft);
      font-size: 1.35rem;
    }
  `,
})
export class DeviceConnectivityTestSummaryResultComponent {
  readonly display = input.required<DeviceConnectivityTestDisplay>();
}

import { Component, input } from '@angular/core';
import { type DeviceConnectivityTestDisplay } from './device-connectivity-test-display';

/** The lines that summarise a result. If there are several devices, the name of the device goes inside the tag. */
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

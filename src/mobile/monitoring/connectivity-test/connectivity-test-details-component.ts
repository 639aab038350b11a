/*
 * Draws up to two cards for a test: the response times as pairs of value and label, and the route,
 * which the child component renders. Each card depends on its own part of the display, so a test
 * with ping results but no traceroute shows the first card alone. The rows are tracked by label,
 * so the labels of one ping result have to differ.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type DeviceConnectivityTestDisplay } from './device-connectivity-test-display';
import { TracerouteResultComponent } from './traceroute-result-component';

/** The details of a device's test: response times and the route to the destination. */
@Component({
  selector: 'app-connectivity-test-details',
  imports: [TracerouteResultComponent, TranslatePipe],
  template: `
    @if (display().result.ping; as ping) {
      <div class="card">
        <h3>{{ 'connectivity-test.roundtrip-time-title' | translate }}</h3>
        <div class="figures">
          @for (row of ping.results; track row.label) {
            <div>
              <b>{{ row.value }}</b><span>{{ row.label }}</span>
            </div>
          }
        </div>
      </div>
    }
    @if (display().connectivityTest.traceroute; as traceroute) {
      <div class="card">
        <h3>
          {{ 'connectivity-test.path-analysis-title' | translate }}
          <small>{{ 'connectivity-test.average-time-sub-title' | translate }}</small>
        </h3>
        <lib-traceroute-result [tracerouteTest]="traceroute" />
      </div>
    }
  `,
  styles: `
    .card {
      --line: transparent;
    }

    h3 {
      padding: 1.2rem 14px 0;
      font-size: 1.5rem;
      font-weight: 600;
      line-height: 1.4;
    }

    small {
      display: block;
      color: var(--soft);
      font-size: 1.35rem;
      font-weight: 400;
    }
  `,
})
export class ConnectivityTestDetailsComponent {
  /**
   * Required, so the parent can create this component only once it has a display to pass. A new
   * display object updates both cards.
   */
  readonly display = input.required<DeviceConnectivityTestDisplay>();
}

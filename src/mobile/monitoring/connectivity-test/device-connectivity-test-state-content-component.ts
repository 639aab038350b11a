/*
 * Holds the display that its parent passes in and whether more details are shown.
 */
import { Component, input, signal } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { ConnectivityTestDetailsComponent } from './connectivity-test-details-component';
import { type DeviceConnectivityTestDisplay } from './device-connectivity-test-display';
import { DeviceConnectivityTestSummaryResultComponent } from './device-connectivity-test-summary-result-component';

/** The progress and the result of the test of a single device. */
@Component({
  selector: 'app-device-connectivity-test-state-content',
  imports: [ConnectivityTestDetailsComponent, DeviceConnectivityTestSummaryResultComponent, SharedModule],
  templateUrl: './device-connectivity-test-state-content-component.html',
  styleUrl: './connectivity-test-state-content.scss',
})
export class DeviceConnectivityTestStateContentComponent {
  /**
   * Must be bound by the parent: Angular throws if a required input is read before it has a value.
   */
  readonly display = input.required<DeviceConnectivityTestDisplay>();

  /**
   * Kept apart from `display`, so the choice survives when a new display arrives during a running
   * test.
   */
  protected readonly showMoreDetails = signal<boolean | null | undefined>(false);
}

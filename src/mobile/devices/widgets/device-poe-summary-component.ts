/*
 * Shows the power budget of a switch, the consumption and a bar for the ratio of the two. A single
 * summary, computed from the device and its optional stack, feeds all of it, and without a summary
 * nothing is rendered. The bar gets consumed divided by total, so 30 of 120 gives 0.25; for 0 of 0
 * the division yields NaN, which "|| 0" turns into an empty bar.
 */
import { Component, computed, input } from '@angular/core';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { summarizePoePower } from '@common/devices/poe-power-summary';
import { SharedModule } from '@mobile/components/shared-module';

/** The power that a switch can provide to other devices, and how much of it is used. */
@Component({
  selector: 'app-device-poe-summary',
  imports: [SharedModule],
  template: `
    @if (summary(); as summary) {
      <div class="figures">
        <div>
          <i [class]="summary.problem === 'fault' ? 'kob-alert poor' : 'kob-poe'" aria-hidden="true"></i>
          <b>{{ summary.total.getFormattedStr() }}</b>
          <span>{{ 'device-details.power-over-ethernet.total-budget' | translate }}</span>
        </div>
        <div>
          <i [class]="consumedIcon()" aria-hidden="true"></i>
          <b>{{ summary.consumed.getFormattedStr() }}</b>
          <span>{{ 'device-details.power-over-ethernet.power-consumption' | translate }}</span>
        </div>
        <ion-progress-bar
          aria-hidden="true"
          [class]="summary.problem === 'denied' ? 'fair' : 'good'"
          [value]="summary.consumed.value / summary.total.value || 0"
        />
      </div>
    }
  `,
})
export class DevicePoeSummaryComponent {
  readonly device = input.required<Device>();
  readonly deviceStack = input<DeviceStack>();

  protected readonly summary = computed(() => summarizePoePower(this.device(), this.deviceStack()));
  /**
   * A fault gives "kob-alert poor", another problem "kob-alert fair", and no problem "kob-poe".
   * The icon beside the total changes for a fault only.
   */
  protected readonly consumedIcon = computed(() => {
    const problem = this.summary()?.problem;
    return problem ? `kob-alert ${problem === 'fault' ? 'poor' : 'fair'}` : 'kob-poe';
  });
}

import { Component } from '@angular/core';
import { BandwidthUsageLimit } from '@common/networks/bandwidth-usage-limit';
import { SharedModule } from '@mobile/components/shared-module';

/** Explains which bandwidth is needed for which use. */
@Component({
  selector: 'app-bandwidth-usage-info',
  imports: [SharedModule],
  template: `
    <app-popups [popoverContent]="content">
      @for (limit of limits; track limit) {
        <p>{{ limit.getStr() | translate }} = {{ limit.getDescription() | translate }}</p>
      }
    </app-popups>
  `,
})
export class BandwidthUsageInfoComponent {
  protected readonly content = {
    title: 'network-bandwidth-usage.page-title',
    buttonItems: [{ id: 'network-bandwidth-usage-button-ok', text: 'popup-confirm.button-ok' }],
  };
  /** Of the limits with the same description, only the lowest is shown. */
  protected readonly limits = BandwidthUsageLimit.getAscendingMembers().filter(
    (limit, index, all) => limit.getDescription() !== all[index - 1]?.getDescription(),
  );
}

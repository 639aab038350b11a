/*
 * Shows two amounts of data next to each other, each with an icon and a translated label. The
 * formatting is left to `DataSize`, so the component has no logic or state of its own.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DataSize } from '@common/vocabulary/data-size';

/** The amounts of data downloaded and uploaded, as a row of a card. */
@Component({
  selector: 'app-summary-traffic-counter',
  imports: [TranslatePipe],
  template: `
    <div class="figures">
      <div>
        <i class="kob-download" aria-hidden="true"></i>
        <span>{{ 'global-common.download' | translate }}</span>
        <b>{{ totalDataDownloaded().getFormattedStr() }}</b>
      </div>
      <div>
        <i class="kob-upload" aria-hidden="true"></i>
        <span>{{ 'global-common.upload' | translate }}</span>
        <b>{{ totalDataUploaded().getFormattedStr() }}</b>
      </div>
    </div>
  `,
  styles: `
    .figures > div {
      justify-content: center;
      grid-template-columns: auto auto;
    }
  `,
})
export class SummaryTrafficCounterComponent {
  /**
   * Starts with a size of zero, as the template calls `getFormattedStr` without a check, even if
   * the parent binds nothing.
   */
  readonly totalDataDownloaded = input(new DataSize(0));
  readonly totalDataUploaded = input(new DataSize(0));
}

import { Injectable } from '@angular/core';
import { ApplicationsConfig } from './applications-config';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { type ApplicationVisibilityAndControlLevel } from './application-visibility-and-control-level';

@Injectable({ providedIn: 'root' })
export class ApplicationsConfigDataSource extends RestDataSource<ApplicationsConfig> {
  protected readonly resourcePath = 'applicationCategoryUsageConfiguration';
  protected readonly objectType = ApplicationsConfig;

  /** Sends the command without a caller that waits for it. If it fails, the user is told. */
  updateApplicationVisibilityAndControl(level: ApplicationVisibilityAndControlLevel, options?: WriteOptions): void {
    const config = new ApplicationsConfig({
      isApplicationCategorizationEnabled: level.isApplicationCategorizationEnabled(),
    });
    this.update(config, options).subscribe({ error: (error) => console.error('UPDATE Error: ', error) });
  }
}

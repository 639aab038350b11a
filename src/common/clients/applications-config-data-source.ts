/*
 * Reads and writes the setting that decides whether a site sorts its traffic by applications. The
 * transport comes from `RestDataSource`; the class supplies the path and the model type, and turns
 * a chosen level into a config to write.
 */
import { inject, Injectable } from '@angular/core';
import { ApplicationsConfig } from './applications-config';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { type ApplicationVisibilityAndControlLevel } from './application-visibility-and-control-level';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';

@Injectable({ providedIn: 'root' })
export class ApplicationsConfigDataSource extends RestDataSource<ApplicationsConfig> {
  protected readonly resourcePath = 'applicationCategoryUsageConfiguration';
  protected readonly objectType = ApplicationsConfig;
  private readonly logger = inject(LoggerService);

  /** Sends the command without a caller that waits for it. If it fails, the user is told. */
  updateApplicationVisibilityAndControl(level: ApplicationVisibilityAndControlLevel, options?: WriteOptions): void {
    const config = new ApplicationsConfig({
      isApplicationCategorizationEnabled: level.isApplicationCategorizationEnabled(),
    });
    // Without an error handler, RxJS would rethrow the failure as an unhandled error. Success
    // needs no handler here.
    this.update(config, options).subscribe({
      error: (error) => this.logger.error(`Failed to change the level of application visibility: ${logText(error)}`),
    });
  }
}

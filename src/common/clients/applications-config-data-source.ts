import { Injectable } from '@angular/core';
import { ApplicationsConfig, type ApplicationsConfigData } from './applications-config';
import { RestDataSource } from '@common/session/rest-data-source';
import { type ApplicationVisibilityAndControlLevel } from './application-visibility-and-control-level';

export class ApplicationsConfigContainer {
  private readonly configuration: ApplicationsConfig;

  constructor(reply: ApplicationsConfigData) {
    this.configuration = new ApplicationsConfig(reply);
  }

  getConfiguration(): ApplicationsConfig {
    return this.configuration;
  }
}

@Injectable({ providedIn: 'root' })
export class ApplicationsConfigDataSource extends RestDataSource<ApplicationsConfigContainer> {
  protected readonly resourcePath = 'applicationCategoryUsageConfiguration';
  protected readonly objectType = ApplicationsConfigContainer;

  /** Nobody waits for the answer: after a failure, everybody reads the level that the cloud still holds. */
  updateApplicationVisibilityAndControl(level: ApplicationVisibilityAndControlLevel): void {
    const config = new ApplicationsConfig({
      isApplicationCategorizationEnabled: level.isApplicationCategorizationEnabled(),
    });
    this.update(config).subscribe({
      error: (error) => {
        console.error('UPDATE Error: ', error);
        this.forceRefresh();
      },
    });
  }
}

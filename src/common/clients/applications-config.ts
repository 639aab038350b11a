/**
 * Models the categorization setting of a site: the constructor turns a missing flag into false,
 * and `prepareData` adds the fixed `kind` to make the body that is written.
 */
export interface ApplicationsConfigData {
  isApplicationCategorizationEnabled?: boolean;
}

/** Whether a site sorts its traffic by applications. */
export class ApplicationsConfig {
  readonly isApplicationCategorizationEnabled: boolean;

  constructor(data: ApplicationsConfigData) {
    this.isApplicationCategorizationEnabled = !!data.isApplicationCategorizationEnabled;
  }

  prepareData(): ApplicationsConfigData & { kind: 'applicationCategoryUsageConfiguration' } {
    return {
      kind: 'applicationCategoryUsageConfiguration',
      isApplicationCategorizationEnabled: this.isApplicationCategorizationEnabled,
    };
  }
}

/** The application name under which the cloud reports traffic that it attributes to none. */
export const UNKNOWN_APPLICATION_NAME = '???';

export interface ApplicationUsageData {
  applicationName: string;
  dataTransferredInBytes?: number | null;
}

/** The traffic of one application inside a category. */
export class ApplicationUsage {
  applicationName: string;
  readonly dataTransferredInBytes: number;

  constructor(data: ApplicationUsageData) {
    this.applicationName = data.applicationName;
    this.dataTransferredInBytes = data.dataTransferredInBytes ?? 0;
  }
}

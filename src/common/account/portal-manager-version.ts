/** Which versions of the app the cloud still serves. */
export class PortalManagerVersion {
  readonly restApiMinimumVersion?: number;
  readonly restApiCurrentVersion?: number;
  readonly isApiSupported?: boolean;

  constructor(data: PortalManagerVersion) {
    this.restApiMinimumVersion = data.restApiMinimumVersion;
    this.restApiCurrentVersion = data.restApiCurrentVersion;
    this.isApiSupported = data.isApiSupported;
  }
}

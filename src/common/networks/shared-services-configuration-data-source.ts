/*
 * Reads and writes a single on/off setting through the REST data source, which is given the
 * resource path and the class that wraps the data.
 */
import { Injectable } from '@angular/core';
import { RestDataSource } from '@common/session/rest-data-source';

interface SharedServicesConfigurationData {
  isSharedServicesEnabled: boolean;
}

/** Whether the networks of a site can share services with each other. */
export class SharedServicesConfiguration {
  isSharedServicesEnabled: boolean;

  constructor(data: SharedServicesConfigurationData) {
    this.isSharedServicesEnabled = data.isSharedServicesEnabled;
  }

  /**
   * The kind has the same text as the resource path below, so keep the two in step.
   */
  prepareData(): SharedServicesConfigurationData & { kind: 'sharedServicesConfiguration' } {
    return { kind: 'sharedServicesConfiguration', isSharedServicesEnabled: this.isSharedServicesEnabled };
  }
}

@Injectable({ providedIn: 'root' })
export class SharedServicesConfigurationDataSource extends RestDataSource<SharedServicesConfiguration> {
  protected readonly resourcePath = 'sharedServicesConfiguration';
  /**
   * The class itself, not an instance of it.
   */
  protected readonly objectType = SharedServicesConfiguration;
}

/*
 * Reads the `radioManagement` resource through the shared REST base class. Its reply type is a
 * container that wraps the whole reply in one `RadioManagement` model when it is constructed.
 */
import { Injectable } from '@angular/core';
import { RadioManagement, type RadioManagementData } from '@common/models/radio-management';
import { RestDataSource } from '@common/session/rest-data-source';

export class RadioManagementContainer {
  readonly radioManagement: RadioManagement;

  constructor(reply: RadioManagementData) {
    this.radioManagement = new RadioManagement(reply);
  }
}

@Injectable({ providedIn: 'root' })
export class RadioManagementDatasource extends RestDataSource<RadioManagementContainer> {
  protected readonly resourcePath = 'radioManagement';
  protected readonly objectType = RadioManagementContainer;
}

import { Injectable } from '@angular/core';
import { RadioManagement, type RadioManagementData } from './radio-management';
import { RestDataSource } from '@common/session/rest-data-source';

export class RadioManagementContainer {
  readonly radioManagement: RadioManagement;

  constructor(reply: RadioManagementData) {
    this.radioManagement = new RadioManagement(reply);
  }
}

@Injectable({ providedIn: 'root' })
export class RadioManagementDataSource extends RestDataSource<RadioManagementContainer> {
  protected readonly resourcePath = 'radioManagement';
  protected readonly objectType = RadioManagementContainer;
}

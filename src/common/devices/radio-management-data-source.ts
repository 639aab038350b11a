import { Injectable } from '@angular/core';
import { RADIO_SETTINGS_TOGETHER } from './radio-channel-config';
import { RadioManagement } from './radio-management';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class RadioManagementDataSource extends RestDataSource<RadioManagement> {
  protected readonly resourcePath = 'radioManagement';
  protected readonly objectType = RadioManagement;
  protected override readonly together = RADIO_SETTINGS_TOGETHER;
}

import { Injectable } from '@angular/core';
import { PoeSchedule } from './poe-schedule';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class PoeScheduleDataSource extends RestDataSource<PoeSchedule> {
  protected readonly resourcePath = 'poeSchedule';
  protected readonly objectType = PoeSchedule;
  protected override readonly together = [['activeSchedule', 'schedule']];
}

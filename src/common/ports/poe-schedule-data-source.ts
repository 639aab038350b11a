import { Injectable } from '@angular/core';
import { SCHEDULE_TOGETHER } from '@common/networks/simple-schedule';
import { PoeSchedule } from './poe-schedule';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class PoeScheduleDataSource extends RestDataSource<PoeSchedule> {
  protected readonly resourcePath = 'poeSchedule';
  protected readonly objectType = PoeSchedule;
  protected override readonly together = SCHEDULE_TOGETHER;
}

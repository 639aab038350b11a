/*
 * Ties the `PoeSchedule` model to the REST resource `poeSchedule`; `RestDataSource` supplies the
 * behaviour, and one instance serves the whole app.
 */
import { Injectable } from '@angular/core';
import { TIME_RANGE_TOGETHER } from '@common/networks/time-range';
import { PoeSchedule } from './poe-schedule';
import { RestDataSource } from '@common/session/rest-data-source';

@Injectable({ providedIn: 'root' })
export class PoeScheduleDataSource extends RestDataSource<PoeSchedule> {
  protected readonly resourcePath = 'poeSchedule';
  protected readonly objectType = PoeSchedule;
  protected override readonly together = [TIME_RANGE_TOGETHER];
}

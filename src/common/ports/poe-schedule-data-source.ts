import { Injectable } from '@angular/core';
import { PoeSchedule, type PoeScheduleData } from './poe-schedule';
import { RestDataSource } from '@common/session/rest-data-source';

export class PoeScheduleContainer {
  readonly poeSchedule: PoeSchedule;

  constructor(reply: PoeScheduleData) {
    this.poeSchedule = new PoeSchedule(reply);
  }
}

@Injectable({ providedIn: 'root' })
export class PoeScheduleDataSource extends RestDataSource<PoeScheduleContainer> {
  protected readonly resourcePath = 'poeSchedule';
  protected readonly objectType = PoeScheduleContainer;
}

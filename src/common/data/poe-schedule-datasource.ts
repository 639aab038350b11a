/*
 * Reads the `poeSchedule` resource. The reply is one schedule rather than a list, and the
 * container turns it into a PoeSchedule as soon as it is built.
 */
import { Injectable } from '@angular/core';
import { PoeSchedule, type PoeScheduleData } from '@common/models/poe-schedule';
import { RestDataSource } from '@common/session/rest-data-source';

export class PoeScheduleContainer {
  readonly poeSchedule: PoeSchedule;

  constructor(reply: PoeScheduleData) {
    this.poeSchedule = new PoeSchedule(reply);
  }
}

@Injectable({ providedIn: 'root' })
export class PoeScheduleDatasource extends RestDataSource<PoeScheduleContainer> {
  protected readonly resourcePath = 'poeSchedule';
  protected readonly objectType = PoeScheduleContainer;
}

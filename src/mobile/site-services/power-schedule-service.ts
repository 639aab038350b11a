import { inject, Injectable } from '@angular/core';
import { PoeScheduleDataSource } from '@common/ports/poe-schedule-data-source';
import { type PoeSchedule } from '@common/ports/poe-schedule';
import { defer, type Observable, of, tap } from 'rxjs';
import { SITE_ID } from './site-id';

/** The PoE schedule of the open site while pages edit it. */
@Injectable()
export class PowerScheduleService {
  private readonly poeScheduleDataSource = inject(PoeScheduleDataSource);
  private readonly siteId = inject(SITE_ID);

  /** Otherwise the page that opened the schedule saves it with its own changes. */
  saveOnLeave = true;
  private poeSchedule?: PoeSchedule;
  /** The body as the cloud has it. */
  private initPoeScheduleData = '';

  readPoeSchedule(): Observable<PoeSchedule> {
    return defer(() =>
      this.poeSchedule
        ? of(this.poeSchedule)
        : this.poeScheduleDataSource.getFirstAnswer().pipe(
            tap((poeSchedule) => {
              this.poeSchedule = poeSchedule;
              this.initPoeScheduleData = bodyOf(poeSchedule);
            }),
          ),
    );
  }

  setPoeSchedule(poeSchedule: PoeSchedule): void {
    this.poeSchedule = poeSchedule;
  }

  hasChangesDetected(poeSchedule = this.poeSchedule): boolean {
    return !!poeSchedule && bodyOf(poeSchedule) !== this.initPoeScheduleData;
  }

  /** Nobody waits for the answer. A schedule that was refused counts as changed still. */
  savePoeSchedule(poeSchedule = this.poeSchedule): void {
    if (!poeSchedule || !this.hasChangesDetected(poeSchedule)) {
      return;
    }
    this.poeSchedule = poeSchedule;
    const body = bodyOf(poeSchedule);
    this.poeScheduleDataSource.update(poeSchedule, { siteId: this.siteId, inBackground: true }).subscribe({
      next: () => (this.initPoeScheduleData = body),
      error: () => {},
    });
  }

  clear(): void {
    this.poeSchedule = undefined;
    this.saveOnLeave = true;
  }
}

const bodyOf = (poeSchedule: PoeSchedule): string => JSON.stringify(poeSchedule.prepareData());

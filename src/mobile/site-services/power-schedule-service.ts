import { inject, Injectable } from '@angular/core';
import { PoeScheduleDataSource } from '@common/ports/poe-schedule-data-source';
import { type PoeSchedule } from '@common/ports/poe-schedule';
import { defer, type Observable, of, tap } from 'rxjs';
import { SITE_ID } from './site-id';

/** The PoE schedule of the open site that the user is editing. */
@Injectable()
export class PowerScheduleService {
  private readonly poeScheduleDataSource = inject(PoeScheduleDataSource);
  private readonly siteId = inject(SITE_ID);

  /** If false, the page that has opened the schedule saves it together with its own changes. */
  saveOnLeave = true;
  private poeSchedule?: PoeSchedule;
  /** The schedule in the cloud, as JSON text. */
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

  /** Saves the schedule without a caller that waits for it. If that fails, the schedule still counts as changed. */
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

import { inject, Injectable, signal } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { type PoeSchedule } from '@common/ports/poe-schedule';

/** The copy of the site's PoE schedule that its page and the sub-pages edit. */
@Injectable()
export class EditedPowerSchedule {
  /** Set again after each change in place, so that the views are updated. */
  readonly poeSchedule = signal<PoeSchedule | undefined>(undefined, { equal: () => false });
}

/** If a sub-page is opened from outside the app, the page of the schedule opens instead. */
export const isPowerScheduleOpen: CanActivateFn = (_route, { url }) =>
  !!inject(EditedPowerSchedule).poeSchedule() || inject(Router).parseUrl(url.split('/power-schedule-')[0]);

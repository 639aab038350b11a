import { inject, Injectable, signal } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { type PoeSchedule } from '@common/ports/poe-schedule';

/** The copy of the site's PoE schedule that its page and those below change. */
@Injectable()
export class EditedPowerSchedule {
  /** Set again after each change in it. */
  readonly poeSchedule = signal<PoeSchedule | undefined>(undefined, { equal: () => false });
}

/** Who comes from outside begins with the whole schedule. */
export const isPowerScheduleOpen: CanActivateFn = (_route, { url }) =>
  !!inject(EditedPowerSchedule).poeSchedule() || inject(Router).parseUrl(url.split('/power-schedule-')[0]);

import { inject } from '@angular/core';
import { type CanActivateChildFn } from '@angular/router';
import { LocaleSetupService } from '@common/vocabulary/locale-setup-service';
import { loadDates } from '@common/vocabulary/time';

/** The pages that the app starts with show neither dates nor countries, and are there sooner without what those need. */
const START_PAGES = /^\/(welcome|login|site-list|site\/[^/]+(\/home)?)?$/;

export const datesAndPlacesGuard: CanActivateChildFn = async (_route, { url }) => {
  if (!START_PAGES.test(url)) {
    await Promise.all([loadDates(), inject(LocaleSetupService).loadPlaces()]);
  }
  return true;
};

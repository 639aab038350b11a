import { inject } from '@angular/core';
import { type CanActivateChildFn } from '@angular/router';
import { LocaleSetupService } from '@common/vocabulary/locale-setup-service';
import { loadDates } from '@common/vocabulary/time';

/** The pages that the app can start with. They show neither dates nor countries, so they don't wait for that data. */
const START_PAGES = /^\/(welcome|login|site-list|site\/[^/]+(\/home)?)?$/;

export const datesAndPlacesGuard: CanActivateChildFn = async (_route, { url }) => {
  if (!START_PAGES.test(url)) {
    await Promise.all([loadDates(), inject(LocaleSetupService).loadPlaces()]);
  }
  return true;
};

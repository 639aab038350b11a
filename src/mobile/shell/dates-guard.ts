import { type CanActivateChildFn } from '@angular/router';
import { loadDates } from '@common/vocabulary/time';

/** The pages that the app starts with show no dates, and are there sooner without the library for them. */
const START_PAGES = /^\/(welcome|login|site-list|site\/[^/]+(\/home)?)?$/;

export const datesGuard: CanActivateChildFn = async (_route, { url }) => {
  if (!START_PAGES.test(url)) {
    await loadDates();
  }
  return true;
};

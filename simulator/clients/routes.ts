/*
 * Joins the six lists of client routes into one flat array for calls about a site. The routes keep
 * the order in which the lists are spread here.
 */
import type { Route, SiteCall } from '../route.ts';
import { applicationCategoryUsageConfiguration } from './application-category-usage-configuration.ts';
import { applicationCategoryUsage } from './application-category-usage.ts';
import { clientBlacklist } from './client-blacklist.ts';
import { clientDetails } from './client-details.ts';
import { clientSummary } from './client-summary.ts';
import { stats } from './stats.ts';

export const clientRoutes: Route<SiteCall>[] = [
  ...applicationCategoryUsage,
  ...applicationCategoryUsageConfiguration,
  ...clientBlacklist,
  ...clientDetails,
  ...clientSummary,
  ...stats,
];

import type { Route, SiteCall } from '../route.ts';
import { clientBlacklist } from './client-blacklist.ts';
import { clientSummary } from './client-summary.ts';

export const clientRoutes: Route<SiteCall>[] = [...clientBlacklist, ...clientSummary];

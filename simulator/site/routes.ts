import { type Route, type SiteCall } from '../route.ts';
import { timezone } from './timezone.ts';

export const siteRoutes: Route<SiteCall>[] = [...timezone];

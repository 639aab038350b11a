import { type Route, type SiteCall } from '../route.ts';

export const deviceRoutes: Route<SiteCall>[] = [];

import type { Route, SiteCall } from '../route.ts';

export const deviceRoutes: Route<SiteCall>[] = [];

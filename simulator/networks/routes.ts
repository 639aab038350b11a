import type { Route, SiteCall } from '../route.ts';

export const networkRoutes: Route<SiteCall>[] = [];

import type { Route, SiteCall } from '../route.ts';

export const clientRoutes: Route<SiteCall>[] = [];

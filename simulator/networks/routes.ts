import { type Route, type SiteCall } from '../route.ts';

export const networkRoutes: Route<SiteCall>[] = [];

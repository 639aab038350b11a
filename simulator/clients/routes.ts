import { type Route, type SiteCall } from '../route.ts';

export const clientRoutes: Route<SiteCall>[] = [];

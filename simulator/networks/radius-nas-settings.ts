/*
 * Answers reads of the RADIUS NAS settings with fixed values.
 */
import type { Route, SiteCall } from '../route.ts';

export const radiusNasSettings: Route<SiteCall>[] = [
  { method: 'GET', path: 'radiusNasSettings', answer: () => ({ useNasIpAddress: false, nasIpAddress: null }) },
];

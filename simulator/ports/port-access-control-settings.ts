/*
 * Reads and replaces the access control settings that a site keeps for its ports; a change is
 * answered with the settings as they are now stored.
 */
import type { Route, SiteCall } from '../route.ts';
import { accessControlSettings } from './state/access-control.ts';

export const portAccessControlSettings: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'portAccessControlSettings',
    answer: ({ site }) => site.networks.portAccessControl,
  },
  {
    method: 'PUT',
    path: 'portAccessControlSettings',
    answer: ({ site, body }) => {
      site.networks.portAccessControl = accessControlSettings(body);
      return site.networks.portAccessControl;
    },
  },
];

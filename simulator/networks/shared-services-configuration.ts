/*
 * Reads and sets one switch for the whole site. Both routes use the field in `Networks` directly,
 * so a GET after a PUT gives the new value. It is on until a PUT or the start of a workshop site
 * turns it off.
 */
import { flag, read } from '../body.ts';
import type { Route, SiteCall } from '../route.ts';

/** Whether the networks of the site can share services. */
export const sharedServicesConfiguration: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'sharedServicesConfiguration',
    answer: ({ site }) => ({ isSharedServicesEnabled: site.networks.isSharedServicesEnabled }),
  },
  {
    method: 'PUT',
    path: 'sharedServicesConfiguration',
    answer: ({ site, body }) => {
      const { isSharedServicesEnabled } = read(body, { isSharedServicesEnabled: flag });
      site.networks.isSharedServicesEnabled = isSharedServicesEnabled;
    },
  },
];

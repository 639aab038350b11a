/*
 * Lists the sites of the calling account, with only their id and name.
 */
import { type AccountCall, type Route } from '../route.ts';

export const accountRoutes: Route<AccountCall>[] = [
  {
    method: 'GET',
    path: 'sites',
    answer: ({ world, account }) => ({
      elements: world.sitesOf(account).map((site) => ({ id: site.id, name: site.name })),
    }),
  },
];

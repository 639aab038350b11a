/*
 * Lists, sets and lifts the blocks on clients. A block is nothing but the time in `blockedAt` on
 * the client itself, so there is no second list to keep in step.
 */
import { macAddress, read } from '../body.ts';
import { existing } from '../http.ts';
import type { Route, SiteCall } from '../route.ts';
import type { Site } from '../sites/site.ts';

const blockedOn = ({ clients }: Site) => clients.all.filter(({ blockedAt }) => blockedAt !== undefined);

export const clientBlacklist: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'clientBlacklist',
    answer: ({ site }) => ({
      elements: blockedOn(site).map(({ id, name, macAddress }) => ({ id, name, macAddress })),
    }),
  },
  {
    method: 'POST',
    path: 'clientBlacklist',
    answer: ({ site, body }) => {
      const sent = read(body, { macAddress });
      const client = site.clients.all.find((each) => each.macAddress === sent.macAddress);
      // Blocking a client again keeps the first time, so the wait until it is cut off doesn't
      // start over.
      existing(client).blockedAt ??= site.now;
    },
  },
  {
    method: 'DELETE',
    path: 'clientBlacklist/:id',
    answer: ({ site, params }) => {
      existing(blockedOn(site).find(({ id }) => id === params.id)).blockedAt = undefined;
    },
  },
];

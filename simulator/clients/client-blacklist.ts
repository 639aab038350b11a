import { macAddress, read } from '../body.ts';
import { Refusal, type Route, type SiteCall } from '../route.ts';

export const clientBlacklist: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'clientBlacklist',
    answer: ({ site }) => ({
      elements: site.clients.all
        .filter(({ blockedAt }) => blockedAt !== undefined)
        .map(({ id, name, macAddress }) => ({ id, name, macAddress })),
    }),
  },
  {
    method: 'POST',
    path: 'clientBlacklist',
    answer: ({ site, body }) => {
      const sent = read(body, { macAddress });
      const client = site.clients.all.find((each) => each.macAddress === sent.macAddress);
      if (!client) throw new Refusal(404);
      client.blockedAt ??= site.now;
    },
  },
  {
    method: 'DELETE',
    path: 'clientBlacklist/:id',
    answer: ({ site, params }) => {
      const client = site.clients.find(params.id);
      if (client?.blockedAt === undefined) throw new Refusal(404);
      client.blockedAt = undefined;
    },
  },
];

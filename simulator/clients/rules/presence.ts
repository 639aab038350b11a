import type { Site } from '../../sites/site.ts';
import type { Client } from '../state/clients.ts';
import { Reception } from './reception.ts';

/** A client that has been blocked stays online for this time. */
const secondsToDisconnect = 15;

/** Updates all clients to the current time: who is online, and how much traffic they had. */
export function updatePresence(site: Site, from = site.clients.seenAt): void {
  const { clients, networks, now } = site;
  const reception = new Reception(site, site.traceCables());
  for (const client of clients.all) {
    const visit = visitAt(client, now);
    const isShutOut = client.blockedAt !== undefined && now - client.blockedAt >= secondsToDisconnect;
    const isOnline = reception.serves(client) && visit.isThere && !isShutOut;
    const network = client.clientType === 'wireless' ? networks.findWireless(client.wirelessNetworkId) : undefined;
    client.traffic.pass(now - from, isOnline, network?.blockedCategories);
    if (isOnline !== client.isOnline || client.since === 0) {
      client.isOnline = isOnline;
      client.since = Math.max(from, visit.since);
    }
  }
  clients.seenAt = now;
  site.traceCables();
}

export function forgetClients({ alerts, clients }: Site, gone: Client[]): void {
  clients.all = clients.all.filter((client) => !gone.includes(client));
  for (const { id } of gone) alerts.forget(id);
}

/** Whether the client's owner is at the site, and since when. */
function visitAt({ visits }: Client, now: number): { isThere: boolean; since: number } {
  if (!visits) return { isThere: true, since: 0 };
  const { stay, away, firstArrival } = visits;
  const elapsed = now - firstArrival;
  if (elapsed < 0) return { isThere: false, since: 0 };
  const sinceArrival = elapsed % (stay + away);
  return sinceArrival < stay
    ? { isThere: true, since: now - sinceArrival }
    : { isThere: false, since: now - sinceArrival + stay };
}

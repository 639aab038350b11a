/*
 * Builds the GET, PUT and two POST routes of a resource whose records are allow lists. The
 * caller's placeOf finds the list that a call is about. The three changing routes share one
 * wrapper, which looks up the place, applies the change and answers with the record as it then is.
 */
import { listOf, macAddress, read } from '../body.ts';
import { Refusal } from '../http.ts';
import type { Route, SiteCall } from '../route.ts';
import {
  type AllowListPlace,
  allowListRecord,
  allowListSettings,
  changeAllowLists,
  maxAllowedClients,
} from './rules/allow-lists.ts';

/** The routes of a resource whose records are allow lists. */
export function allowListRoutes(resource: string, placeOf: (call: SiteCall) => AllowListPlace): Route<SiteCall>[] {
  const path = `${resource}/:id`;
  const changeWith = (change: (call: SiteCall, place: AllowListPlace) => void) => (call: SiteCall) => {
    const place = placeOf(call);
    change(call, place);
    return allowListRecord(call.site, place);
  };
  const sentAddresses = ({ body }: SiteCall) => read(body, { macAddresses: listOf(macAddress) }).macAddresses;
  return [
    { method: 'GET', path, answer: (call) => allowListRecord(call.site, placeOf(call)) },
    {
      method: 'PUT',
      path,
      answer: changeWith(({ site, body }, place) => changeAllowLists(site, [[place, allowListSettings(body)]])),
    },
    {
      method: 'POST',
      path,
      action: 'addToAllowList',
      answer: changeWith((call, { list }) => {
        // The set drops repeated addresses, so sending a listed one again doesn't count towards
        // the limit. The limit is checked before the assignment, so a refused call leaves the list
        // as it was.
        const allowed = [...new Set([...list.allowed, ...sentAddresses(call)])];
        if (allowed.length > maxAllowedClients) throw new Refusal(400, { error: 'the list is full' });
        list.allowed = allowed;
      }),
    },
    {
      method: 'POST',
      path,
      action: 'removeFromAllowList',
      answer: changeWith((call, { list }) => {
        // Sent addresses that aren't on the list have no effect.
        const removed = sentAddresses(call);
        list.allowed = list.allowed.filter((each) => !removed.includes(each));
      }),
    },
  ];
}

/*
 * Lets tests steer a running simulator over HTTP: faults, time, lag and mails. Each route passes
 * its input on to the cloud or to the world of the given account.
 */
import { number, read, text } from './body.ts';
import type { Call, Route } from './route.ts';

/** The calls that control the simulator, for tests and manual use. README.md describes them. */
export const controls: Route<Call>[] = [
  { method: 'POST', path: 'simulator/faults', answer: ({ cloud, body }) => cloud.orders.add(body) },
  {
    method: 'DELETE',
    path: 'simulator/faults',
    // A missing parameter is null in the query, and is passed on as undefined.
    answer: ({ cloud, query }) => cloud.orders.clear(query.get('account') ?? undefined),
  },
  {
    method: 'POST',
    path: 'simulator/clock',
    // Moves clock and lag by the same number of seconds. Planned actions that become due run
    // during the clock's step, before the lag moves.
    answer: ({ cloud, body }) => {
      const { account, seconds } = read(body, { account: text, seconds: number });
      const { clock, lag } = cloud.worldOf(account);
      clock.forward(seconds);
      lag.forward(seconds);
    },
  },
  {
    method: 'POST',
    path: 'simulator/lag',
    answer: ({ cloud, body }) => {
      // The call takes seconds, but the duration is set in thousandths of a second.
      const { account, seconds } = read(body, { account: text, seconds: number });
      cloud.worldOf(account).lag.duration = seconds * 1000;
    },
  },
  {
    method: 'GET',
    path: 'simulator/mails',
    answer: ({ cloud, query }) => ({ elements: cloud.mailbox.to(query.get('to') ?? '') }),
  },
  { method: 'GET', path: 'simulator/links/:id', answer: (call) => call.cloud.mailbox.follow(call.params.id, call) },
  { method: 'POST', path: 'simulator/links/:id', answer: (call) => call.cloud.mailbox.follow(call.params.id, call) },
];

import type { Account } from './account/state/account.ts';
import type { Cloud } from './cloud.ts';
import type { Method, Received } from './http.ts';
import type { Site } from './sites/site.ts';
import type { World } from './world.ts';

export interface Call extends Received {
  cloud: Cloud;
  /** The values of the `:name` segments of the route's path. */
  params: Record<string, string>;
}

export interface AccountCall extends Call {
  world: World;
  account: Account;
}

export interface SiteCall extends AccountCall {
  site: Site;
}

/**
 * A call that the simulator answers. The value that `answer` returns is sent as JSON, or `{}` if there is none. If it
 * throws a `Refusal`, that is the reply.
 */
export interface Route<C extends Call> {
  method: Method;
  path: string;
  /** The value of `?action=`. A route without it answers only calls without that parameter. */
  action?: string;
  answer(call: C): unknown;
}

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
 * One call of the cloud. What `answer` returns is sent as JSON, nothing as `{}`; a `Refusal` that it throws becomes the
 * answer.
 */
export interface Route<C extends Call> {
  method: Method;
  path: string;
  /** The value of `?action=`; a route without it serves calls without it only. */
  action?: string;
  answer(call: C): unknown;
}

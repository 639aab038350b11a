import type { IncomingHttpHeaders } from 'node:http';
import type { Account } from './account/account.ts';
import type { Cloud } from './cloud.ts';
import type { Site } from './sites/site.ts';
import type { World } from './world.ts';

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/** A request as it came in. */
export interface Received {
  method: Method;
  /** Path and query as they were sent. */
  address: string;
  /** The parts of the path, decoded. */
  segments: string[];
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** Parsed JSON or form fields. Never trust its shape: `read(body, …)` checks it. */
  body: unknown;
}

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

/** An answer that is more than a record. */
export class Reply {
  readonly status: number;
  readonly body: unknown;
  readonly headers: Record<string, string>;

  constructor(status: number, body: unknown, headers: Record<string, string> = {}) {
    this.status = status;
    this.body = body;
    this.headers = headers;
  }
}

export class Refusal extends Error {
  readonly status: number;
  readonly body: unknown;

  constructor(status: number, body: unknown = { error: `status ${status}` }) {
    super(`refused with ${status}`);
    this.status = status;
    this.body = body;
  }
}

/** What a call names, if it exists. Otherwise the call is refused. */
export function existing<T>(thing: T | undefined): T {
  if (thing === undefined) throw new Refusal(404);
  return thing;
}

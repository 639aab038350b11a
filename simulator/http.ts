import type { IncomingHttpHeaders } from 'node:http';

export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/** A request as it was received. */
export interface Received {
  method: Method;
  /** The path and query as they were sent. */
  address: string;
  /** The parts of the path, decoded. */
  segments: string[];
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** Parsed JSON or form fields. Never trust its shape: `read(body, …)` checks it. */
  body: unknown;
}

/** A reply with a status and headers of its own. */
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

/** Returns the value if it exists. Otherwise refuses the call with 404. */
export function existing<T>(thing: T | undefined): T {
  if (thing === undefined) throw new Refusal(404);
  return thing;
}

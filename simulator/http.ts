import type { IncomingHttpHeaders } from 'node:http';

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

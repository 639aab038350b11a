/*
 * Runs the simulated cloud as an HTTP server. Each request is read in full, matched against the
 * faults ordered for its caller, and then answered by the dispatcher or by the fault. Anything
 * thrown on the way ends up in one handler, which turns it into a reply. All requests to a server
 * share one Cloud, so its state lasts as long as the server object.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { setTimeout as wait } from 'node:timers/promises';
import { Cloud } from './cloud.ts';
import { answer, callerOf } from './dispatch.ts';
import { type Method, type Received, Refusal, Reply } from './http.ts';

const crossOrigin = {
  'access-control-allow-origin': '*',
  'access-control-allow-methods': 'GET, POST, PUT, DELETE',
  'access-control-allow-headers':
    'authorization, content-type, accept, accept-language, cache-control, x-zyn-api-version, x-simulator-account',
  'access-control-max-age': '600',
};

const greatestBody = 1_000_000;

/**
 * The whole cloud on one port: REST, health and sign-on differ by their paths. `tell` is called with each e-mail that
 * the cloud would send.
 */
export function createSimulator(tell: (line: string) => void = () => {}): Server {
  const cloud = new Cloud(tell);
  // The server isn't listening yet; the caller has to start it.
  const server = createServer((request, response) => {
    serve(cloud, request, response).catch((error: unknown) => {
      // The request broke off before its body had arrived, so there is no point in a reply.
      if (!request.complete) response.destroy();
      else send(response, replyTo(error, request));
    });
  });
  // Longer than the time between two polls of the app. Otherwise, a connection could be closed just when the next poll
  // starts, which then fails.
  server.keepAliveTimeout = 60_000;
  return server;
}

async function serve(cloud: Cloud, request: IncomingMessage, response: ServerResponse): Promise<void> {
  // Preflights are answered before orders are looked at, so they never use up a fault.
  if (request.method === 'OPTIONS') return send(response, new Reply(200, {}));
  const received = await receive(request);
  // A request that can't be read throws one line earlier and so takes no order.
  const order = cloud.orders.take(callerOf(cloud, received), received);
  if (order?.delayInSeconds) await wait(order.delayInSeconds * 1000);
  // A delay alone is no fault: the call waits and is then answered as usual. The comparison with
  // undefined matters, because status 0 is a fault as well.
  const isFault = order && (order.noAnswer || order.status !== undefined || order.body !== undefined);
  if (!isFault) return send(response, answer(cloud, received));

  // Makes the changes of the call but drops its reply, as if the answer had been lost on the way.
  if (order.carriedOut) answer(cloud, received);
  if (order.noAnswer) return;
  if (order.status === 0) response.destroy();
  else send(response, new Reply(order.status ?? 200, order.body ?? { error: 'an ordered fault' }));
}

async function receive(request: IncomingMessage): Promise<Received> {
  const address = request.url ?? '/';
  // Splits at the first question mark only: 'a?b=1?2' gives the path 'a' and the query 'b=1?2'.
  const [path, query = ''] = address.split(/\?(.*)/s);
  return {
    method: request.method as Method,
    address,
    segments: path.split('/').filter(Boolean).map(decodeSegment),
    query: new URLSearchParams(query),
    headers: request.headers,
    body: parseBody(await readText(request), request.headers['content-type']),
  };
}

/**
 * Runs after the path is split, so an encoded slash stays inside its segment: 'a%2Fb' becomes the
 * single segment 'a/b'.
 */
function decodeSegment(segment: string): string {
  try {
    return decodeURIComponent(segment);
  } catch {
    throw new Refusal(400, { error: 'malformed path' });
  }
}

async function readText(request: IncomingMessage): Promise<string> {
  const chunks: Buffer[] = [];
  let length = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    length += chunk.length;
    // The rest of a body that is too large is read but dropped. Otherwise, the client wouldn't get the reply.
    if (length <= greatestBody) chunks.push(chunk);
  }
  if (length > greatestBody) throw new Refusal(413);
  // The chunks are joined before decoding, because a character of several bytes can be spread over
  // two of them.
  return Buffer.concat(chunks).toString();
}

/**
 * An empty body is undefined rather than an error. In a form, the last of several equal names
 * wins. Without a content type, the body is read as JSON.
 */
function parseBody(content: string, type = ''): unknown {
  if (content === '') return undefined;
  if (type.startsWith('application/x-www-form-urlencoded')) return Object.fromEntries(new URLSearchParams(content));
  try {
    return JSON.parse(content) as unknown;
  } catch {
    throw new Refusal(400, { error: 'the body is not JSON' });
  }
}

function replyTo(error: unknown, request: IncomingMessage): Reply {
  if (error instanceof Refusal) return new Reply(error.status, error.body);
  console.error(request.method, request.url, error);
  return new Reply(500, { error: 'the simulator failed; its console says why' });
}

/**
 * The reply's own headers come last, so they can replace the defaults.
 */
function send(response: ServerResponse, reply: Reply): void {
  const isText = typeof reply.body === 'string';
  response.writeHead(reply.status, {
    ...crossOrigin,
    'content-type': isText ? 'text/plain; charset=utf-8' : 'application/json',
    'cache-control': 'no-store',
    ...reply.headers,
  });
  response.end(isText ? reply.body : JSON.stringify(reply.body));
}

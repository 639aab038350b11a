/*
 * Runs a simulator inside the test process and talks to it over real HTTP. Creating a `TestCloud`
 * registers `node:test` hooks that start and stop the server, so requests work only between
 * `before` and `after`. `signIn` goes through the authorization code flow with PKCE and hands the
 * tokens to a `SignedIn`, whose calls return to `TestCloud.send` with a bearer token added.
 */
import assert from 'node:assert/strict';
import { createHash } from 'node:crypto';
import type { AddressInfo } from 'node:net';
import { after, before } from 'node:test';
import { demoPassword } from './demo-accounts.ts';
import { createSimulator } from './server.ts';
import { registeredApp } from './sign-on/registered-app.ts';

export interface Answer {
  status: number;
  /** The parsed JSON. Untyped, to keep the tests short. */
  // eslint-disable-next-line @typescript-eslint/no-explicit-any
  body: any;
}

/** Starts a simulator on a free port for the tests of one file. */
export class TestCloud {
  private readonly server = createSimulator();

  constructor() {
    // Port 0 lets the system choose a free port, so test files that run at the same time don't
    // collide.
    before(() => new Promise<void>((resolve) => this.server.listen(0, '127.0.0.1', resolve)));
    after(() => {
      // Connections that `fetch` keeps alive could otherwise hold the server open after the last
      // test.
      this.server.closeAllConnections();
      this.server.close();
    });
  }

  /**
   * Read anew for each request, since the port is known only once the server listens.
   */
  get address(): string {
    return `http://127.0.0.1:${(this.server.address() as AddressInfo).port}`;
  }

  async send(method: string, path: string, body?: unknown, headers: Record<string, string> = {}): Promise<Answer> {
    const isForm = body instanceof URLSearchParams;
    // Redirects aren't followed because `signIn` needs the `location` header itself. For a form,
    // `fetch` derives the content type from the `URLSearchParams`. The caller's headers come last
    // and so win over the defaults.
    const response = await fetch(`${this.address}/${path}`, {
      method,
      redirect: 'manual',
      headers: { 'x-zyn-api-version': '13', ...(isForm ? {} : { 'content-type': 'application/json' }), ...headers },
      body: isForm ? body : JSON.stringify(body),
    });
    const answer = await response.text();
    const location = response.headers.get('location');
    // A redirect's target takes the place of the body. Only text that starts with `{` is parsed,
    // so an empty answer gives an empty string.
    return { status: response.status, body: location ?? (answer.startsWith('{') ? JSON.parse(answer) : answer) };
  }

  form(path: string, fields: Record<string, string>): Promise<Answer> {
    return this.send('POST', path, new URLSearchParams(fields));
  }

  /**
   * Without the encoding, the `+` of a tagged address would be read as a space in the query.
   */
  async mailsTo(address: string): Promise<{ subject: string; text: string }[]> {
    return (await this.send('GET', `simulator/mails?to=${encodeURIComponent(address)}`)).body.elements;
  }

  /** Signs in as the app does. An address with a tag (`owner+rename@example.com`) has a world of its own. */
  async signIn(email: string, password = demoPassword): Promise<SignedIn> {
    // PKCE allows 43 to 128 characters. The hash of this verifier goes out with the authorization
    // request, and the verifier itself with the token request, so both must use the same value.
    const verifier = 'v'.repeat(75);
    const client = { client_id: registeredApp.clientId, redirect_uri: registeredApp.redirectUri };
    const session = await this.form('ezu/api/v1/mfa/validate/full', { username: email, password });
    assert.equal(session.status, 200, JSON.stringify(session.body));
    const query = new URLSearchParams({
      ...client,
      response_type: 'code',
      scope: 'profile openid',
      state: 's'.repeat(32),
      code_challenge_method: 'S256',
      code_challenge: createHash('sha256').update(verifier).digest('base64url'),
      sessionToken: session.body.access_token,
    });
    const callback = await this.send('GET', `as/authorization.oauth2?${query}`);
    const code = new URL(callback.body).searchParams.get('code') ?? '';
    const tokens = await this.form('as/token.oauth2', {
      ...client,
      code,
      code_verifier: verifier,
      grant_type: 'authorization_code',
    });
    return new SignedIn(this, email, tokens.body);
  }
}

export class SignedIn {
  readonly tokens: { access_token: string; refresh_token: string; expires_in: number };
  private readonly cloud: TestCloud;
  private readonly email: string;

  constructor(cloud: TestCloud, email: string, tokens: SignedIn['tokens']) {
    this.cloud = cloud;
    this.email = email;
    this.tokens = tokens;
  }

  /** A call below `/api/`. */
  send(method: string, path: string, body?: unknown): Promise<Answer> {
    return this.cloud.send(method, `api/${path}`, body, { authorization: `Bearer ${this.tokens.access_token}` });
  }

  /** Moves the time of this account's world forward. */
  async forward(seconds: number): Promise<void> {
    // Goes through the cloud directly, as `this.send` would put `api/` before the path.
    await this.cloud.send('POST', 'simulator/clock', { account: this.email, seconds });
  }

  /**
   * Fails the test on a status other than 200 and shows the answer; use `send` to examine a
   * refusal.
   */
  async get(path: string): Promise<Answer['body']> {
    const { status, body } = await this.send('GET', path);
    assert.equal(status, 200, `GET ${path}: ${JSON.stringify(body)}`);
    return body;
  }
}

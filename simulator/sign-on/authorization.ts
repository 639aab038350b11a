import { createHash } from 'node:crypto';
import { oneOf, read, text } from '../body.ts';
import { type Call, Refusal, Reply, type Route } from '../route.ts';

const clientId = '00000000-0000-4000-8000-000000000001';
const redirectUri = 'http://localhost:8101/portal';
const accessTokenLifetime = 900;

const refuse = (error: string, error_description: string) => new Refusal(400, { error, error_description });

function authorize({ cloud, query }: Call): Reply {
  const asked = (name: string) => query.get(name) ?? '';
  if (asked('client_id') !== clientId || asked('redirect_uri') !== redirectUri) {
    throw refuse('invalid_request', 'unknown client or redirect address');
  }
  if (asked('response_type') !== 'code' || asked('code_challenge_method') !== 'S256') {
    throw refuse('invalid_request', 'only the authorization code flow with S256 is offered');
  }
  const account = cloud.signOn.sessions.take(asked('sessionToken'));
  if (!account) throw refuse('access_denied', 'the session has ended');
  const code = cloud.signOn.codes.issue({ account, clientId, redirectUri, codeChallenge: asked('code_challenge') });
  return new Reply(302, {}, { location: `${redirectUri}?code=${code}&state=${encodeURIComponent(asked('state'))}` });
}

function exchangeCode({ cloud, body }: Call) {
  const sent = read(body, { client_id: text, redirect_uri: text, code: text, code_verifier: text });
  const granted = cloud.signOn.codes.take(sent.code);
  const challenge = createHash('sha256').update(sent.code_verifier).digest('base64url');
  if (
    granted?.clientId !== sent.client_id ||
    granted.redirectUri !== sent.redirect_uri ||
    granted.codeChallenge !== challenge
  ) {
    throw refuse('invalid_grant', 'the code is not valid');
  }
  return {
    access_token: cloud.signOn.tokens.accessToken(granted.account, accessTokenLifetime),
    refresh_token: cloud.signOn.refreshTokens.issue({ account: granted.account, clientId }),
    expires_in: accessTokenLifetime,
  };
}

function refresh({ cloud, body }: Call) {
  const sent = read(body, { client_id: text, refresh_token: text });
  const granted = cloud.signOn.refreshTokens.find(sent.refresh_token);
  if (granted?.clientId !== sent.client_id) throw refuse('invalid_grant', 'the refresh token is not valid');
  return {
    access_token: cloud.signOn.tokens.accessToken(granted.account, accessTokenLifetime),
    expires_in: accessTokenLifetime,
  };
}

export const authorization: Route<Call>[] = [
  { method: 'GET', path: 'as/authorization.oauth2', answer: authorize },
  {
    method: 'POST',
    path: 'as/token.oauth2',
    answer: (call) => {
      const { grant_type } = read(call.body, { grant_type: oneOf(['authorization_code', 'refresh_token']) });
      return grant_type === 'refresh_token' ? refresh(call) : exchangeCode(call);
    },
  },
];

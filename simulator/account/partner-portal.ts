/*
 * Takes a signed-in user to the partner portal without another sign-in. One call hands out an
 * access token that lasts 300 seconds, and the portal's page reads the email back from it, or
 * answers 401 if it yields none.
 */
import { Refusal, Reply } from '../http.ts';
import type { AccountCall, Call, Route } from '../route.ts';

const lifetimeInSeconds = 300;

export const partnerAccess: Route<AccountCall>[] = [
  {
    method: 'GET',
    path: 'promotional/partner/accessDetails',
    // The address repeats the Host header, so the portal is reached under the same name as this
    // call.
    answer: ({ cloud, account, headers }) => ({
      elements: [
        {
          jwt: cloud.signOn.tokens.accessToken(account, lifetimeInSeconds),
          portalUrl: `http://${headers.host}/partner`,
        },
      ],
    }),
  },
];

export const partnerPortal: Route<Call>[] = [
  {
    method: 'GET',
    path: 'partner',
    answer: ({ cloud, query }) => {
      const email = cloud.signOn.tokens.emailIn(query.get('partnerToken') ?? '');
      if (!email) throw new Refusal(401);
      return new Reply(200, `The partner portal of ${email}.`);
    },
  },
];

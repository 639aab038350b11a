import { read, text } from '../body.ts';
import { type Call, Refusal, type Route } from '../route.ts';

const refuse = (error_description: string) => new Refusal(400, { error: 'invalid_grant', error_description });

export const credentials: Route<Call>[] = [
  {
    method: 'POST',
    path: 'ezu/api/v1/mfa/validate/full',
    answer: ({ cloud, body }) => {
      const { username, password } = read(body, { username: text, password: text });
      const account = cloud.accountOf(username);
      if (account?.password !== password) throw refuse('wrong user name or password');
      if (account.isLocked) throw refuse('account locked');
      if (!account.isActivated) throw refuse('account disabled');
      return { access_token: cloud.signOn.sessions.issue(account) };
    },
  },
];

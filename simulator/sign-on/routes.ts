import { Reply } from '../http.ts';
import type { Call, Route } from '../route.ts';
import { authorization } from './authorization.ts';
import { credentials } from './credentials.ts';
import { registration } from './registration.ts';

export const signOnRoutes: Route<Call>[] = [
  ...credentials,
  ...authorization,
  ...registration,
  // The address that the sign-on service redirects to. The app reads the code and the state from it.
  { method: 'GET', path: 'portal', answer: () => new Reply(200, 'Signed in. You can close this page.') },
];

import { Reply } from '../http.ts';
import type { Call, Route } from '../route.ts';
import { authorization } from './authorization.ts';
import { credentials } from './credentials.ts';
import { registration } from './registration.ts';

export const signOnRoutes: Route<Call>[] = [
  ...credentials,
  ...authorization,
  ...registration,
  // The address to which the sign-on service sends the browser back. The app reads code and state from it.
  { method: 'GET', path: 'portal', answer: () => new Reply(200, 'Signed in. You can close this page.') },
];

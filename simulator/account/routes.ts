import { read } from '../body.ts';
import type { AccountCall, Route } from '../route.ts';
import { mspTakeover } from './msp-takeover.ts';
import { partnerAccess } from './partner-portal.ts';
import { mobileDevice } from './public.ts';
import { users } from './users.ts';

export const accountRoutes: Route<AccountCall>[] = [
  ...mspTakeover,
  ...partnerAccess,
  ...users,
  // Where phones register for push notifications, which the simulator does not send.
  { method: 'POST', path: 'mobileDevice', answer: ({ body }) => void read(body, mobileDevice) },
];

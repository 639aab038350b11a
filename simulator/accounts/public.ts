/*
 * Answers the health check with a fixed status, without needing an account.
 */
import { type Call, type Route } from '../route.ts';

export const publicRoutes: Route<Call>[] = [{ method: 'GET', path: 'health', answer: () => ({ status: 'ok' }) }];

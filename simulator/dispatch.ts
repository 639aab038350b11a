/*
 * Takes a received call to the route that answers it. Calls outside the `api` area go straight to
 * the open routes. The others first need an account, then get its world, and are matched against
 * the account routes or the routes of one site. Refusals are thrown as `Refusal`, so a returned
 * `Reply` comes from a route that matched.
 */
import { partnerPortal } from './account/partner-portal.ts';
import { apiVersion, publicRoutes } from './account/public.ts';
import { accountRoutes } from './account/routes.ts';
import { clientRoutes } from './clients/routes.ts';
import type { Cloud } from './cloud.ts';
import { controls } from './controls.ts';
import { deviceRoutes } from './devices/routes.ts';
import { guestPortalSettings } from './guest-portal/guest-portal-settings.ts';
import { type Received, Refusal, Reply } from './http.ts';
import { monitoringRoutes } from './monitoring/routes.ts';
import { networkRoutes } from './networks/routes.ts';
import { bluetooth } from './onboarding/bluetooth.ts';
import { newSiteRoutes, onboardingRoutes } from './onboarding/routes.ts';
import { portRoutes } from './ports/routes.ts';
import type { Call, Route } from './route.ts';
import { signOnRoutes } from './sign-on/routes.ts';
import { siteRoutes } from './sites/routes.ts';
import { catchUp } from './sites/rules/life.ts';
import { sites } from './sites/sites.ts';

/**
 * These are matched with the area still in front, and without looking up an account.
 */
const openRoutes = [...publicRoutes, ...partnerPortal, ...signOnRoutes, ...controls, ...bluetooth];
const allAccountRoutes = [...accountRoutes, ...sites, ...newSiteRoutes];
const allSiteRoutes = [
  ...siteRoutes,
  ...onboardingRoutes,
  ...deviceRoutes,
  ...portRoutes,
  ...networkRoutes,
  ...clientRoutes,
  ...monitoringRoutes,
  ...guestPortalSettings,
];

/** Runs a call and returns its reply, without ordered faults. */
export function answer(cloud: Cloud, received: Received): Reply {
  const [area, ...path] = received.segments;
  if (area === 'api' || area === 'public' || area === 'health') checkVersion(received);
  const call: Call = { ...received, cloud, params: {} };
  // `params` starts empty here, because `run` fills it in once a route matches.
  if (area !== 'api') return run(openRoutes, call, received.segments);

  const account = cloud.accountOf(callerOf(cloud, received) ?? '');
  // An unknown account and a locked one get the same 401.
  if (!account || account.isLocked) throw new Refusal(401);
  const world = cloud.worldOf(account.email);
  if (!received.headers.authorization) world.arrive(account);
  // Every site of the world is caught up, not just the one in the path, as account routes can
  // concern several sites.
  for (const site of world.sites.values()) catchUp(site);
  const [resource, siteId, ...sitePath] = path;
  // `sites/office` has no further segments and stays with the account routes.
  // `sites/office/guestPortalSettings` goes to the site routes, which see just
  // `guestPortalSettings`. It is a function so that `lag` can run it.
  const carryOut = () =>
    resource !== 'sites' || sitePath.length === 0
      ? run(allAccountRoutes, { ...call, world, account }, path)
      : run(allSiteRoutes, { ...call, world, account, site: world.siteOf(account, siteId) }, sitePath);
  const isRead = received.method === 'GET';
  // The key joins account and address, so reads by different accounts or of different addresses
  // stay apart.
  return isRead ? world.lag.read(`${account.email} ${received.address}`, carryOut) : world.lag.write(carryOut);
}

/** The address of the account that makes the call. Tests and the gallery send it in a header if they have no token. */
export function callerOf(cloud: Cloud, received: Received): string | undefined {
  // An address found through the token takes precedence over the header.
  return signedInAddress(cloud, received) ?? received.headers['x-simulator-account']?.toString();
}

function signedInAddress(cloud: Cloud, { headers }: Received): string | undefined {
  const token = /^Bearer (.+)$/.exec(headers.authorization ?? '')?.[1];
  return token && cloud.signOn.tokens.emailIn(token);
}

/**
 * Throws if the version doesn't fit, so the caller needs no result to look at.
 */
function checkVersion({ segments, headers }: Received): void {
  // An app of any version must be able to ask whether it is still supported.
  if (segments.join('/') === 'public/portalManager') return;
  if (headers['x-zyn-api-version'] === String(apiVersion)) return;
  throw new Refusal(400, { error: `X-ZYN-API-VERSION must be ${apiVersion}` });
}

function run<C extends Call>(routes: Route<C>[], call: C, segments: string[]): Reply {
  // A missing parameter gives null, which would never equal the undefined `action` of a route
  // without one.
  const action = call.query.get('action') ?? undefined;
  for (const route of routes) {
    // The first match wins, so the order of the routes matters. A path without parameters gives an
    // empty object, which still counts as a match.
    const params = route.method === call.method && route.action === action && matchPath(route.path, segments);
    if (!params) continue;
    const result = route.answer({ ...call, params });
    // A route can return plain data, or nothing, which becomes an empty object with status 200. It
    // returns a `Reply` itself if it needs another status.
    return result instanceof Reply ? result : new Reply(200, result ?? {});
  }
  throw new Refusal(404, { error: 'no such call' });
}

/** Returns the values of the `:name` segments if the path matches the pattern, otherwise undefined. */
function matchPath(pattern: string, segments: string[]): Record<string, string> | undefined {
  // The pattern `sites/:siteId` and the segments `sites`, `office` give `{ siteId: 'office' }`. A
  // different number of segments never matches.
  const expected = pattern.split('/');
  if (expected.length !== segments.length) return undefined;
  const params: Record<string, string> = {};
  for (const [index, name] of expected.entries()) {
    if (name.startsWith(':')) params[name.slice(1)] = segments[index];
    else if (name !== segments[index]) return undefined;
  }
  return params;
}

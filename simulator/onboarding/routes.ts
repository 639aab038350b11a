/*
 * Joins the route lists of the onboarding calls into two tables, kept apart because their handlers
 * receive different arguments: a SiteCall or an AccountCall.
 */
import type { AccountCall, Route, SiteCall } from '../route.ts';
import { extendNetwork } from './extend-network.ts';
import { initialSetup } from './initial-setup.ts';
import { potentialSite } from './potential-site.ts';
import { replaceDevice } from './replace-device.ts';

export const onboardingRoutes: Route<SiteCall>[] = [...extendNetwork, ...replaceDevice];

/** The calls that need no site. */
export const newSiteRoutes: Route<AccountCall>[] = [...initialSetup, ...potentialSite];

/*
 * Answers with the template that newWiredNetwork makes in view of the site's present wired
 * networks, joined with the site's port mappings.
 */
import { portMappingsOf } from '../ports/rules/network-mapping.ts';
import type { Route, SiteCall } from '../route.ts';
import { newWiredNetwork } from './state/templates.ts';

/** The default settings of a new wired network. */
export const defaultWiredNetwork: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'defaultWiredNetwork',
    answer: ({ site }) => ({ ...newWiredNetwork(site.networks.wired), devicePortMappings: portMappingsOf(site) }),
  },
];

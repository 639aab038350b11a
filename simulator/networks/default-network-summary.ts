/*
 * Answers with the template of a new wireless network, joined with the site's access points and a
 * disabled allow list.
 */
import type { Route, SiteCall } from '../route.ts';
import { accessPointsRecord } from './networks-summary.ts';
import { newWirelessNetwork } from './state/templates.ts';

/** The default settings of a new wireless network. */
export const defaultNetworkSummary: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'defaultNetworkSummary',
    // Since no network is passed, accessPointsRecord marks each access point as bound.
    answer: ({ site }) => ({
      ...newWirelessNetwork(),
      accessPoints: accessPointsRecord(site),
      allowList: { id: 'new', allowListState: 'allowed', isAllowListEnabled: false, isExtendAllowListEnabled: false },
    }),
  },
];

/** Where the clients of a network may go, as wired and wireless networks have it. */
export interface AccessRestriction {
  isRestrictedAccess: boolean;
  /** Restricted clients reach the Internet unless something else is said. */
  isInternetAllowed?: boolean;
  isIntraSubnetTrafficAllowed?: boolean;
  isSpecificDestinationsAllowed?: boolean;
  allowedDestinations: string[];
}

/** What the cloud calls its parts. */
export const RESTRICTION_MEMBERS = [
  'isAccessRestricted',
  'isInternetAllowed',
  'isIntraSubnetTrafficAllowed',
  'isSpecificDestinationsAllowed',
  'allowedDestinations',
];

/** The text, as a translation key, for what is wrong with a restriction on a site whose gateway keeps to each part. */
export function getRestrictedAccessErrorStrKey(network: AccessRestriction): string | null {
  const { isInternetAllowed = true, isIntraSubnetTrafficAllowed, isSpecificDestinationsAllowed } = network;
  if (!network.isRestrictedAccess) {
    return null;
  }
  if (!isInternetAllowed && !isIntraSubnetTrafficAllowed && !isSpecificDestinationsAllowed) {
    return 'network-access-control.error-all-toggle-disabled';
  }
  return isSpecificDestinationsAllowed && !network.allowedDestinations.length
    ? 'network-access-control.error-ip-empty-list'
    : null;
}

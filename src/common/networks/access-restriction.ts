/** What the clients of a network may reach. Wired and wireless networks have the same settings for it. */
export interface AccessRestriction {
  isRestrictedAccess: boolean;
  /** Undefined means true. */
  isInternetAllowed?: boolean;
  isIntraSubnetTrafficAllowed?: boolean;
  isSpecificDestinationsAllowed?: boolean;
  allowedDestinations: string[];
}

/** The names of these settings in the cloud's records. */
export const RESTRICTION_MEMBERS = [
  'isAccessRestricted',
  'isInternetAllowed',
  'isIntraSubnetTrafficAllowed',
  'isSpecificDestinationsAllowed',
  'allowedDestinations',
];

/**
 * The translation key of the error if the clients may reach nothing at all, or specific destinations without any in the
 * list. Only for sites whose gateway supports each of these settings.
 */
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

/** What the clients of a network may reach. Wired and wireless networks have the same settings for it. */
export interface AccessRestriction {
  isRestrictedAccess: boolean;
  /** Undefined means true. */
  isInternetAllowed?: boolean;
  isIntraSubnetTrafficAllowed?: boolean;
  isSpecificDestinationsAllowed?: boolean;
  allowedDestinations: string[];
}

/** For the data sources: a change of one member writes them all, since the list belongs to its switch. */
export const DESTINATIONS_TOGETHER = ['isSpecificDestinationsAllowed', 'allowedDestinations'];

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

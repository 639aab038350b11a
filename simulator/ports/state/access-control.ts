/*
 * Defines the RADIUS settings for ports by reusing four members of the networks' RADIUS settings,
 * so both follow the same rules, and gives the initial values: no servers, and both flags off.
 */
import { record } from '../../body.ts';
import { radiusMembers } from '../../networks/state/radius-settings.ts';

const { isRadiusAccountingEnabled, radiusServerPrimary, isSecondaryRadiusServerEnabled, radiusServerSecondary } =
  radiusMembers;

/** The RADIUS servers for the ports of a site. */
export const accessControlSettings = record({
  isRadiusAccountingEnabled,
  radiusServerPrimary,
  isSecondaryRadiusServerEnabled,
  radiusServerSecondary,
});

export const startAccessControl: ReturnType<typeof accessControlSettings> = {
  isRadiusAccountingEnabled: false,
  radiusServerPrimary: null,
  isSecondaryRadiusServerEnabled: false,
  radiusServerSecondary: null,
};

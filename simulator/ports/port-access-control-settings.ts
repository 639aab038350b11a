import { record } from '../body.ts';
import type { Route, SiteCall } from '../route.ts';
import { radiusMembers } from '../networks/radius-settings.ts';

const { isRadiusAccountingEnabled, radiusServerPrimary, isSecondaryRadiusServerEnabled, radiusServerSecondary } =
  radiusMembers;
const settings = record({
  isRadiusAccountingEnabled,
  radiusServerPrimary,
  isSecondaryRadiusServerEnabled,
  radiusServerSecondary,
});

export const startPortAccessControl: ReturnType<typeof settings> = {
  isRadiusAccountingEnabled: false,
  radiusServerPrimary: null,
  isSecondaryRadiusServerEnabled: false,
  radiusServerSecondary: null,
};

export const portAccessControlSettings: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'portAccessControlSettings',
    answer: ({ site }) => site.networks.portAccessControl,
  },
  {
    method: 'PUT',
    path: 'portAccessControlSettings',
    answer: ({ site, body }) => {
      site.networks.portAccessControl = settings(body);
      return site.networks.portAccessControl;
    },
  },
];

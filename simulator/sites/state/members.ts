import type { ApiUserSiteRole } from '../../../src/common/vocabulary/api-enums.ts';

/** A managed service provider: a firm that runs networks for others. */
export interface Provider {
  id: string;
  name: string;
}

/** Somebody's place on a site. The first administrator is the primary account. */
export interface Member {
  email: string;
  role: ApiUserSiteRole;
  /** False until an invited user signs in. */
  isActivated: boolean;
  /** Others can neither revoke nor hand over a locked place. */
  isLocked: boolean;
}

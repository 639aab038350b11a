import type { ApiUserSiteRole } from '../../../src/common/vocabulary/api-enums.ts';

/** A managed service provider: a company that manages networks for others. */
export interface Provider {
  id: string;
  name: string;
}

/** A person's access to a site. The first administrator is the primary account. */
export interface Member {
  email: string;
  role: ApiUserSiteRole;
  /** False until an invited user signs in. */
  isActivated: boolean;
  /** Others can't remove or transfer a locked access. */
  isLocked: boolean;
}

import { Injectable } from '@angular/core';
import { type Site } from '@common/sites/site';
import { type SiteContainer } from '@common/sites/site-container';
import { displayZone } from '@common/vocabulary/display-zone';
import { UserSiteRole } from './user-site-role';
import { SelectedEntityService } from './selected-entity-service';

/** The open site. Calls of the cloud are about this site, and dates are shown in its time zone. */
@Injectable({ providedIn: 'root' })
export class SelectedSiteService extends SelectedEntityService<Site, SiteContainer> {
  override setSelected(site: Site | undefined): boolean {
    if (site?.timezoneIana) {
      displayZone.next(site.timezoneIana);
    }
    return super.setSelected(site);
  }

  /** Undefined if the app doesn't know the role. */
  getUserRoleOnSite(): UserSiteRole | undefined {
    const site = this.getSelected();
    return site ? site.getUserRoleOnSite() : UserSiteRole.ADMINISTRATOR;
  }

  isUserAdministratorOnSite(): boolean {
    return this.getUserRoleOnSite() === UserSiteRole.ADMINISTRATOR;
  }

  isMspManagedSite(): boolean {
    return !!this.getSelected()?.isMspManagedSite();
  }

  getSiteTimezoneIana(): string | undefined {
    return this.getSelected()?.timezoneIana;
  }
}

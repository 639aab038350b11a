import { Injectable } from '@angular/core';
import { defer, finalize, type Observable, tap } from 'rxjs';
import { type Site } from '@common/sites/site';
import { type SiteContainer } from '@common/sites/site-container';
import { displayZone } from '@common/vocabulary/display-zone';
import { UserSiteRole } from './user-site-role';
import { SelectedEntityService } from './selected-entity-service';

/** The open site. Calls of the cloud are about this site, and dates are shown in its time zone. */
@Injectable({ providedIn: 'root' })
export class SelectedSiteService extends SelectedEntityService<Site, SiteContainer> {
  private readonly givenUp = new Set<string>();

  override setSelected(site: Site | undefined): boolean {
    if (site && site.id !== this.getSelectedId()) {
      // Users can be invited to the site again.
      this.givenUp.delete(site.id);
    }
    if (site?.timezoneIana) {
      displayZone.next(site.timezoneIana);
    }
    return super.setSelected(site);
  }

  /**
   * For a command that deletes a site or ends the user's own access to it. The site counts as given up from the
   * beginning, since other calls can be refused before the command is answered. If the command is refused, it ends
   * without an answer, and the site counts as before.
   */
  giveUpBy<Answer>(command: Observable<Answer>, siteId: string): Observable<Answer> {
    return defer(() => {
      let isAnswered = false;
      this.givenUp.add(siteId);
      return command.pipe(
        tap(() => (isAnswered = true)),
        finalize(() => isAnswered || this.givenUp.delete(siteId)),
      );
    });
  }

  /** Whether the user has given up this site. Then no message is needed when it can't be opened any more. */
  isGivenUp(siteId: string): boolean {
    return this.givenUp.has(siteId);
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

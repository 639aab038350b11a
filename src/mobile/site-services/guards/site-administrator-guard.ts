import { inject, Injectable } from '@angular/core';
import { type CanActivate, mapToCanActivate } from '@angular/router';
import { SelectedSiteService } from '@common/session/selected-site-service';

/** For pages that change the site: operators only look. */
@Injectable({ providedIn: 'root' })
export class SiteAdministratorGuard implements CanActivate {
  private readonly selectedSiteService = inject(SelectedSiteService);

  canActivate(): boolean {
    return this.selectedSiteService.isUserAdministratorOnSite();
  }
}

/** Part of a route that operators don't get into. */
export const forAdministrators = { canActivate: mapToCanActivate([SiteAdministratorGuard]) };

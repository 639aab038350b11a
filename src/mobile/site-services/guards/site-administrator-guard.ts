import { inject, Injectable } from '@angular/core';
import { type CanActivate, mapToCanActivate } from '@angular/router';
import { SelectedSiteService } from '@common/session/selected-site-service';

/** For pages that change the site. Operators can't open them. */
@Injectable({ providedIn: 'root' })
export class SiteAdministratorGuard implements CanActivate {
  private readonly selectedSiteService = inject(SelectedSiteService);

  canActivate(): boolean {
    return this.selectedSiteService.isUserAdministratorOnSite();
  }
}

/** The part of a route that keeps operators out. */
export const forAdministrators = { canActivate: mapToCanActivate([SiteAdministratorGuard]) };

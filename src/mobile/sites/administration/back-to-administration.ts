import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { SecurityService } from '@common/session/security-service';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { isPageShown } from '@mobile/components/while-shown';

/**
 * Returns a function that goes back to the administration page after the accounts of the site have changed. If users
 * have removed their own account (`formerAccount`), it leaves the site instead.
 */
export function backToAdministration(administrationPath: string): (formerAccount?: string) => void {
  const isShown = isPageShown();
  const navController = inject(NavController);
  const securityService = inject(SecurityService);
  const selectedSiteService = inject(SelectedSiteService);
  return (formerAccount) => {
    if (!isShown()) {
      return;
    }
    if (formerAccount === securityService.getCurrentUser()) {
      selectedSiteService.clearSelected();
      void navController.navigateRoot('/site-list');
    } else {
      void navController.navigateBack(administrationPath);
    }
  };
}

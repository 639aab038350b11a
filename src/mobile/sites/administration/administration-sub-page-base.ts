/*
 * Gives derived pages the data source, the path of the administration page and two ways to leave.
 * Cancelling goes back one level, while leaving after a change first decides whether the user
 * still belongs to the site.
 */
import { Directive, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { SecurityService } from '@common/session/security-service';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { AdministrationDataSource } from '@common/sites/administration-data-source';
import { isPageShown } from '@mobile/components/while-shown';
import { SITE_ID } from '@mobile/site-services/site-id';

/** The pages that change who manages the site. */
@Directive()
export abstract class AdministrationSubPageBase {
  protected readonly administrationDataSource = inject(AdministrationDataSource);
  protected readonly administrationPath = `${sitePath(inject(SITE_ID))}/administration`;

  private readonly isShown = isPageShown();
  private readonly navController = inject(NavController);
  private readonly securityService = inject(SecurityService);
  private readonly selectedSiteService = inject(SelectedSiteService);

  protected onCancel(): void {
    void this.navController.navigateBack(this.administrationPath);
  }

  /** Who has given up their own account on the site has no business there any more. */
  protected leavePage(formerAccount?: string): void {
    // An answer can arrive after the user has left the page, and navigating then would pull them
    // away from where they are.
    if (!this.isShown()) {
      return;
    }
    if (formerAccount === this.securityService.getCurrentUser()) {
      // Clears the selection before the site list opens, so that the list doesn't start with the
      // abandoned site still selected.
      this.selectedSiteService.clearSelected();
      void this.navController.navigateRoot('/site-list');
    } else {
      this.onCancel();
    }
  }
}

/*
 * Runs the whole sign-out on entering, without any input: it presents the overlay, sets the dark
 * theme, signs out and then navigates.
 */
import { Component, inject } from '@angular/core';
import { type ViewWillEnter } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { SecurityService } from '@common/session/security-service';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { ThemingService } from '@mobile/shell/platform/theming-service';

const OVERLAY_DURATION_MS = 2000;

/** Signs out and opens the sign-in page. */
@Component({ selector: 'app-sign-out', template: '' })
export class SignOutPage implements ViewWillEnter {
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly navController = inject(NavController);
  private readonly themingService = inject(ThemingService);
  private readonly securityService = inject(SecurityService);

  async ionViewWillEnter(): Promise<void> {
    // Awaited, so that the sign-out doesn't start before the overlay has been presented.
    await this.loadingSpinnerService.present('', OVERLAY_DURATION_MS, true);
    this.themingService.enableDarkTheme();
    // The sign-in page becomes the new root, so that there is no way back to the pages of the old
    // session.
    this.securityService.signOut().subscribe(() => void this.navController.navigateRoot('/login'));
  }
}

/*
 * Offers two ways on after a failed sign-up: back to the form, or forward to the help pages.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { SharedModule } from '@mobile/components/shared-module';

/** Says that no account could be created, and what to do now. */
@Component({
  selector: 'app-registration-failed',
  imports: [SharedModule],
  templateUrl: './registration-failed-page.html',
})
export class RegistrationFailedPage {
  private readonly navController = inject(NavController);

  protected readonly pageName = 'registration-failed';

  protected tryAgain(): void {
    // The address is given, so this also works without a history; navigateBack adds the animation
    // of going back.
    void this.navController.navigateBack('/create-account');
  }

  protected contactSupport(): void {
    void this.navController.navigateForward('/help/help-and-support');
  }
}

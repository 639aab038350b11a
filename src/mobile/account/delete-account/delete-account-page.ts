/*
 * Deletes the account once the user has confirmed it in a popup, then signs out and goes to the
 * sign-in page. `confirm` only opens the popup and hands over `deleteAccount` as its callback, so
 * nothing is deleted before the popup calls it.
 */
import { Component, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { switchMap } from 'rxjs';
import { UsersDataSource } from '@common/account/users-data-source';
import { SecurityService } from '@common/session/security-service';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { CodeConfirmationComponent } from './code-confirmation-component';

/** Deletes the user's account. */
@Component({
  selector: 'app-delete-account',
  imports: [SharedModule],
  templateUrl: './delete-account-page.html',
})
export class DeleteAccountPage {
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);
  private readonly securityService = inject(SecurityService);
  private readonly usersDataSource = inject(UsersDataSource);

  protected readonly deleteCheck = signal(false);

  protected confirm(): void {
    void this.popupService.open(CodeConfirmationComponent, { handler: () => this.deleteAccount() });
  }

  /** If the deletion fails, the data source shows the error message. */
  private deleteAccount(): void {
    // The sign-out starts only when the deletion has emitted, so a failed deletion leaves the
    // session alone.
    const deletion = this.usersDataSource.delete().pipe(switchMap(() => this.securityService.signOut()));
    // Navigation follows a success only. The empty error handler keeps RxJS from reporting the
    // failure as unhandled, and the page stays open.
    this.loadingSpinnerService
      .cover(deletion)
      .subscribe({ next: () => void this.navController.navigateRoot('/login'), error: () => {} });
  }
}

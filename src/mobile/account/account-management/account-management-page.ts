/*
 * Feeds the account menu: the user's address is read once on creation, the account is loaded in
 * the background, and whether deletion can be offered follows from it. The two methods lead to a
 * subpage or end the session.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { UsersDataSource } from '@common/account/users-data-source';
import { SecurityService } from '@common/session/security-service';
import { SharedModule } from '@mobile/components/shared-module';

/** The menu of the signed-in user's account. */
@Component({
  selector: 'app-account-management',
  imports: [SharedModule],
  templateUrl: './account-management-page.html',
})
export class AccountManagementPage {
  private readonly navController = inject(NavController);
  private readonly usersDataSource = inject(UsersDataSource);
  private readonly securityService = inject(SecurityService);

  readonly email = this.securityService.getCurrentUser();

  private readonly account = toSignal(this.usersDataSource.getFirstAnswer());
  /**
   * False until the account has arrived, since the signal is undefined until then.
   */
  readonly canDeleteAccount = computed(() => !!this.account()?.canDeleteAccount());

  protected open(page: string): void {
    void this.navController.navigateForward(`/account-management/${page}`);
  }

  protected signOut(): void {
    // Waits for the sign-out to answer before leaving. The login page becomes the new root, so
    // there is no way back to this menu.
    this.securityService.signOut().subscribe(() => void this.navController.navigateRoot('/login'));
  }
}

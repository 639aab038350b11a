import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { PageStack } from '@mobile/shell/page-stack';

/** The data that one step passes to the next. */
interface Enrolment {
  authenticatorKey?: string;
  recoveryEmail?: string;
}

/**
 * Opens the steps that switch on the second factor. Their data stays in memory: the browser would write the state of a
 * navigation to its history.
 */
@Injectable({ providedIn: 'root' })
export class EnrolmentSteps {
  private readonly navController = inject(NavController);
  private readonly pageStack = inject(PageStack);
  private readonly router = inject(Router);

  open(step: string, info?: Enrolment): void {
    void this.navController.navigateForward(`/account-management/security/${step}`, { info });
  }

  /**
   * Whether the page is opened by the previous step or by going back. The steps need the data of those before them, so
   * they can't be opened from outside.
   */
  canOpen(): boolean {
    // For navigations from outside, `info` is a text.
    return this.pageStack.isGoingBack || typeof this.router.currentNavigation()?.extras.info === 'object';
  }

  /** The data from the previous step. To be called while the page is created. */
  received(): Enrolment {
    return (this.router.currentNavigation()?.extras.info ?? {}) as Enrolment;
  }

  /** Closes the steps. */
  end(): void {
    void this.navController.navigateBack('/account-management/security');
  }
}

import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { PageStack } from '@mobile/shell/page-stack';

/** What the steps hand on to each other. */
interface Enrolment {
  authenticatorKey?: string;
  recoveryEmail?: string;
}

/**
 * The way from step to step. What they hand on stays in memory: the state of a navigation would be written to the
 * browser's history.
 */
@Injectable({ providedIn: 'root' })
export class EnrolmentSteps {
  private readonly navController = inject(NavController);
  private readonly pageStack = inject(PageStack);
  private readonly router = inject(Router);

  open(step: string, info?: Enrolment): void {
    void this.navController.navigateForward(`/account-management/security/${step}`, { info });
  }

  /** Whether the step before has led here, or the way back: the last step would go without a recovery address. */
  canOpen(): boolean {
    return this.pageStack.isGoingBack || !!this.router.currentNavigation()?.extras.info;
  }

  /** For a page that is being made: what the step before gave it. */
  received(): Enrolment {
    return (this.router.currentNavigation()?.extras.info ?? {}) as Enrolment;
  }

  /** Leaves the steps behind. */
  end(): void {
    void this.navController.navigateBack('/account-management/security');
  }
}

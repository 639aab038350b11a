import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

/**
 * The toolkit's navigation. It forgets which way a navigation goes when another one ends that was still under way, as it
 * does whenever a guard sends the user elsewhere: the old pages would stay. So that other one ends first.
 */
@Injectable({ providedIn: 'root' })
export class PageStack extends NavController {
  private readonly appRouter = inject(Router);

  /** Whether the last navigation returns to a page, or tries to. */
  isGoingBack = false;

  override setDirection(...way: Parameters<NavController['setDirection']>): void {
    this.appRouter.currentNavigation()?.abort();
    this.isGoingBack = way[0] === 'back';
    super.setDirection(...way);
  }
}

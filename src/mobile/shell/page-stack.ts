import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

/**
 * The toolkit's navigation with one correction: the toolkit loses the direction of a new navigation if an older one
 * ends after that, for example when a guard redirects the user. It would then keep the old pages. So this class aborts
 * the older navigation first.
 */
@Injectable({ providedIn: 'root' })
export class PageStack extends NavController {
  private readonly appRouter = inject(Router);

  /** Whether the current or last navigation goes back to a page. */
  isGoingBack = false;

  override setDirection(...way: Parameters<NavController['setDirection']>): void {
    this.appRouter.currentNavigation()?.abort();
    this.isGoingBack = way[0] === 'back';
    super.setDirection(...way);
  }
}

import { inject } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';

/**
 * Returns a function that goes back to the previous page. If there is none, because the page was opened from outside
 * the app, it opens `home`.
 */
export function goingBack(): (home: string) => Promise<unknown> {
  const outlet = inject(IonRouterOutlet, { optional: true });
  const navController = inject(NavController);
  return (home) => (outlet?.canGoBack() ? outlet.pop() : navController.navigateBack(home));
}

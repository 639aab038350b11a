import { inject } from '@angular/core';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';

/** A way back from the page that calls this: to the page before it or, for who came from outside the app, to `home`. */
export function goingBack(): (home: string) => Promise<unknown> {
  const outlet = inject(IonRouterOutlet, { optional: true });
  const navController = inject(NavController);
  return (home) => (outlet?.canGoBack() ? outlet.pop() : navController.navigateBack(home));
}

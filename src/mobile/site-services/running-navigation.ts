import { inject, Injectable } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';

/**
 * Guards act before it is certain that their navigation takes place: a later one may refuse it, or the user goes
 * elsewhere meanwhile. Here they learn how it ended, and take back what they did.
 */
@Injectable({ providedIn: 'root' })
export class RunningNavigation {
  private readonly callbacks: ((hasTakenPlace: boolean) => void)[] = [];

  constructor() {
    inject(Router).events.subscribe((event) => {
      const hasTakenPlace = event instanceof NavigationEnd;
      if (hasTakenPlace || event instanceof NavigationCancel || event instanceof NavigationError) {
        // What was done last is taken back first.
        const callbacks = this.callbacks.splice(0).reverse();
        callbacks.forEach((callback) => callback(hasTakenPlace));
      }
    });
  }

  whenOver(callback: (hasTakenPlace: boolean) => void): void {
    this.callbacks.push(callback);
  }
}

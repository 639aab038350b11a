import { inject, Injectable } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';

/**
 * Lets guards undo their work. When a guard runs, the navigation can still fail: a later guard may refuse it, or the
 * user may open another page. `whenOver` tells whether it has succeeded.
 */
@Injectable({ providedIn: 'root' })
export class RunningNavigation {
  private readonly callbacks: ((hasTakenPlace: boolean) => void)[] = [];

  constructor() {
    inject(Router).events.subscribe((event) => {
      const hasTakenPlace = event instanceof NavigationEnd;
      if (hasTakenPlace || event instanceof NavigationCancel || event instanceof NavigationError) {
        // In reverse order: what was done last is undone first.
        const callbacks = this.callbacks.splice(0).reverse();
        callbacks.forEach((callback) => callback(hasTakenPlace));
      }
    });
  }

  whenOver(callback: (hasTakenPlace: boolean) => void): void {
    this.callbacks.push(callback);
  }
}

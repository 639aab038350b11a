import { inject, type Type } from '@angular/core';
import {
  type CanActivate,
  type CanDeactivate,
  type GuardResult,
  mapToCanActivate,
  mapToCanDeactivate,
  type MaybeAsync,
} from '@angular/router';
import { RunningNavigation } from '../running-navigation';
import { SiteInjectorHolder } from '../site-injector-holder';

/** Lets a service read its data again and again while one of the guarded pages is open. Never refuses a page. */
export abstract class PollingGuard implements CanActivate, CanDeactivate<unknown> {
  protected abstract readonly serviceClass: Type<{ startPolling(): void; stopPolling(): void }>;
  protected readonly siteInjectorHolder = inject(SiteInjectorHolder);
  private readonly navigation = inject(RunningNavigation);

  canActivate(): MaybeAsync<GuardResult> {
    const service = this.siteInjectorHolder.get(this.serviceClass);
    service.startPolling();
    this.navigation.whenOver((hasTakenPlace) => hasTakenPlace || service.stopPolling());
    return true;
  }

  canDeactivate(): boolean {
    const service = this.siteInjectorHolder.get(this.serviceClass);
    service.stopPolling();
    this.navigation.whenOver((hasTakenPlace) => hasTakenPlace || service.startPolling());
    return true;
  }
}

/** The part of a route that sets such a guard. */
export const polledBy = (guard: Type<CanActivate & CanDeactivate<unknown>>) => ({
  canActivate: mapToCanActivate([guard]),
  canDeactivate: mapToCanDeactivate([guard]),
});

import {
  createEnvironmentInjector,
  type DestroyRef,
  EnvironmentInjector,
  inject,
  Injectable,
  type ProviderToken,
} from '@angular/core';
import { RunningNavigation } from './running-navigation';
import { SITE_ID } from './site-id';
import { siteServices } from './site-services';

interface SiteScope {
  readonly siteId: string;
  readonly injector: EnvironmentInjector;
  /** The number of site shells and running navigations that use these services. */
  users: number;
}

/**
 * The services of the open site, for guards and flows outside its pages. They are made when a navigation enters the
 * site, so that the guards of its pages can use them, and destroyed with the last shell of the site.
 */
@Injectable({ providedIn: 'root' })
export class SiteInjectorHolder {
  private readonly appInjector = inject(EnvironmentInjector);
  private readonly navigation = inject(RunningNavigation);

  private readonly scopes = new Map<string, SiteScope>();
  private current?: SiteScope;

  get<Service>(service: ProviderToken<Service>): Service {
    if (!this.current) {
      throw new Error(`No site is open that has a ${service}.`);
    }
    return this.current.injector.get(service);
  }

  /** Whether pages of the site still exist, perhaps under others. */
  isOpen(siteId: string): boolean {
    return this.scopes.has(siteId);
  }

  /**
   * Makes the services for the navigation that is running. If pages of the site still exist under others, their
   * services are used again.
   */
  open(siteId: string): void {
    const before = this.current;
    const scope = this.scopes.get(siteId) ?? this.create(siteId);
    this.current = scope;
    scope.users++;
    this.navigation.whenOver((hasTakenPlace) => {
      if (!hasTakenPlace) {
        this.current = before;
      }
      this.release(scope);
    });
  }

  /** Lets the shell of the site use the services until it is destroyed. */
  takeOver(shell: DestroyRef): EnvironmentInjector {
    const scope = this.current!;
    scope.users++;
    shell.onDestroy(() => this.release(scope));
    return scope.injector;
  }

  private create(siteId: string): SiteScope {
    const providers = [{ provide: SITE_ID, useValue: siteId }, ...siteServices];
    const scope = { siteId, injector: createEnvironmentInjector(providers, this.appInjector), users: 0 };
    this.scopes.set(siteId, scope);
    return scope;
  }

  private release(scope: SiteScope): void {
    scope.users--;
    if (!scope.users) {
      this.scopes.delete(scope.siteId);
      scope.injector.destroy();
    }
  }
}

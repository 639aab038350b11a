import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate } from '@angular/router';
import { map, type Observable } from 'rxjs';
import { admitWith } from '@mobile/site-services/guards/admit-with';
import { NetworkService } from '@mobile/site-services/network-service';
import { SiteInjectorHolder } from '@mobile/site-services/site-injector-holder';

/**
 * Reads the networks again before the page about one of them opens. The management network has no such page, since it
 * is always routed.
 */
@Injectable({ providedIn: 'root' })
export class SwitchRoutingNetworkGuard implements CanActivate {
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);

  canActivate({ params }: ActivatedRouteSnapshot): Observable<boolean> {
    const networks = this.siteInjectorHolder.get(NetworkService).getWiredNetworkListOnce();
    return admitWith(
      networks.pipe(
        map((list) => list.find(({ id, isManagement }) => id === params['wiredNetworkId'] && !isManagement)),
      ),
    );
  }
}

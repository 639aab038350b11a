import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate } from '@angular/router';
import { type Observable } from 'rxjs';
import { SiteInjectorHolder } from '../site-injector-holder';
import { WirelessNetworkService } from '../wireless-network-service';
import { admitWith } from './admit-with';

/** Opens the editor for the wireless network in the address, or for a new one. */
@Injectable({ providedIn: 'root' })
export class WirelessNetworkGuard implements CanActivate {
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);

  canActivate({ params }: ActivatedRouteSnapshot): Observable<boolean> {
    return admitWith(this.siteInjectorHolder.get(WirelessNetworkService).initNetwork(params['networkId']));
  }
}

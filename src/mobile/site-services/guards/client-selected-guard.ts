import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate } from '@angular/router';
import { map, type Observable } from 'rxjs';
import { ClientListService } from '../client-list-service';
import { SiteInjectorHolder } from '../site-injector-holder';

/** Selects the client whose page opens. */
@Injectable({ providedIn: 'root' })
export class ClientSelectedGuard implements CanActivate {
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);

  canActivate({ params }: ActivatedRouteSnapshot): Observable<boolean> {
    return this.siteInjectorHolder
      .get(ClientListService)
      .setSelectedClientById(params['id'])
      .pipe(map((client) => !!client));
  }
}

import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate } from '@angular/router';
import { sitePath } from '@common/session/site-path';
import { PageStack } from '@mobile/shell/page-stack';
import { type Observable, tap } from 'rxjs';
import { ClientListService } from '../client-list-service';
import { SiteInjectorHolder } from '../site-injector-holder';
import { SITE_ID } from '../site-id';
import { admitWith } from './admit-with';

/** Selects the client whose page opens. Who comes back to the page of a client that has gone gets to the list. */
@Injectable({ providedIn: 'root' })
export class ClientSelectedGuard implements CanActivate {
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);
  private readonly pageStack = inject(PageStack);

  canActivate({ params }: ActivatedRouteSnapshot): Observable<boolean> {
    const client = this.siteInjectorHolder.get(ClientListService).setSelectedClientById(params['id']);
    return admitWith(client).pipe(
      tap((isThere) => {
        if (!isThere && this.pageStack.isGoingBack) {
          const siteId = this.siteInjectorHolder.get(SITE_ID);
          void this.pageStack.navigateBack(`${sitePath(siteId)}/tabs/clients/client-list`);
        }
      }),
    );
  }
}

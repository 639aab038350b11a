import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate } from '@angular/router';
import { sitePath } from '@common/session/site-path';
import { PageStack } from '@mobile/shell/page-stack';
import { type Observable, tap } from 'rxjs';
import { ClientListService } from '../client-list-service';
import { GoneNotice } from '../gone-notice';
import { SiteInjectorHolder } from '../site-injector-holder';
import { SITE_ID } from '../site-id';
import { admitWith } from './admit-with';

const GONE = 'global-common-errors.client-disconnected-default';

/**
 * Selects the client whose page opens. If the client doesn't exist any more, the user stays on the page with the tapped
 * client, such as the list of a network's clients. If there is no such page, or if the way back to the page of the
 * client fails, the list of clients opens instead.
 */
@Injectable({ providedIn: 'root' })
export class ClientSelectedGuard implements CanActivate {
  private readonly goneNotice = inject(GoneNotice);
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);
  private readonly pageStack = inject(PageStack);

  canActivate({ params }: ActivatedRouteSnapshot): Observable<boolean> {
    const client = this.siteInjectorHolder.get(ClientListService).setSelectedClientById(params['id']);
    const list = `${sitePath(this.siteInjectorHolder.get(SITE_ID))}/tabs/clients/client-list`;
    let isGone = false;
    return admitWith(client.pipe(tap((found) => (isGone = !found)))).pipe(
      tap((isThere) => {
        if (isGone) {
          void this.goneNotice.showAtLink(list, GONE);
        } else if (!isThere && this.pageStack.isGoingBack) {
          void this.pageStack.navigateBack(list);
        }
      }),
    );
  }
}

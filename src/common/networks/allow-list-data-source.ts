import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { AllowList } from './allow-list';
import { answeredAs, RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { ApiAllowListAction } from '@common/vocabulary/api-enums';

/** The allow lists of wireless networks, each read by its id as sub-path. */
@Injectable({ providedIn: 'root' })
export class AllowListDataSource extends RestDataSource<AllowList> {
  protected readonly resourcePath: string = 'extendWirelessNetworkAllowList';
  protected readonly objectType = AllowList;

  override update(allowList: AllowList, options?: WriteOptions): Observable<AllowList> {
    return super.update(allowList, options).pipe(answeredAs(AllowList));
  }

  addToAllowList(allowListId: string, macAddresses: string[], options?: WriteOptions): Observable<AllowList> {
    return this.changeClients(ApiAllowListAction.AddToAllowList, allowListId, macAddresses, options);
  }

  removeFromAllowList(allowListId: string, macAddresses: string[], options?: WriteOptions): Observable<AllowList> {
    return this.changeClients(ApiAllowListAction.RemoveFromAllowList, allowListId, macAddresses, options);
  }

  private changeClients(
    action: ApiAllowListAction,
    allowListId: string,
    macAddresses: string[],
    options?: WriteOptions,
  ): Observable<AllowList> {
    const subPath = encodeURIComponent(allowListId);
    return this.executeAction({ macAddresses }, { ...options, subPath, action }).pipe(answeredAs(AllowList));
  }
}

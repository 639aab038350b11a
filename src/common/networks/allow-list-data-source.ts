import { Injectable } from '@angular/core';
import { defer, filter, merge, type Observable, retry, Subject, takeUntil, throwError, timer } from 'rxjs';
import { AllowList } from './allow-list';
import { answeredAs, RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { signedOut } from '@common/session/signed-out';
import { ApiAllowListAction } from '@common/vocabulary/api-enums';
import { cloneOf } from '@common/vocabulary/clone-of';

/** In milliseconds: from one try to close a list to the next, at most. */
const MAX_PAUSE = 60_000;

/** The allow lists of wireless networks, each read by its id as sub-path. */
@Injectable({ providedIn: 'root' })
export class AllowListDataSource extends RestDataSource<AllowList> {
  protected readonly resourcePath: string = 'extendWirelessNetworkAllowList';
  protected readonly objectType = AllowList;
  protected override readonly trustsWrites = false;
  /** The ids of lists as they are opened. */
  private readonly opened = new Subject<string>();

  /** Lets new clients in, so that they can be seen and picked. */
  open(allowList: AllowList, options?: WriteOptions): Observable<AllowList> {
    return defer(() => {
      this.opened.next(allowList.id);
      return this.update(new AllowList({ ...allowList.prepareData(), isExtendAllowListEnabled: true }), options);
    });
  }

  /**
   * Keeps new clients out again. A list must not stay open because a call fails, so that is tried until it succeeds or the
   * list is opened anew.
   */
  close(allowList: AllowList, options?: WriteOptions): Observable<AllowList> {
    // Whether the list is in force may have been changed meanwhile.
    const opened = new AllowList({ ...allowList.prepareData(), isExtendAllowListEnabled: true });
    const closed = Object.assign(cloneOf(opened), { isExtendAllowListEnabled: false });
    const isOpenedAnew = this.opened.pipe(filter((id) => id === allowList.id));
    return this.update(closed, options).pipe(
      retry({
        delay: (error, count) =>
          this.connectivityIssueService.isNotFoundError(error)
            ? throwError(() => error)
            : timer(Math.min(1000 * 2 ** count, MAX_PAUSE)),
      }),
      takeUntil(merge(isOpenedAnew, signedOut)),
    );
  }

  override update(allowList: AllowList, options?: WriteOptions): Observable<AllowList> {
    return super.update(allowList, options).pipe(answeredAs(AllowList));
  }

  addToAllowList(allowListId: string, macAddresses: string[], options?: WriteOptions): Observable<AllowList> {
    return this.changeClients(ApiAllowListAction.AddToAllowList, allowListId, macAddresses, true, options);
  }

  removeFromAllowList(allowListId: string, macAddresses: string[], options?: WriteOptions): Observable<AllowList> {
    return this.changeClients(ApiAllowListAction.RemoveFromAllowList, allowListId, macAddresses, false, options);
  }

  private changeClients(
    action: ApiAllowListAction,
    allowListId: string,
    macAddresses: string[],
    areAllowedAfter: boolean,
    options: WriteOptions = {},
  ): Observable<AllowList> {
    const subPath = encodeURIComponent(allowListId);
    const isAllowed = ({ allowedClients }: AllowList, macAddress: string) =>
      allowedClients.some((client) => client.macAddress.getValue() === macAddress);
    const findOutcome = () =>
      this.readNow(options, subPath).pipe(
        filter((list) => macAddresses.every((each) => isAllowed(list, each) === areAllowedAfter)),
      );
    return this.executeAction({ macAddresses }, { ...options, subPath, action, findOutcome }).pipe(
      answeredAs(AllowList),
    );
  }
}

import { Injectable } from '@angular/core';
import { defer, filter, merge, type Observable, retry, Subject, takeUntil, throwError, timer } from 'rxjs';
import { AllowList } from './allow-list';
import { answeredAs } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { signedOut } from '@common/session/signed-out';
import { ApiAllowListAction } from '@common/vocabulary/api-enums';
import { cloneOf } from '@common/vocabulary/clone-of';

/** The longest pause between two tries to close a list. */
const LONGEST_PAUSE_MS = 60_000;

/** The allow lists of wireless networks. Each is read by its id. */
@Injectable({ providedIn: 'root' })
export class AllowListDataSource extends RestDataSource<AllowList> {
  protected readonly resourcePath: string = 'extendWirelessNetworkAllowList';
  protected readonly objectType = AllowList;
  protected override readonly trustsWrites = false;
  /** Emits the id of a list when it is opened. */
  private readonly opened = new Subject<string>();

  /** Lets new clients connect, so that the user can see and choose them. */
  open(allowList: AllowList, options?: WriteOptions): Observable<AllowList> {
    return defer(() => {
      this.opened.next(allowList.id);
      return this.update(new AllowList({ ...allowList.prepareData(), isExtendAllowListEnabled: true }), options);
    });
  }

  /**
   * Blocks new clients again. If that fails, it is repeated until it succeeds or the user opens the list again: a list
   * that stays open would let everybody in.
   */
  close(allowList: AllowList, options?: WriteOptions): Observable<AllowList> {
    // The two differ only in `isExtendAllowListEnabled`, so nothing else is written: another user may have switched the
    // list on or off.
    const opened = new AllowList({ ...allowList.prepareData(), isExtendAllowListEnabled: true });
    const closed = Object.assign(cloneOf(opened), { isExtendAllowListEnabled: false });
    const isOpenedAnew = this.opened.pipe(filter((id) => id === allowList.id));
    return this.update(closed, options).pipe(
      retry({
        delay: (error, count) =>
          this.connectivityIssueService.isNotFoundError(error)
            ? throwError(() => error)
            : timer(Math.min(1000 * 2 ** count, LONGEST_PAUSE_MS)),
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

import { inject, Injectable } from '@angular/core';
import { catchError, concat, defaultIfEmpty, defer, filter, map, type Observable, of, switchMap, tap } from 'rxjs';
import { Administration, type SiteAccount } from './administration';
import { LandingPageDataSource } from './landing-page-data-source';
import { SiteDataSource } from './site-data-source';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { RunningCommands } from '@common/session/running-commands';
import { type ApiAdministrationAction } from '@common/vocabulary/api-enums';
import { untilShown } from '@common/vocabulary/until-shown';
import { type UserSiteRole } from '@common/session/user-site-role';

/** The name and the accounts of the selected site. `update({ siteName })` renames the site. */
@Injectable({ providedIn: 'root' })
export class AdministrationDataSource extends RestDataSource<Administration> {
  protected readonly resourcePath = 'administration';
  protected readonly objectType = Administration;
  private readonly commands = inject(RunningCommands);
  private readonly landingPageDataSource = inject(LandingPageDataSource);
  private readonly siteDataSource = inject(SiteDataSource);

  /** The list of sites and the home page of the site show the new name at once, too. */
  override update(settings: { siteName: string }, options?: WriteOptions): Observable<unknown> {
    const target = { siteId: this.selectedSiteId, ...options };
    const inList = { siteId: undefined, id: target.siteId, after: { name: settings.siteName } };
    const atHome = { siteId: target.siteId, id: undefined, after: settings };
    const update = this.landingPageDataSource.openChanges.showDuring(atHome, super.update(settings, target));
    return this.siteDataSource.openChanges.showDuring(inList, update);
  }

  /** Also waits until the accounts show the effect of the latest command. */
  override endOfChange(subPath?: string): Observable<never> {
    return concat(
      super.endOfChange(subPath),
      defer(() => this.commands.endOf(accountsOf(this.selectedSiteId))),
    );
  }

  addAccount(email: string, role: UserSiteRole): Observable<unknown> {
    const body = { email, roleOnSite: role.getApiId() };
    return this.executeAccountAction(
      'addAccount',
      body,
      (accounts) => findAccount(accounts, email)?.roleOnSite === role,
    );
  }

  /** Also withdraws an invitation. */
  revokeAccount(email: string): Observable<unknown> {
    return this.executeAccountAction(
      'removeAccount',
      { email },
      (accounts) => !findAccount(accounts, email),
      this.isOfCurrentUser(email),
    );
  }

  transferAccount(currentAccountEmail: string, newAccountEmail: string): Observable<unknown> {
    const body = { currentAccountEmail, newAccountEmail };
    const hasTakenPlace = (accounts: SiteAccount[]) =>
      !findAccount(accounts, currentAccountEmail) && !!findAccount(accounts, newAccountEmail);
    return this.executeAccountAction(
      'replaceAccount',
      body,
      // Empty after users have transferred their own account: they can't read the accounts any more.
      (accounts) => accounts.length === 0 || hasTakenPlace(accounts),
      this.isOfCurrentUser(currentAccountEmail),
    );
  }

  lockAccount(accountId: string): Observable<unknown> {
    return this.setLocked('lockAccount', accountId, true);
  }

  unlockAccount(accountId: string): Observable<unknown> {
    return this.setLocked('unlockAccount', accountId, false);
  }

  private isOfCurrentUser(email: string): boolean {
    return !!findAccount(this.getLastKnownDataSubject().value?.accounts ?? [], email)?.isCurrentUser;
  }

  private setLocked(action: ApiAdministrationAction, accountId: string, isLocked: boolean): Observable<unknown> {
    return this.executeAccountAction(action, { accountId }, (accounts) =>
      accounts.some((account) => account.userId === accountId && account.isLocked === isLocked),
    );
  }

  /**
   * After the command, reads the accounts until they show its effect, so that the page that reads them next shows it,
   * too. If the answer is lost, the accounts tell whether the command has taken place. Users who have given up their own
   * access can't read the accounts any more; the site leaves their list instead.
   */
  private executeAccountAction(
    action: ApiAdministrationAction,
    body: object,
    hasTakenPlace: (accounts: SiteAccount[]) => boolean,
    endsOwnAccess = false,
  ): Observable<unknown> {
    const siteId = this.selectedSiteId;
    const accounts = defer(() => this.readNow({ siteId })).pipe(
      map((administration) => administration.accounts),
      // The read ends empty if the user has no access to the site any more.
      defaultIfEmpty([]),
    );
    const findOutcome = () => accounts.pipe(filter(hasTakenPlace));
    const shown = accounts.pipe(
      untilShown(hasTakenPlace),
      catchError(() => of([])),
    );
    const command = this.executeAction(body, { action, siteId, findOutcome }).pipe(
      tap(() => endsOwnAccess && siteId && this.siteDataSource.openChanges.showDeleted(undefined, siteId)),
      switchMap((answer) => (endsOwnAccess || Array.isArray(answer) ? of(answer) : shown)),
    );
    return this.commands.once(
      accountsOf(siteId),
      JSON.stringify([action, body]),
      endsOwnAccess && siteId ? this.selectedSiteService.giveUpBy(command, siteId) : command,
    );
  }
}

/** The name of all commands that change the accounts of a site. */
const accountsOf = (siteId: string | undefined): string => `accounts of ${siteId}`;

const findAccount = (accounts: SiteAccount[], email: string): SiteAccount | undefined =>
  accounts.find((account) => account.email.toLowerCase() === email.toLowerCase());

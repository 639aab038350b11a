/*
 * Opens a popup menu whose entries lead to the account, site set-up, sign-out and help pages. Each
 * entry carries its own route, so the result of the popup isn't used here.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { PopupService } from '@mobile/components/popups/popup-service';

enum AccountMenuAction {
  AccountManagement,
  SetupNewSite,
  SignOut,
  HelpAndSupport,
}

/** The menu of the pages outside a site. */
@Injectable({ providedIn: 'root' })
export class AccountMenu {
  private readonly popupService = inject(PopupService);
  private readonly translateService = inject(TranslateService);

  /** `setupReplacesPage`: the set-up of a new site replaces the current page, so "back" doesn't return to it. */
  open(event: Event, setupReplacesPage = false): void {
    // Builds an entry from the last part of its translation key. The label is translated at each
    // opening, so it follows the current language: `sign-out` gives the text of
    // `site-list.more-actions.sign-out`.
    const item = (id: AccountMenuAction, key: string, route: string): MoreMenuItem<AccountMenuAction> => ({
      id,
      label: this.translateService.instant(`site-list.more-actions.${key}`),
      route,
    });
    // The set-up entry is the only one with route options, so the other pages are opened without
    // `replaceUrl`.
    void this.popupService.choose(event, [
      item(AccountMenuAction.AccountManagement, 'account-management', '/account-management'),
      {
        ...item(AccountMenuAction.SetupNewSite, 'setup-site', '/new-site'),
        routeOptions: { replaceUrl: setupReplacesPage },
      },
      item(AccountMenuAction.SignOut, 'sign-out', '/sign-out'),
      item(AccountMenuAction.HelpAndSupport, 'help', '/help/help-and-support'),
    ]);
  }
}

import { DOCUMENT, inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { fromOutside } from './from-outside';

/**
 * Closes popups, menus and questions when another page opens, for example after a tap on a notification. A question
 * such as "Delete this site?" must not stay on screen over the page of another site. Loading signs are closed only if
 * the page was opened from outside. In all other cases, the command that shows the sign also opens the page, and closes
 * the sign itself.
 */
@Injectable({ providedIn: 'root' })
export class PageDialogs {
  private readonly document = inject(DOCUMENT);
  private dialogs: HTMLIonPopoverElement[] = [];

  constructor() {
    const router = inject(Router);
    router.events.subscribe((event) => {
      if (event instanceof NavigationStart) {
        const isFromOutside = router.currentNavigation()?.extras.info === fromOutside.info;
        this.dialogs = [...this.document.querySelectorAll(isFromOutside ? DIALOGS_AND_SIGNS : DIALOGS)];
      } else if (event instanceof NavigationEnd) {
        const { dialogs } = this;
        // If the user has chosen a page in a menu, the menu closes by itself and must return the choice first.
        setTimeout(() => dialogs.forEach((dialog) => void dialog.dismiss()));
      }
    });
  }
}

const DIALOGS = 'ion-popover, ion-modal, ion-alert' as 'ion-popover';
const DIALOGS_AND_SIGNS = `${DIALOGS}, ion-loading` as 'ion-popover';

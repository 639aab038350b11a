import { DOCUMENT, inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';

/**
 * Closes popups, menus and questions when another page opens, for example after a tap on a notification. A question
 * such as "Delete this site?" must not stay on screen over the page of another site.
 */
@Injectable({ providedIn: 'root' })
export class PageDialogs {
  private readonly document = inject(DOCUMENT);
  private dialogs: HTMLIonPopoverElement[] = [];

  constructor() {
    inject(Router).events.subscribe((event) => {
      if (event instanceof NavigationStart) {
        this.dialogs = [...this.document.querySelectorAll(DIALOGS)];
      } else if (event instanceof NavigationEnd) {
        const { dialogs } = this;
        // If the user has chosen a page in a menu, the menu closes by itself and must return the choice first.
        setTimeout(() => dialogs.forEach((dialog) => void dialog.dismiss()));
      }
    });
  }
}

const DIALOGS = 'ion-popover, ion-modal, ion-alert' as 'ion-popover';

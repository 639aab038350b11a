import { DOCUMENT, inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';

/**
 * Closes what a page has asked when something else, such as a notification, opens another one: "Delete this site?" must
 * not be taken for a question about the site that shows then.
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
        // A menu that leads to the page closes by itself first, with its answer.
        setTimeout(() => dialogs.forEach((dialog) => void dialog.dismiss()));
      }
    });
  }
}

const DIALOGS = 'ion-popover, ion-modal, ion-alert' as 'ion-popover';

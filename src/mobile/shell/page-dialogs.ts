import { DOCUMENT, inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { filter, fromEvent } from 'rxjs';
import { fromOutside } from './from-outside';
import { DIALOG_BACK_BUTTON_PRIORITY } from './platform/back-button-priority';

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
    // The toolkit closes a dialog only if nothing has opened after it. If a message has appeared meanwhile, the back
    // button would leave the page instead, and the Escape key would do nothing.
    inject(Platform).backButton.subscribeWithPriority(DIALOG_BACK_BUTTON_PRIORITY, (leaveToOthers) => {
      if (!this.closeLast()) {
        leaveToOthers();
      }
    });
    fromEvent<KeyboardEvent>(this.document, 'keydown')
      .pipe(filter(({ key }) => key === 'Escape'))
      .subscribe(() => this.closeLast());
  }

  /** Returns false if no dialog is open. */
  private closeLast(): boolean {
    const dialog = [...this.document.querySelectorAll(DIALOGS)].findLast(isOpen);
    void dialog?.dismiss(undefined, 'backdrop');
    return !!dialog;
  }
}

const DIALOGS = 'ion-popover, ion-modal, ion-alert' as 'ion-popover';
const DIALOGS_AND_SIGNS = `${DIALOGS}, ion-loading` as 'ion-popover';

/** Dialogs that are written in a template stay in the document when they are closed. */
const isOpen = ({ classList }: Element): boolean => !classList.contains('overlay-hidden');

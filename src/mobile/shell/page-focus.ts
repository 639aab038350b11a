import { DOCUMENT, inject, Injectable } from '@angular/core';
import { fromEvent } from 'rxjs';

/**
 * Gives the focus to the title of the page that comes on screen, so that a screen reader says where the user is. On the
 * way back, and after a menu, it returns to where it was.
 */
@Injectable({ providedIn: 'root' })
export class PageFocus {
  private readonly document = inject(DOCUMENT);
  private readonly lastFocused = new WeakMap<Element, HTMLElement>();
  /** A title may come with the data of its page. */
  private readonly titleComing = new MutationObserver(() => this.returnFocus());
  private shownPage = this.document.body;

  constructor() {
    const on = (event: string, act: (target: HTMLElement) => void) =>
      fromEvent(this.document, event, { capture: true }).subscribe(({ target }) => act(target as HTMLElement));
    on('focusin', (element) => this.remember(element));
    on('ionViewWillLeave', () => this.leave());
    // The browser draws the page first.
    on('ionViewDidEnter', (page) => setTimeout(() => this.enter(page)));
    on('ionDidClose', () => this.returnFocus());
    // What lay over the page gives the focus back to where it was, if that is still there. Few messages ever had it.
    on('didDismiss', (overlay) => {
      if (!overlay.matches('ion-toast') || overlay === this.document.activeElement) {
        setTimeout(() => this.returnLostFocus());
      }
    });
  }

  private remember(element: HTMLElement): void {
    if (this.shownPage.contains(element) && !element.closest('ion-menu')) {
      this.lastFocused.set(this.shownPage, getFocused(this.document));
    }
  }

  /** Who leaves through the tabs below a page begins at its title again. */
  private leave(): void {
    if (!this.hasFocus()) {
      this.lastFocused.delete(this.shownPage);
    }
  }

  private enter(page: HTMLElement): void {
    if (!page.matches('ion-router-outlet > *')) {
      return; // the content of a popup
    }
    for (const title of page.querySelectorAll('ion-title')) {
      title.role = 'heading';
      title.ariaLevel = '1';
    }
    // A page that holds others is entered along with one of them.
    const pages = [page, ...page.querySelectorAll<HTMLElement>('.ion-page')];
    this.shownPage = pages.findLast((each) => each.clientHeight && !each.querySelector('ion-router-outlet')) ?? page;
    this.returnFocus();
  }

  returnLostFocus(): void {
    if (this.document.activeElement === this.document.body) {
      this.returnFocus();
    }
  }

  private returnFocus(): void {
    this.titleComing.disconnect();
    if (this.hasFocus()) {
      return;
    }
    this.lastFocused.get(this.shownPage)?.focus();
    if (this.hasFocus()) {
      return;
    }
    const titles = this.shownPage.querySelectorAll<HTMLElement>('ion-title, h1, h2');
    const title = [...titles].find(({ textContent }) => textContent.trim());
    if (title) {
      title.tabIndex = -1;
      title.focus();
    } else {
      this.titleComing.observe(this.shownPage, { childList: true, characterData: true, subtree: true });
    }
  }

  private hasFocus(): boolean {
    return this.shownPage.contains(this.document.activeElement);
  }
}

/** Also inside the toolkit's components. */
function getFocused({ activeElement }: DocumentOrShadowRoot): HTMLElement {
  const inside = activeElement?.shadowRoot;
  return inside?.activeElement ? getFocused(inside) : (activeElement as HTMLElement);
}

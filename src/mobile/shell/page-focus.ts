import { DOCUMENT, inject, Injectable } from '@angular/core';
import { fromEvent } from 'rxjs';

/**
 * Moves the focus to the title of a page when it opens, so that screen readers say where the user is. When the user
 * returns to a page or closes a menu, moves it back to the element that had it before.
 */
@Injectable({ providedIn: 'root' })
export class PageFocus {
  private readonly document = inject(DOCUMENT);
  private readonly lastFocused = new WeakMap<Element, HTMLElement>();
  /** Waits for a title that appears only with the data of the page. */
  private readonly titleComing = new MutationObserver(() => this.returnFocus());
  private shownPage = this.document.body;

  constructor() {
    const on = (event: string, act: (target: HTMLElement) => void) =>
      fromEvent(this.document, event, { capture: true }).subscribe(({ target }) => act(target as HTMLElement));
    on('focusin', (element) => this.remember(element));
    on('ionViewWillLeave', () => this.leave());
    // Waits until the browser has drawn the page.
    on('ionViewDidEnter', (page) => setTimeout(() => this.enter(page)));
    on('ionDidClose', () => this.returnFocus());
    // When a popup or menu closes, it returns the focus to the element that had it, if that still exists. Messages
    // rarely have the focus.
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

  /** If the focus was outside the page, for example on the tabs below it, it goes to the title again next time. */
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
    // Opening an outer page also opens a page inside it.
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
    // Doesn't scroll to the element. If the rows of a list have moved, it may belong to another row now.
    this.lastFocused.get(this.shownPage)?.focus({ preventScroll: true });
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

/** The element with the focus, also inside the toolkit's components. */
function getFocused({ activeElement }: DocumentOrShadowRoot): HTMLElement {
  const inside = activeElement?.shadowRoot;
  return inside?.activeElement ? getFocused(inside) : (activeElement as HTMLElement);
}

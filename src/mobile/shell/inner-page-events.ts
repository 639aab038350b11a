import { DOCUMENT, inject, Injectable } from '@angular/core';
import { fromEvent } from 'rxjs';

/**
 * Passes page events on to the pages inside a site. The toolkit tells only the outer page when it leaves the screen or
 * returns. Without this, the pages of a site would not save their changes when a notification opens another site.
 */
@Injectable({ providedIn: 'root' })
export class InnerPageEvents {
  private readonly goneWithOuterPage = new WeakSet<Element>();

  constructor() {
    const pages = inject(DOCUMENT).body;
    for (const name of ['ionViewWillLeave', 'ionViewDidLeave', 'ionViewWillEnter', 'ionViewDidEnter']) {
      fromEvent(pages, name, { capture: true }).subscribe(({ target }) => this.passOn(name, target as HTMLElement));
    }
  }

  private passOn(name: string, outerPage: HTMLElement): void {
    const pages = [...(outerPage.querySelector('ion-router-outlet')?.children ?? [])];
    const page = pages.findLast((each) => each.matches('.ion-page:not(.ion-page-hidden, .ion-page-invisible)'));
    if (!page) {
      return;
    }
    if (name === 'ionViewWillLeave') {
      this.goneWithOuterPage.add(page);
    }
    // On its first opening, the inner page gets the event from the toolkit.
    if (this.goneWithOuterPage.has(page)) {
      page.dispatchEvent(new CustomEvent(name));
    }
    if (name === 'ionViewDidEnter') {
      this.goneWithOuterPage.delete(page);
    }
  }
}

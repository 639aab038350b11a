import { DOCUMENT, inject, Injectable } from '@angular/core';
import { fromEvent } from 'rxjs';

/**
 * The toolkit tells a page that it leaves the screen, but not the page shown inside of it: those of a site would never
 * save what they save on leaving when a notification opens another site. Here they hear of it, and when they are back.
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
    // A page that comes for the first time hears it from the toolkit.
    if (this.goneWithOuterPage.has(page)) {
      page.dispatchEvent(new CustomEvent(name));
    }
    if (name === 'ionViewDidEnter') {
      this.goneWithOuterPage.delete(page);
    }
  }
}

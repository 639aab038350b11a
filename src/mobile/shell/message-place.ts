import { DOCUMENT, inject, Injectable } from '@angular/core';
import { fromEvent } from 'rxjs';

/** The distance between a message and what is above and below it. */
const MARGIN = 20;

/** Holds messages above what stands at the bottom of the page, and has the page leave room for them. */
@Injectable({ providedIn: 'root' })
export class MessagePlace {
  private readonly body = inject(DOCUMENT).body;
  /** Under the content stand the buttons of the page, or the tabs; whatever changes their height changes that of the content. */
  private readonly contentSizes = new ResizeObserver(([{ target }]) =>
    this.set('--below-content', innerHeight - target.getBoundingClientRect().bottom),
  );

  constructor() {
    this.watchContent(this.body);
    fromEvent(this.body, 'ionViewWillEnter', { capture: true }).subscribe(({ target }) =>
      this.watchContent(target as HTMLElement),
    );
  }

  leaveRoomFor(toast: HTMLElement): void {
    this.set('--message-room', toast.shadowRoot!.querySelector('.toast-wrapper')!.clientHeight + MARGIN);
  }

  leaveNoRoom(): void {
    this.set('--message-room', 0);
  }

  private watchContent(page: HTMLElement): void {
    const content = [...page.querySelectorAll('.ion-page > ion-content')].findLast(({ clientHeight }) => clientHeight);
    if (content) {
      this.contentSizes.disconnect();
      this.contentSizes.observe(content);
    }
  }

  private set(length: string, pixels: number): void {
    this.body.style.setProperty(length, `${pixels}px`);
  }
}

import { DOCUMENT, inject, Injectable } from '@angular/core';
import { fromEvent } from 'rxjs';

/** The distance between a message and its neighbours, in pixels. */
const MARGIN = 20;

/** Keeps messages above the buttons or tabs at the bottom of the page, and makes the page leave room for them. */
@Injectable({ providedIn: 'root' })
export class MessagePlace {
  private readonly body = inject(DOCUMENT).body;
  /** Buttons and tabs are below the content of the page, so the content is resized when their height changes. */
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

import { afterNextRender, Component, DestroyRef, ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { type PopupButtonItem, type PopupContent } from './popup-content';

const DEFAULT_MAX_HEIGHT = 250;
const DELETE_KEY = 'popup-confirm.button-delete';

let popups = 0;

/**
 * The popup for questions and messages. It is also the frame of popups with content of their own, which goes inside the
 * tag.
 */
@Component({
  selector: 'app-popups',
  imports: [IonButton, TranslatePipe],
  templateUrl: './popups-component.html',
  styleUrl: './popups-component.scss',
})
export class PopupsComponent {
  readonly popoverContent = input.required<PopupContent>();

  protected readonly titleId = `popup-title-${++popups}`;
  protected readonly messageId = `popup-message-${popups}`;
  protected readonly canScrollUp = signal(false);
  protected readonly canScrollDown = signal(false);
  protected readonly defaultMaxHeight = DEFAULT_MAX_HEIGHT;

  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');
  private readonly boxContent = viewChild.required<ElementRef<HTMLElement>>('boxContent');
  private isAnswered = false;

  constructor() {
    const growth = new ResizeObserver(() => this.onScroll());
    afterNextRender(() => {
      growth.observe(this.boxContent().nativeElement);
      // The popover gets the focus when it opens, so screen readers read out its title and message.
      const popover = this.host.closest('ion-popover');
      popover?.setAttribute('role', 'dialog');
      popover?.setAttribute('aria-labelledby', this.popoverContent().title ? this.titleId : this.messageId);
      popover?.setAttribute('aria-describedby', this.popoverContent().title ? this.messageId : '');
    });
    inject(DestroyRef).onDestroy(() => growth.disconnect());
  }

  /** Only the first tap counts, since the buttons can still be tapped while the popup closes. */
  onButtonClick(button: PopupButtonItem): void {
    if (!this.isAnswered) {
      this.isAnswered = true;
      button.handler?.();
      void this.host.closest('ion-popover')?.dismiss(button);
    }
  }

  isEnabled(button: PopupButtonItem): boolean {
    return button.isEnabled ?? true;
  }

  protected onScroll(): void {
    const box = this.box().nativeElement.getBoundingClientRect();
    const content = this.boxContent().nativeElement.getBoundingClientRect();
    this.canScrollDown.set(content.bottom > box.bottom + 1);
    this.canScrollUp.set(content.top < box.top);
  }

  protected buttonClass(button: PopupButtonItem): string {
    return `${button.cssClass ?? ''} ${button.text === DELETE_KEY ? 'danger' : ''}`;
  }
}

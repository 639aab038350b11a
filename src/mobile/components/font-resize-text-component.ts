import {
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  Component,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  numberAttribute,
  viewChild,
} from '@angular/core';
import { LoggerService } from '@common/vocabulary/logger-service';
import { Platform } from '@ionic/angular/platform';
import { isTextEnlarged, isTextLarge } from './text-size';

/** Shorter texts keep their size. */
const SHORTEST_SHRUNK = 4;
const MAX_LINES = 2;
/** Such as an e-mail address, which is better small than broken. */
const ONE_WORD = /^[!-~]+$/;

/** A text that shrinks its font until it fits on one line, or on two if it may wrap between words. */
@Component({
  selector: 'app-font-resize-text',
  template: '<span #visible>{{ text() }}</span>',
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    span {
      display: block;
      overflow: hidden;
      line-height: 1.25em;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .wrapped {
      overflow-wrap: anywhere;
      white-space: normal;
    }
  `,
})
export class FontResizeTextComponent {
  readonly text = input<string>();
  readonly minFontSize = input(10, { transform: numberAttribute });
  readonly allowWrap = input(false, { transform: booleanAttribute });
  /** The line stays as high as it is at the full size. */
  readonly fixedHeight = input(false, { transform: booleanAttribute });
  readonly doTrace = input(false, { transform: booleanAttribute });

  private readonly logger = inject(LoggerService);
  private readonly visible = viewChild.required<ElementRef<HTMLElement>>('visible');
  private readonly isFontHuge = hasHugeFont(inject(Platform).width());
  private readonly isFontEnlarged = isTextEnlarged();

  constructor() {
    afterRenderEffect(() => this.fit(this.text()));
    // A page that comes on screen, or turns with the phone, gives the text another width.
    let width = 0;
    const resizes = new ResizeObserver(([{ contentRect }]) => {
      if (contentRect.width !== width) {
        width = contentRect.width;
        requestAnimationFrame(() => this.fit(this.text()));
      }
    });
    afterNextRender(() => resizes.observe(this.visible().nativeElement));
    inject(DestroyRef).onDestroy(() => resizes.disconnect());
  }

  private fit(text = ''): void {
    const element = this.visible().nativeElement;
    element.style.fontSize = '';
    const mayBreak = this.allowWrap() && !ONE_WORD.test(text);
    const isWrapped = this.isFontHuge || (this.isFontEnlarged && !element.closest('app-long-list'));
    element.classList.toggle('wrapped', isWrapped || mayBreak);
    if (isWrapped || text.length < SHORTEST_SHRUNK || !element.clientWidth) {
      return;
    }
    const fullSize = parseFloat(getComputedStyle(element).fontSize);
    if (!mayBreak) {
      if (this.fixedHeight() && !this.allowWrap()) {
        element.style.lineHeight = `${fullSize * 1.25}px`;
      }
      if (this.shrink(fullSize, () => isOnItsLine(element)) || !this.allowWrap()) {
        return;
      }
      element.style.fontSize = '';
      element.classList.add('wrapped');
    }
    this.shrink(fullSize, (size) => Math.round(element.clientHeight / (size * 1.25)) <= MAX_LINES);
  }

  /** Takes the font down, a pixel at a time, until the text fits or is as small as it may be. */
  private shrink(fullSize: number, isFitting: (size: number) => boolean): boolean {
    let size = fullSize;
    while (!isFitting(size) && size > this.minFontSize()) {
      size = Math.max(size - 1, this.minFontSize());
      this.visible().nativeElement.style.fontSize = `${size}px`;
      if (this.doTrace()) {
        this.logger.debug(`"${this.text()}" at ${size} px`);
      }
    }
    return isFitting(size);
  }
}

/** To the fraction of a pixel: a browser that lacks less than one puts dots at the end, too. */
function isOnItsLine(element: HTMLElement): boolean {
  const text = document.createRange();
  text.selectNodeContents(element);
  return (
    element.scrollWidth <= element.clientWidth &&
    text.getBoundingClientRect().width <= element.getBoundingClientRect().width
  );
}

/** Whether the phone's own text size is so large that a text is better wrapped than shrunk. */
function hasHugeFont(screenWidth: number): boolean {
  if (isTextLarge()) {
    return true;
  }
  const context = document.createElement('canvas').getContext('2d');
  return !!context && context.measureText('0').width > screenWidth / 50;
}

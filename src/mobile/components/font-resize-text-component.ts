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
import { isTextLarge } from './text-size';

/** Texts of up to this length are never shrunk. */
const SHORTEST_SHRUNK = 4;
const MAX_LINES = 2;
/** A single word, such as an e-mail address. It is better to shrink it than to break it. */
const ONE_WORD = /^[!-~]+$/;
/** If the user has chosen large text, single words shrink only down to this part of their size, and then break. */
const LARGE_TEXT_SHRINKING = 0.75;

/**
 * Shrinks a text until it fits on one line, or on two with `allowWrap`. If the user has chosen large text, the text
 * takes as many lines as it needs instead.
 */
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
  /** Whether the line keeps its height while the text shrinks. */
  readonly fixedHeight = input(false, { transform: booleanAttribute });
  readonly doTrace = input(false, { transform: booleanAttribute });

  private readonly logger = inject(LoggerService);
  private readonly visible = viewChild.required<ElementRef<HTMLElement>>('visible');
  private readonly platform = inject(Platform);
  /** Known from the first fitting on. Asked while a list is being built, the browser would compute all styles each time. */
  private isTextLarge?: boolean;

  constructor() {
    afterRenderEffect(() => this.fit(this.text()));
    // The width changes when the page comes on screen and when the phone is turned.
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
    this.isTextLarge ??= isTextLarge() || hasHugeFont(this.platform.width());
    element.style.fontSize = '';
    const mayWrap = this.allowWrap() || this.isTextLarge;
    const isOneWord = ONE_WORD.test(text);
    element.classList.toggle('wrapped', mayWrap && !isOneWord);
    if (text.length < SHORTEST_SHRUNK || !element.clientWidth) {
      return;
    }
    const fullSize = parseFloat(getComputedStyle(element).fontSize);
    if (!mayWrap || isOneWord) {
      if (this.fixedHeight() && !mayWrap) {
        element.style.lineHeight = `${fullSize * 1.25}px`;
      }
      const smallest = this.isTextLarge ? fullSize * LARGE_TEXT_SHRINKING : this.minFontSize();
      if (this.shrink(fullSize, smallest, () => isOnItsLine(element)) || !mayWrap) {
        return;
      }
      element.style.fontSize = '';
      element.classList.add('wrapped');
    }
    if (!this.isTextLarge) {
      this.shrink(fullSize, this.minFontSize(), (size) => {
        return Math.round(element.clientHeight / (size * 1.25)) <= MAX_LINES;
      });
    }
  }

  /** Reduces the font size pixel by pixel until the text fits or has the smallest size. */
  private shrink(fullSize: number, smallest: number, isFitting: (size: number) => boolean): boolean {
    let size = fullSize;
    while (!isFitting(size) && size > smallest) {
      size = Math.max(size - 1, smallest);
      this.visible().nativeElement.style.fontSize = `${size}px`;
      if (this.doTrace()) {
        this.logger.debug(`"${this.text()}" at ${size} px`);
      }
    }
    return isFitting(size);
  }
}

/** Measures fractions of a pixel too, since browsers cut a text with dots even if less than a pixel is missing. */
function isOnItsLine(element: HTMLElement): boolean {
  const text = document.createRange();
  text.selectNodeContents(element);
  return (
    element.scrollWidth <= element.clientWidth &&
    text.getBoundingClientRect().width <= element.getBoundingClientRect().width
  );
}

/** Whether the phone draws all text so large that texts should wrap instead of shrink. */
function hasHugeFont(screenWidth: number): boolean {
  const context = document.createElement('canvas').getContext('2d');
  return !!context && context.measureText('0').width > screenWidth / 50;
}

import {
  afterRenderEffect,
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  type ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import 'vanilla-colorful/hex-color-picker.js';

const WHITE = '#ffffff';

/**
 * Shows a colour, which the page keeps. A tap opens the palette below it to choose another one. The palette isn't
 * always open, since a swipe that begins on it chooses a colour instead of scrolling.
 */
@Component({
  selector: 'app-color-picker',
  imports: [TranslatePipe],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <button type="button" [attr.aria-expanded]="isOpen()" (click)="isOpen.set(!isOpen())">
      <span class="label">{{ label() | translate }}</span>
      <span class="color" [style.background]="color()"></span>
      <i [class]="isOpen() ? 'kob-carat-up' : 'kob-carat-down'" aria-hidden="true"></i>
    </button>
    @if (isOpen()) {
      <hex-color-picker #palette [color]="color()" (color-changed)="onColorChanged.emit($event.detail.value)" />
    }
  `,
  styles: `
    button {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: 0.6rem 1rem;
      align-items: center;
      width: 100%;
      text-align: start;
    }

    .label {
      grid-column: span 2;
      color: var(--soft);
      font-size: 1.25rem;
    }

    .color {
      height: 3.2rem;
      border: 1px solid var(--line);
      border-radius: 0.8rem;
    }

    i {
      margin-inline-end: -0.3rem; /* below the arrows of the selects */
      color: var(--soft);
      font-size: 2.4rem;
    }

    hex-color-picker {
      width: 100%;
      height: 14rem;
      margin-top: 0.8rem;
      scroll-margin-bottom: 1.2rem;
    }
  `,
})
export class ColorPickerComponent {
  readonly label = input('');
  /** White if no color was chosen yet. */
  readonly color = input(WHITE, { transform: (color: string | null | undefined) => color || WHITE });
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that the pages know
  readonly onColorChanged = output<string>();

  protected readonly isOpen = signal(false);
  private readonly palette = viewChild<ElementRef<HTMLElement>>('palette');

  constructor() {
    afterRenderEffect(() => this.palette()?.nativeElement.scrollIntoView({ block: 'nearest' }));
  }
}

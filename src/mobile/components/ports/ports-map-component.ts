import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { type TileGroup } from '@common/ports/faceplate/faceplate';

/**
 * The scroll bar of a panel of ports that is wider than the screen. It shows all ports in miniature, with a frame
 * around those on screen. Hidden from the keyboard and screen readers, which can reach the ports themselves.
 */
@Component({
  selector: 'lib-ports-map',
  host: {
    'aria-hidden': 'true',
    '[hidden]': 'share() === 1',
    '(pointerdown)': 'scrollTo($event)',
    '(pointermove)': '$event.buttons && scrollTo($event)',
  },
  template: `
    @for (group of groups(); track $index) {
      <div class="group" [class.at-bottom]="group.isAtBottom" [style.flex-grow]="group.columns.length">
        @for (column of group.columns; track $index) {
          <div class="column">
            @for (tile of column; track $index) {
              <i [class]="tile.portContentClass" [class.chosen]="tile.isPressed" [class.empty]="tile.isPortEmpty"></i>
            }
          </div>
        }
      </div>
    }
    <div class="frame" [style.left.%]="100 * start()" [style.width.%]="100 * share()"></div>
  `,
  styleUrl: './ports-map-component.scss',
})
export class PortsMapComponent {
  readonly groups = input.required<TileGroup[]>();
  /** The element that scrolls. */
  readonly plate = input.required<HTMLElement>();

  /** The visible part of the panel: where it starts and how long it is, as fractions of the whole width. */
  protected readonly start = signal(0);
  protected readonly share = signal(1);

  private readonly portVisual = computed(() => this.groups()[0]?.columns[0]?.[0]?.portVisual);
  private readonly map: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    const resizes = new ResizeObserver(() => {
      // A page that is covered by another one has no size.
      if (this.plate().clientWidth) {
        this.showChosenPort();
        this.look();
      }
    });
    afterNextRender(() => {
      resizes.observe(this.plate());
      resizes.observe(this.plate().firstElementChild!);
      this.plate().addEventListener('scroll', () => this.look(), { passive: true });
    });
    inject(DestroyRef).onDestroy(() => resizes.disconnect());
    afterRenderEffect(() => {
      // Another display mode may have selected another port.
      this.portVisual();
      this.showChosenPort();
    });
  }

  protected scrollTo({ clientX, pointerId }: PointerEvent): void {
    this.map.setPointerCapture(pointerId);
    const { left, width } = this.map.getBoundingClientRect();
    const { clientWidth, scrollWidth } = this.plate();
    this.plate().scrollLeft = ((clientX - left) / width) * scrollWidth - clientWidth / 2;
  }

  private look(): void {
    const { clientWidth, scrollLeft, scrollWidth } = this.plate();
    this.start.set(scrollLeft / scrollWidth);
    this.share.set(clientWidth / scrollWidth);
  }

  private showChosenPort(): void {
    const plate = this.plate().getBoundingClientRect();
    const port = this.plate().querySelector('.selected')?.getBoundingClientRect();
    if (port && (port.left < plate.left || port.right > plate.right)) {
      this.plate().scrollLeft += (port.left + port.right - plate.left - plate.right) / 2;
    }
  }
}

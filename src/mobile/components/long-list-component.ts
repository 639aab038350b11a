import {
  CdkVirtualScrollable,
  CdkVirtualScrollViewport,
  ScrollingModule,
  VIRTUAL_SCROLLABLE,
} from '@angular/cdk/scrolling';
import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  contentChild,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  numberAttribute,
  type OnInit,
  signal,
  TemplateRef,
  type TrackByFunction,
  viewChild,
} from '@angular/core';
import { IonList } from '@ionic/angular/ion-list';
import { getRem, isTextLarge } from './text-size';

/** In rem. Room for three lines of a name, or for two lines of a name and two lines below it. */
const largeTextRowHeight = (rowHeight: number): number => Math.max(4.5, rowHeight * 1.15);

/** Tells the virtual list which element scrolls: the scrolling part of the page's `ion-content`. */
@Directive({
  selector: '[appPageScroller]',
  providers: [{ provide: VIRTUAL_SCROLLABLE, useExisting: PageScrollerDirective }],
})
export class PageScrollerDirective extends CdkVirtualScrollable implements OnInit {
  readonly appPageScroller = input.required<HTMLElement>();

  override ngOnInit(): void {
    this.elementRef = new ElementRef(this.appPageScroller());
    this._scrollElement = this.appPageScroller();
    super.ngOnInit();
  }

  measureBoundingClientRectWithScrollOffset(from: 'left' | 'top' | 'right' | 'bottom'): number {
    return this.appPageScroller().getBoundingClientRect()[from] - this.measureScrollOffset(from);
  }
}

/**
 * A list of any length. Only the rows on screen and some around them are in the document. All rows have the same
 * height, which grows with the text size. A template inside the tag draws a row:
 *
 *     <app-long-list [items]="clients()" [trackBy]="byId">
 *       <ng-template let-client><ion-item>{{ client.name }}</ion-item></ng-template>
 *     </app-long-list>
 */
@Component({
  selector: 'app-long-list',
  imports: [IonList, NgTemplateOutlet, PageScrollerDirective, ScrollingModule],
  // Rows are reused for other items while scrolling, so a row that was slid open must be closed.
  template: `
    @if (scroller(); as scroller) {
      <div [appPageScroller]="scroller">
        <cdk-virtual-scroll-viewport
          minBufferPx="900"
          maxBufferPx="1350"
          [itemSize]="fullRowHeight() * rem"
          (scrolledIndexChange)="list.closeSlidingItems()"
        >
          <ion-list #list>
            <ng-container *cdkVirtualFor="let item of items(); trackBy: trackBy()">
              <ng-container *ngTemplateOutlet="row(); context: { $implicit: item }" />
            </ng-container>
          </ion-list>
        </cdk-virtual-scroll-viewport>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      margin: 0.8rem 0 1.2rem;
    }

    ion-list.list-md.list-md,
    ion-list.list-ios.list-ios {
      margin: 0;
    }

    cdk-virtual-scroll-viewport ::ng-deep > .cdk-virtual-scroll-content-wrapper {
      width: 100%;
    }

    ion-list ::ng-deep > * {
      box-sizing: border-box;
      height: calc(var(--row-height) * 1rem);
    }

    ion-list ::ng-deep ion-item-sliding ion-item {
      height: 100%;
    }

    :host ::ng-deep ion-item {
      --inner-padding-top: 0;
      --inner-padding-bottom: 0;

      &::part(native) {
        height: 100%;
      }

      ion-label > * {
        overflow: hidden;
        white-space: nowrap;
        text-overflow: ellipsis;
      }
    }

    :host(.large-text) ::ng-deep ion-label > * {
      display: -webkit-box;
      font-size: 1.4rem;
      white-space: normal;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    :host(.large-text) ::ng-deep ion-label > small {
      font-size: 1.2rem;
    }
  `,
  host: { '[style.--row-height]': 'fullRowHeight()', '[class.large-text]': 'isTextLarge' },
})
export class LongListComponent<Item = unknown> {
  readonly items = input.required<Item[]>();
  readonly trackBy = input.required<TrackByFunction<Item>>();
  /** In rem. */
  readonly rowHeight = input(6.6, { transform: numberAttribute });

  protected readonly row = contentChild.required(TemplateRef);
  protected readonly scroller = signal<HTMLElement | undefined>(undefined);
  protected readonly rem = getRem();
  protected readonly isTextLarge = isTextLarge();
  protected readonly fullRowHeight = computed(() =>
    this.isTextLarge ? largeTextRowHeight(this.rowHeight()) : this.rowHeight(),
  );
  private readonly viewport = viewChild(CdkVirtualScrollViewport);

  constructor() {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    // The height changes when the keyboard opens. It is 0 while another page covers this one. Then the rows must stay
    // as they are: if they were drawn again, the focus could be on another row when the user comes back.
    const observer = new ResizeObserver(() => {
      if (host.clientHeight) {
        this.viewport()?.checkViewportSize();
      }
    });
    inject(DestroyRef).onDestroy(() => observer.disconnect());
    afterNextRender(async () => {
      const scroller = await host.closest('ion-content')?.getScrollElement();
      if (scroller) {
        this.scroller.set(scroller);
        observer.observe(scroller);
      }
    });
  }
}

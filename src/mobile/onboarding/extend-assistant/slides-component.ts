import { Component, type ElementRef, input, signal, viewChild } from '@angular/core';
import { type TextLink, TextWithLinksComponent } from '@mobile/components/text-with-links-component';
import { TranslatePipe } from '@ngx-translate/core';

/** `title` is a translation key. `texts` is the key of a list of paragraphs. */
export interface Slide {
  readonly img: string;
  /** In percent of the slide's width. */
  readonly imgWidth?: number;
  readonly title: string;
  readonly texts: string;
  readonly links?: TextLink[];
}

/** Shows pictures with texts, one at a time. The user swipes, or taps on a dot, to see another one. */
@Component({
  selector: 'app-slides',
  imports: [TextWithLinksComponent, TranslatePipe],
  template: `
    <div #track class="track" tabindex="0" (scroll)="onScroll()">
      @for (slide of slides(); track slide.title) {
        <section [attr.aria-label]="slide.title | translate">
          <div class="picture"><img [src]="slide.img" [style.width.%]="slide.imgWidth ?? 100" alt="" /></div>
          <h2>{{ slide.title | translate }}</h2>
          @for (paragraph of $any(slide.texts | translate); track $index) {
            <p><app-text-with-links linkIdPrefix="link" [text]="paragraph" [links]="slide.links ?? []" /></p>
          }
        </section>
      }
    </div>
    <div class="dots">
      @for (slide of slides(); track slide.title) {
        <button
          type="button"
          [attr.aria-label]="slide.title | translate"
          [attr.aria-current]="$index === current()"
          (click)="show($index)"
        ></button>
      }
    </div>
  `,
  styleUrl: './slides-component.scss',
})
export class SlidesComponent {
  readonly slides = input.required<readonly Slide[]>();

  protected readonly current = signal(0);
  private readonly track = viewChild.required<ElementRef<HTMLElement>>('track');

  protected onScroll(): void {
    const { scrollLeft, clientWidth } = this.track().nativeElement;
    this.current.set(Math.round(scrollLeft / clientWidth));
  }

  protected show(index: number): void {
    const { nativeElement } = this.track();
    nativeElement.scrollTo({ left: index * nativeElement.clientWidth });
  }
}

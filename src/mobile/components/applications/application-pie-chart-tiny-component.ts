/*
 * Turns the usages and the total into slices, gives each one its SVG path and draws them around
 * the origin of the view box. Without slices, an icon takes the place of the chart. Both the
 * drawing and its text for screen readers come from the same computed slices, so they change
 * together when an input does.
 */
import { Component, computed, input } from '@angular/core';
import { type ApplicationCategoryUsage } from '@common/clients/application-category-usage';
import { SlicesTextPipe } from './slices-text-pipe';
import { pathOf, toSlices } from './application-slices';

/**
 * Must stay half the width of the view box in the template, which spans -27.5 to 27.5; a larger
 * radius would be cut off.
 */
const RADIUS = 27.5;

/** A small donut chart of a client's traffic, shown instead of an icon. */
@Component({
  selector: 'app-application-pie-chart-tiny',
  imports: [SlicesTextPipe],
  template: `
    @if (slices().length) {
      <svg viewBox="-27.5 -27.5 55 55" role="img" [attr.aria-label]="slices() | slicesText">
        @for (slice of slices(); track slice.id) {
          <path class="slice" [class]="slice.category.getColorClass()" [attr.d]="slice.path" />
        }
      </svg>
    } @else {
      <i class="kob-applications applications-none" aria-hidden="true"></i>
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      width: 5.5rem;
      height: 5.5rem;
    }

    svg {
      width: 100%;
      height: 100%;
    }

    i {
      font-size: 4rem;
    }
  `,
})
export class ApplicationPieChartTinyComponent {
  /**
   * While this is 0, `toSlices` returns nothing and the icon is shown.
   */
  readonly totalDataTransferredInBytes = input(0);
  /** The most used first. */
  readonly applicationUsageSortedList = input<ApplicationCategoryUsage[]>([]);

  protected readonly slices = computed(() =>
    toSlices(this.applicationUsageSortedList(), this.totalDataTransferredInBytes()).map((slice) => ({
      ...slice,
      path: pathOf(slice, RADIUS),
    })),
  );
}

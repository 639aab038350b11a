import { Component, computed, input, output } from '@angular/core';
import { type ApplicationCategoryUsage } from '@common/clients/application-category-usage';
import { type ApplicationSlice, pathOf, toSlices } from './application-slices';
import { SlicesTextPipe } from './slices-text-pipe';

const ICON_SIZE = 32;

/**
 * A donut chart of the most used application categories. Screen readers read it as one text; all categories are in the
 * list below the chart.
 */
@Component({
  selector: 'app-application-pie-chart',
  imports: [SlicesTextPipe],
  templateUrl: './application-pie-chart-component.html',
  styleUrl: './application-pie-chart-component.scss',
})
export class ApplicationPieChartComponent {
  /** In the order in which they are shown. */
  readonly applicationUsageSortedList = input<ApplicationCategoryUsage[]>([]);
  readonly totalDataTransferredInBytes = input(0);
  readonly nonClickableCategoryIds = input<string[]>([]);
  readonly seriesClick = output<{ event: Event; point: ApplicationSlice }>();

  /** In pixels. */
  private readonly radius = (Math.min(innerWidth, innerHeight) - 10) / 4;
  private readonly distances = getDistances(innerWidth);
  private readonly halfSize = this.radius + this.distances.icon + ICON_SIZE;
  protected readonly size = 2 * this.halfSize;
  protected readonly viewBox = [-this.halfSize, -this.halfSize, this.size, this.size].join(' ');

  protected readonly slices = computed(() => {
    const slices = toSlices(this.applicationUsageSortedList(), this.totalDataTransferredInBytes());
    return slices.map((slice) => {
      const middle = (slice.angles.startAngle + slice.angles.endAngle) / 2;
      return {
        ...slice,
        path: pathOf(slice, this.radius),
        percentPlace: placeAt(middle, this.radius - this.distances.percent),
        iconPlace: placeAt(middle, this.radius + this.distances.icon + ICON_SIZE / 2),
      };
    });
  });

  protected isClickable({ id }: ApplicationSlice): boolean {
    return !this.nonClickableCategoryIds().includes(id);
  }

  protected onTap(event: Event, point: ApplicationSlice): void {
    if (this.isClickable(point)) {
      this.seriesClick.emit({ event, point });
    }
  }
}

/** The distance of the labels from the outer edge of the ring: the percentages stand inside, the icons outside. */
function getDistances(windowWidth: number): { percent: number; icon: number } {
  const percent = [370, 350, 330].findIndex((width) => windowWidth >= width);
  return { percent: [20, 18, 16][percent] ?? 14, icon: windowWidth > 350 ? 15 : 10 };
}

/** An angle of 0 is at the top; angles grow clockwise. */
const placeAt = (angle: number, radius: number) => ({ x: radius * Math.sin(angle), y: -radius * Math.cos(angle) });

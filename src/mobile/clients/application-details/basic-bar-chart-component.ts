/*
 * Turns items of any type into bars: two inputs name the properties that hold the label and the
 * value. Labels and percentages are computed from the same list in the same order, so the template
 * can pair them by index.
 */
import { Component, computed, input } from '@angular/core';

/** A bar chart with one bar for each item. */
@Component({
  selector: 'app-basic-bar-chart',
  template: `
    <dl>
      @for (label of labels(); track $index) {
        <dt>{{ label }}</dt>
        <dd>
          <div
            role="img"
            [attr.aria-label]="percentages()[$index]"
            [style.width]="percentages()[$index]"
            [style.background]="barColor()"
          ></div>
        </dd>
      }
    </dl>
  `,
  styles: `
    dl {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 1rem 1.2rem;
      align-items: center;
      margin: 0;
      padding: 1.4rem 14px;
      font-size: 1.45rem;
      line-height: 1.3;
    }

    dt {
      min-width: 0;
      color: var(--soft);
      overflow-wrap: anywhere;
    }

    dd {
      margin: 0;
    }

    div {
      min-width: 2px;
      height: 1rem;
      border-radius: 0 0.5rem 0.5rem 0;
    }
  `,
})
export class BasicBarChartComponent<Item> {
  readonly labelProperty = input.required<keyof Item>();
  readonly valueProperty = input.required<keyof Item>();
  readonly barColor = input('#041079');
  readonly plotData = input<readonly Item[]>([]);

  protected readonly labels = computed(() => this.plotData().map((item) => item[this.labelProperty()]));
  protected readonly percentages = computed(() => {
    const values = this.plotData().map((item) => Number(item[this.valueProperty()]));
    const sum = values.reduce((total, value) => total + value, 0);
    // The share of the sum, not of the largest value: 30, 10 and 20 give 50%, 17% and 33%. Through
    // rounding, the shares may not add up to 100. If the sum is 0, each bar gets 0% instead of a
    // division by zero, and the minimum width keeps it visible.
    return values.map((value) => `${sum ? Math.round((value / sum) * 100) : 0}%`);
  });
}

/*
 * Wraps the general slider and supplies its steps and texts. The steps are the usual ones plus the
 * rates from the latest write, so a rate set by the form has a position on the scale. A move of
 * the handle comes back through `ngModelChange` and goes to `choose`, while `writeValue` takes the
 * opposite direction.
 */
import { booleanAttribute, Component, computed, inject, input, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { BandwidthUsageLimit } from '@common/networks/bandwidth-usage-limit';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { TranslateService } from '@ngx-translate/core';
import { FormBlock } from './form-block';
import { InputSliderSelectComponent } from './input-slider-select-component';
import { provideValueAccessor } from './value-accessor-base';

/** A slider for a bandwidth limit in Mbps. If the current limit isn't one of the usual steps, it is added as a step. */
@Component({
  selector: 'lib-input-slider-bandwidth-usage',
  imports: [FormsModule, InputSliderSelectComponent],
  providers: [provideValueAccessor(() => InputSliderBandwidthUsageComponent)],
  template: `
    <div class="input-slider-bandwidth-usage-container" [class.readonly]="readonly()">
      <div class="label-row">
        <span>{{ label() }}</span>
        <b>{{ textOf(value) }}</b>
      </div>
      <lib-input-slider-select
        [label]="label()"
        [options]="options()"
        [translateFunc]="textOf"
        [readonly]="readonly()"
        [showTicks]="false"
        [showTicksValues]="false"
        [ngModel]="value"
        (ngModelChange)="choose($event)"
      />
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .label-row {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      gap: 0 1.2rem;
      align-items: baseline;

      > b {
        font-size: 1.8rem;
        white-space: nowrap;
      }
    }
  `,
})
export class InputSliderBandwidthUsageComponent extends FormBlock<number> {
  /** A text, not a translation key. */
  readonly label = input('');
  readonly readonly = input(false, { transform: booleanAttribute });

  private readonly capabilities = inject(CapabilitiesService);
  private readonly translateService = inject(TranslateService);

  /**
   * Worked out once per instance, so a later change of the maximum doesn't reach an open slider.
   * `capabilities` must be declared above, because fields are initialised in order.
   */
  private readonly defaultSteps = BandwidthUsageLimit.getStepValues(
    this.capabilities.maxNetworkOrClientBandwidthLimitInMbps,
  );
  /**
   * Replaced at each write, so it holds two rates at most.
   */
  private readonly ownSteps = signal<number[]>([]);
  /**
   * The set drops a rate that is a usual step already. The comparison function is needed because
   * the default sort compares as text: 5, 10 and 25 would become 10, 25, 5.
   */
  protected readonly options = computed(() =>
    [...new Set([...this.defaultSteps, ...this.ownSteps()])].sort((one, other) => one - other),
  );

  /**
   * After a write of 45 over a value of 30 the own steps are 45 and 30. Null and 0 are filtered
   * out and add no step.
   */
  override writeValue(value: number | null): void {
    // Keeps the previous rate as a step, too. Without it, the handle would jump.
    this.ownSteps.set([value, this.value].filter((rate) => !!rate) as number[]);
    // Has to come last, since the line above still needs the previous value.
    super.writeValue(value as number);
  }

  /**
   * An arrow function, because the inner slider receives it as an input and calls it without this
   * component as `this`.
   */
  protected readonly textOf = (rate?: number | null): string => {
    if (!rate) {
      return '';
    }
    const limit = BandwidthUsageLimit.fromValue(rate);
    // A rate that matches no limit is written as a number with the translated unit, so 45 gives
    // "45", a space and the unit.
    return limit
      ? (this.translateService.instant(limit.getStr()) as string)
      : `${rate} ${this.translateService.instant('network-bandwidth-usage.bandwidth-limit-unit')}`;
  };
}

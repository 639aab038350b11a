import { booleanAttribute, Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormBlock } from './form-block';
import { provideValueAccessor } from './value-accessor-base';

/** One value out of an ordered list, or a low and a high one, on a slider that goes from step to step. */
@Component({
  selector: 'lib-input-slider-select',
  imports: [TranslatePipe],
  providers: [provideValueAccessor(() => InputSliderSelectComponent)],
  templateUrl: './input-slider-select-component.html',
  styleUrl: './input-slider-select-component.scss',
})
export class InputSliderSelectComponent<T> extends FormBlock<T | T[]> {
  readonly options = input<readonly T[]>([]);
  readonly translateFunc = input((value: T): string => String(value));
  /** What screen readers say of a value whose text is left out on the scale. */
  readonly describeFunc = input<(value: T) => string>();
  readonly range = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly showTicks = input(true, { transform: booleanAttribute });
  readonly showTicksValues = input(true, { transform: booleanAttribute });
  /** What the value is, said to screen readers. */
  readonly label = input('');
  // eslint-disable-next-line @angular-eslint/no-output-native -- the native event of this name ends at the inputs
  readonly change = output<T | T[]>();

  /** The places of the handles among the options; only one without `range`. */
  protected readonly positions = linkedSignal((): number[] => {
    const values = this.range() ? (this.value as T[] | undefined) : [this.value as T];
    const low = Math.max(this.options().indexOf(values?.[0] as T), 0);
    const high = this.options().indexOf(values?.[1] as T);
    return this.range() ? [low, high < 0 ? low : high] : [low];
  });
  protected readonly last = computed(() => Math.max(this.options().length - 1, 0));
  /** The part of the bar that is drawn as selected, from 0 to 1. */
  protected readonly selection = computed(() => {
    const shares = this.positions().map((position) => position / (this.last() || 1));
    return { from: this.range() ? shares[0] : 0, to: shares.at(-1) };
  });

  /** Where the handle was before the finger came down. */
  protected touchedAt = 0;

  /** The first touch has moved the handle, but then the browser took the finger for one that scrolls the page. */
  protected onScroll(handle: number, field: HTMLInputElement): void {
    field.value = String(this.touchedAt);
    this.onMove(handle, field);
  }

  protected textOf(position: number): string {
    const option = this.options()[position];
    return option === undefined ? '' : this.translateFunc()(option);
  }

  protected describe(position: number): string {
    const option = this.options()[position];
    return option === undefined ? '' : (this.describeFunc() ?? this.translateFunc())(option);
  }

  protected onMove(handle: number, field: HTMLInputElement): void {
    const positions = [...this.positions()];
    const position = Number(field.value);
    // Handles meet but don't pass each other.
    positions[handle] = this.range()
      ? handle === 0
        ? Math.min(position, positions[1])
        : Math.max(position, positions[0])
      : position;
    field.value = String(positions[handle]);
    if (positions[handle] === this.positions()[handle]) {
      return;
    }
    const values = positions.map((each) => this.options()[each]);
    const value = this.range() ? values : values[0];
    this.choose(value);
    this.change.emit(value);
  }
}

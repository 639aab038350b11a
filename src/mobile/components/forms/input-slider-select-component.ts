import { booleanAttribute, Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormBlock } from './form-block';
import { provideValueAccessor } from './value-accessor-base';

/** A slider to choose one value, or a lower and an upper one, from an ordered list. */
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
  /** The text that screen readers get for a value that has no text on the scale. */
  readonly describeFunc = input<(value: T) => string>();
  readonly range = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly showTicks = input(true, { transform: booleanAttribute });
  readonly showTicksValues = input(true, { transform: booleanAttribute });
  /** The name of the slider for screen readers. */
  readonly label = input('');
  // eslint-disable-next-line @angular-eslint/no-output-native -- the native event of this name ends at the inputs
  readonly change = output<T | T[]>();

  /** The indexes of the chosen options: two with `range`, otherwise one. */
  protected readonly positions = linkedSignal((): number[] => {
    const values = this.range() ? (this.value as T[] | undefined) : [this.value as T];
    const low = Math.max(this.options().indexOf(values?.[0] as T), 0);
    const high = this.options().indexOf(values?.[1] as T);
    return this.range() ? [low, high < 0 ? low : high] : [low];
  });
  protected readonly last = computed(() => Math.max(this.options().length - 1, 0));
  /** The part of the bar that is drawn as selected, as fractions of its length. */
  protected readonly selection = computed(() => {
    const shares = this.positions().map((position) => position / (this.last() || 1));
    return { from: this.range() ? shares[0] : 0, to: shares.at(-1) };
  });

  /** The position of the handle before it was touched. */
  protected touchedAt = 0;

  /** Puts the handle back. The touch has moved it, but then turned out to scroll the page. */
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
    // The handles can meet, but not pass each other.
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

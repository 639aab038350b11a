/*
 * Draws a native radio input for each option, so the browser handles the arrow keys and the mutual
 * exclusion. A change hands the option's own value, not a string from the page, to `onChange`,
 * which passes it to the form and then to listeners of the output. An option is shown as selected
 * by strict equality, so object values must be the same instances.
 */
import { Component, input, output } from '@angular/core';
import { FormBlock } from './form-block';
import { provideValueAccessor } from './value-accessor-base';
import { TranslatePipe } from '@ngx-translate/core';

export interface SegmentOption<Value = unknown> {
  value: Value;
  /** A translation key. */
  label: string;
}

/**
 * Counts instances over the whole module: the first control gets `segments-1`, the next
 * `segments-2`. Radio inputs that share a name uncheck each other.
 */
let groups = 0;

/** A choice between a few options that stand side by side. */
@Component({
  selector: 'app-input-segment-select',
  imports: [TranslatePipe],
  providers: [provideValueAccessor(() => InputSegmentSelectComponent)],
  template: `
    <fieldset>
      @if (label()) {
        <legend>{{ label() | translate }}</legend>
      }
      <div class="strip">
        @for (option of options(); track option.value) {
          <label [class.selected]="option.value === value">
            <input
              type="radio"
              class="visually-hidden"
              [name]="group"
              [checked]="option.value === value"
              (change)="onChange(option.value)"
            />
            {{ option.label | translate }}
          </label>
        }
      </div>
    </fieldset>
  `,
  styleUrl: './input-segment-select-component.scss',
})
export class InputSegmentSelectComponent extends FormBlock<unknown> {
  readonly label = input('');
  /**
   * The values must differ, since the loop tracks the options by them.
   */
  readonly options = input<SegmentOption[]>([]);
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that every form knows
  readonly onValueChanged = output<unknown>();

  protected readonly group = `segments-${++groups}`;

  protected onChange(value: unknown): void {
    this.choose(value);
    this.onValueChanged.emit(value);
  }
}

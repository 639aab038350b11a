import { Component, CUSTOM_ELEMENTS_SCHEMA, input, output } from '@angular/core';
import 'vanilla-colorful/hex-color-picker.js';

/** Shows a colour and a palette to choose another one. The page holds the value. */
@Component({
  selector: 'app-color-picker',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: `
    <div class="color" [style.background]="color()"></div>
    <hex-color-picker [color]="color()" (color-changed)="onColorChanged.emit($event.detail.value)" />
  `,
  styles: `
    :host {
      display: grid;
      gap: 0.8rem;
    }

    .color {
      height: 3.2rem;
      border: 1px solid var(--line);
      border-radius: 0.8rem;
    }

    hex-color-picker {
      width: 100%;
      height: 14rem;
    }
  `,
})
export class ColorPickerComponent {
  readonly color = input('#ffffff');
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that the pages know
  readonly onColorChanged = output<string>();
}

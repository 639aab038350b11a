/*
 * Draws a translated, full-width Ionic button whose look follows from its type and from whether it
 * has an icon. A click leaves through buttonClick, and the page decides what happens.
 */
import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';

/** The full-width button for the action of a page. */
@Component({
  selector: 'app-button-square',
  imports: [IonButton, TranslatePipe],
  host: { '[attr.title]': 'null' },
  template: `
    <ion-button
      expand="block"
      [class]="classes()"
      [fill]="fill()"
      [type]="buttonType()"
      [disabled]="disabled()"
      (click)="buttonClick.emit()"
    >
      @if (iconClass()) {
        <i slot="start" [class]="iconClass()" aria-hidden="true"></i>
      }
      {{ title() | translate }}
    </ion-button>
  `,
  styles: `
    :host {
      display: block;
      margin-top: 1.2rem;
    }

    /* Two lines begin beside the icon. */
    ion-button:has(i) {
      text-align: start;
    }

    i {
      margin-inline-end: 0.8rem;
      font-size: 2.4rem;
    }
  `,
})
export class ButtonSquareComponent {
  /**
   * A translation key. The host binding removes the attribute of the same name, which the browser
   * would otherwise show as a tooltip.
   */
  readonly title = input('');
  readonly type = input<'primary' | 'secondary'>('secondary');
  readonly buttonClass = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly buttonType = input<'button' | 'submit'>('button');
  readonly iconClass = input<string>();
  readonly buttonClick = output();

  /**
   * Primary is solid with or without an icon. A secondary button is clear with an icon and
   * outlined without one.
   */
  protected readonly fill = computed(() => {
    if (this.type() === 'primary') {
      return 'solid';
    }
    return this.iconClass() ? 'clear' : 'outline';
  });
  /**
   * For type "primary" and buttonClass "wide" this gives "primary-square-button wide".
   */
  protected readonly classes = computed(() => {
    const kind = this.type() === 'primary' ? 'primary' : 'secondary';
    return `${kind}-square-button ${this.buttonClass()}`;
  });
}

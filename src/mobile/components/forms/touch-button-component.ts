import { booleanAttribute, Component, input, output } from '@angular/core';

/** A small round button that is on or off, such as a weekday. The page changes `checked` after a click. */
@Component({
  selector: 'app-touch-button',
  host: { '[attr.aria-label]': 'null' },
  template: `
    <button
      type="button"
      [id]="fid()"
      [class.checked]="checked()"
      [disabled]="readonly()"
      [attr.aria-label]="ariaLabel()"
      [attr.aria-pressed]="checked()"
      (click)="buttonClick.emit()"
    >
      {{ value() }}
    </button>
  `,
  styleUrl: './touch-button-component.scss',
})
export class TouchButtonComponent {
  readonly value = input.required<string | number>();
  readonly fid = input('');
  /** The name for screen readers, if the text isn't clear by itself: two weekdays begin with T. */
  readonly ariaLabel = input<string>(undefined, { alias: 'aria-label' });
  readonly checked = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly buttonClick = output();
}

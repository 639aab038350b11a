import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * Fills a page that has nothing else to show: an empty list, an outage, an error. Text and buttons go inside the tag.
 */
@Component({
  selector: 'app-notice',
  imports: [TranslatePipe],
  host: { '[attr.title]': 'null' },
  template: `
    @if (icon()) {
      <i [class]="icon()" aria-hidden="true"></i>
    }
    @if (title()) {
      <h2>{{ title() | translate }}</h2>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      gap: 1.2rem;
      padding: clamp(2.4rem, 16vh, 16rem) var(--gap) 2.4rem;
      color: var(--soft);
      text-align: center;
      text-wrap: balance;
      overflow-wrap: anywhere;
    }

    i {
      font-size: 6.4rem;
      line-height: 1;
    }

    h2 {
      color: var(--text);
      font-size: clamp(1.9rem, 6vw, 2.2rem);
      font-weight: 700;
      line-height: 1.25;
    }

    :host ::ng-deep p {
      margin: 0;
    }
  `,
})
export class NoticeComponent {
  readonly icon = input<string>();
  readonly title = input('');
}

import { booleanAttribute, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The large title on top of a page's content, beside its icon or centred without one. */
@Component({
  selector: 'app-page-header',
  imports: [TranslatePipe],
  host: { '[attr.title]': 'null', '[class.with-icon]': '!!iconClass()' },
  template: `
    @if (iconClass()) {
      <i [class]="iconClass()" aria-hidden="true"></i>
    }
    <h1>{{ title() | translate }}</h1>
  `,
  styleUrl: './page-header-component.scss',
})
export class PageHeaderComponent {
  readonly title = input('');
  readonly iconClass = input<string>();
  /** Accepted for the pages that say it: a title is centred exactly when it has no icon. */
  readonly centered = input(false, { transform: booleanAttribute });
}

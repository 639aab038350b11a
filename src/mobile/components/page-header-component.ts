import { booleanAttribute, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The large title above a page's content. It stands beside its icon, or in the middle if there is no icon. */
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
  /** Has no effect any more: a title is centred whenever it has no icon. */
  readonly centered = input(false, { transform: booleanAttribute });
}

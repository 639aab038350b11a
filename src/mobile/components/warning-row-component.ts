/*
 * Shows a translated text, along with content placed inside the tag, beside an icon looked up from
 * the icon type, which is also set as a class on the icon.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

const ICONS: Partial<Record<string, string>> = { info: 'kob-info-circled', alert: 'kob-alert' };

/** A line of information or a warning, beside its icon. */
@Component({
  selector: 'app-warning-row',
  imports: [TranslatePipe],
  host: { '[class]': 'padding()' },
  template: `
    @if (iconClass()) {
      <i [class]="[iconClass(), iconType()]" [class.error]="asError()" aria-hidden="true"></i>
    }
    <div>
      {{ text() | translate }}
      <ng-content />
    </div>
  `,
  styleUrl: './warning-row-component.scss',
})
export class WarningRowComponent {
  readonly text = input('');
  readonly iconType = input('info');
  /** Spacing classes of the toolkit. */
  readonly padding = input('ion-padding');
  readonly asError = input(false, { transform: booleanAttribute });

  /**
   * A type that `ICONS` doesn't list gives undefined, and the template then leaves out the icon
   * and shows the text alone.
   */
  protected readonly iconClass = computed(() => ICONS[this.iconType()]);
}

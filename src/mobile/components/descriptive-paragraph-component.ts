/*
 * Lays out an optional icon beside a column of translated texts: label, single description, list
 * of descriptions, then the emphasized line. An empty input leaves out its element, so callers
 * pass just what they need.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** An icon beside a label and its descriptions. All texts are translation keys. */
@Component({
  selector: 'app-descriptive-paragraph',
  imports: [TranslatePipe],
  template: `
    <div class="row">
      @if (iconName()) {
        <i class="link-icon" [class]="iconName()" aria-hidden="true"></i>
      }
      <div class="grow">
        @if (label()) {
          <b class="label">{{ label() | translate }}</b>
        }
        @if (descriptiveLabel()) {
          <small class="description-grayed description">{{ descriptiveLabel() | translate }}</small>
        }
        @for (line of descriptiveLabelArray(); track $index) {
          <small class="description-grayed description">{{ line | translate }}</small>
        }
        @if (descriptiveEmphasisLabel()) {
          <small class="description-italic description">{{ descriptiveEmphasisLabel() | translate }}</small>
        }
      </div>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .description-italic {
      font-style: italic;
    }
  `,
})
export class DescriptiveParagraphComponent {
  /**
   * Used as a CSS class of the icon element, not as a translation key.
   */
  readonly iconName = input('');
  readonly label = input('');
  readonly descriptiveLabel = input('');
  /**
   * Shown in the given order, one line per key. Lines are tracked by position, so the same key may
   * occur twice.
   */
  readonly descriptiveLabelArray = input<string[]>([]);
  readonly descriptiveEmphasisLabel = input('');
}

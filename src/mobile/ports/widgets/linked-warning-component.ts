import { Component, computed, inject, input, output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type InlineLink, InlineLinksDirective } from '@mobile/components/inline-links-directive';
import { SharedModule } from '@mobile/components/shared-module';

/** A text with one link in it, such as the name of a device. */
@Component({
  selector: 'app-linked-warning',
  imports: [InlineLinksDirective, SharedModule],
  template: `
    <app-warning-row padding="" [iconType]="iconType()">
      <span [appInlineLinks]="text()" [links]="links()"></span>
    </app-warning-row>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class LinkedWarningComponent {
  /** The group of the texts before and after the link: ".before" and ".after". */
  readonly textKey = input.required<string>();
  /** The text of the link: a name or a translation key. */
  readonly link = input.required<string>();
  readonly linkId = input('');
  readonly iconType = input('info');
  readonly linkClick = output();

  private readonly translateService = inject(TranslateService);

  protected readonly text = computed(() => {
    const after = this.translate(`${this.textKey()}.after`);
    // Separates words from the link by a blank, but not punctuation or Asian characters.
    const gap = /^\p{Script=Latin}/u.test(after) ? ' ' : '';
    return `${this.translate(`${this.textKey()}.before`)} {{link}}${gap}${after}`;
  });
  protected readonly links = computed((): InlineLink[] => [
    { placeholder: 'link', id: this.linkId(), text: this.translate(this.link()), action: () => this.linkClick.emit() },
  ]);

  private translate(key: string): string {
    return this.translateService.instant(key) as string;
  }
}

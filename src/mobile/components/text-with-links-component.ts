import { Component, computed, input } from '@angular/core';
import { type InlineLink, InlineLinksDirective } from './inline-links-directive';

export interface TextLink<Data = unknown> {
  /** The text holds "{{id}}" where the link goes. */
  id: string;
  /** Already translated. */
  text: string;
  onclick?: (data: Data) => void;
}

/** Links named by a list of the translation files, in the order of their placeholders "{{link-0}}", "{{link-1}}". */
export const textLinks = (texts: string[], ...actions: (() => void)[]): TextLink[] =>
  texts.map((text, index) => ({ id: `link-${index}`, text, onclick: actions[index] }));

/** A translated sentence with links that run the page's functions. */
@Component({
  selector: 'app-text-with-links',
  imports: [InlineLinksDirective],
  template:
    '<span class="text-with-links-content description" [appInlineLinks]="text()" [links]="inlineLinks()"></span>',
})
export class TextWithLinksComponent {
  readonly linkIdPrefix = input('');
  /** Handed to the links' functions. */
  readonly data = input<unknown>();
  /** May hold markup: names and other outside values filled into it pass `escapeHtml` first. */
  readonly text = input('');
  // eslint-disable-next-line @typescript-eslint/no-explicit-any -- each page knows what it hands to its own links
  readonly links = input<TextLink<any>[]>([]);

  protected readonly inlineLinks = computed((): InlineLink[] =>
    this.links().map(({ id, text, onclick }) => ({
      placeholder: id,
      id: `${this.linkIdPrefix()}-${id}`,
      text,
      action: () => onclick?.(this.data()),
    })),
  );
}

import { Component, computed, input } from '@angular/core';
import { type InlineLink, InlineLinksDirective } from './inline-links-directive';

export interface TextLink<Data = unknown> {
  /** The name of the placeholder in the text that the link replaces: "{{id}}". */
  id: string;
  /** Already translated. */
  text: string;
  onclick?: (data: Data) => void;
}

/** Makes the links for the placeholders "{{link-0}}", "{{link-1}}" and so on. `texts` comes from the translations. */
export const textLinks = (texts: string[], ...actions: (() => void)[]): TextLink[] =>
  texts.map((text, index) => ({ id: `link-${index}`, text, onclick: actions[index] }));

/** A translated text with links that call functions of the page. */
@Component({
  selector: 'app-text-with-links',
  imports: [InlineLinksDirective],
  template:
    '<span class="text-with-links-content description" [appInlineLinks]="text()" [links]="inlineLinks()"></span>',
})
export class TextWithLinksComponent {
  readonly linkIdPrefix = input('');
  /** Passed to the functions of the links. */
  readonly data = input<unknown>();
  /** May contain markup, so names and other values from outside must be escaped with `escapeHtml` before. */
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

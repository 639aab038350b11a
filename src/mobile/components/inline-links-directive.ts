import { Directive, effect, ElementRef, inject, input, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';

/** A link inside a text. */
export interface InlineLink {
  /** The name of the placeholder in the text that the link replaces: "{{placeholder}}". */
  placeholder: string;
  /** The element id. */
  id: string;
  text: string;
  action?: () => void;
}

/**
 * Shows a translated text with links in it. The text may contain markup, so names and other values from outside must be
 * escaped with `escapeHtml` before they are filled in.
 */
@Directive({ selector: '[appInlineLinks]' })
export class InlineLinksDirective {
  readonly text = input.required<string>({ alias: 'appInlineLinks' });
  readonly links = input<InlineLink[]>([]);

  constructor() {
    const element: HTMLElement = inject(ElementRef).nativeElement;
    const sanitizer = inject(DomSanitizer);
    effect(() => {
      element.innerHTML = sanitizer.sanitize(SecurityContext.HTML, this.text()) ?? '';
      const texts = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
      const nodes: Node[] = [];
      while (texts.nextNode()) {
        nodes.push(texts.currentNode);
      }
      nodes.forEach((node) => this.placeLinks(node as Text));
    });
  }

  private placeLinks(node: Text): void {
    // Every second part is the name of a placeholder.
    const parts = node.data.split(/\{\{([^{}]+)\}\}/);
    const pieces = parts.map((part, index) => {
      const link = index % 2 && this.links().find(({ placeholder }) => placeholder === part);
      return link ? createLink(link) : index % 2 ? `{{${part}}}` : part;
    });
    node.replaceWith(...pieces);
  }
}

function createLink({ id, text, action }: InlineLink): HTMLElement {
  const link = document.createElement('span');
  link.id = id;
  link.className = 'description-link';
  link.textContent = text;
  link.role = 'link';
  link.tabIndex = 0;
  link.addEventListener('click', () => action?.());
  link.addEventListener('keydown', ({ key }) => key === 'Enter' && action?.());
  return link;
}

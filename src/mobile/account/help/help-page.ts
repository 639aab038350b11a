import { Directive, signal } from '@angular/core';
import { type HelpLinkTarget } from '@mobile/components/collapsible-help-component';

/** The help pages that are texts alone. Texts: help-* */
@Directive()
export abstract class HelpPage {
  abstract readonly pageName: string;
  /** Of the page's texts, where it isn't named like the page. */
  readonly textKey?: string;
  readonly linkPages: HelpLinkTarget[] = [];
  readonly hiddenSections: number[] = [];
  readonly initialIndexSection = signal<number | undefined>(undefined);
}

/** The links of a page, in their running order. */
export const linksTo = (...targets: (string | Omit<HelpLinkTarget, 'id'>)[]): HelpLinkTarget[] =>
  targets.map((target, id) => ({ id, ...(typeof target === 'string' ? { route: `/help/${target}` } : target) }));

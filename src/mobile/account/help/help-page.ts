import { Directive, signal } from '@angular/core';
import { type HelpLinkTarget } from '@mobile/components/collapsible-help-component';

/** Base of the help pages that have only texts. Texts: help-* */
@Directive()
export abstract class HelpPage {
  abstract readonly pageName: string;
  /** The group of the page's texts, if its name isn't `pageName`. */
  readonly textKey?: string;
  readonly linkPages: HelpLinkTarget[] = [];
  readonly hiddenSections: number[] = [];
  readonly initialIndexSection = signal<number | undefined>(undefined);
}

/** The links of a help page, numbered in the order of their placeholders. */
export const linksTo = (...targets: (string | Omit<HelpLinkTarget, 'id'>)[]): HelpLinkTarget[] =>
  targets.map((target, id) => ({ id, ...(typeof target === 'string' ? { route: `/help/${target}` } : target) }));

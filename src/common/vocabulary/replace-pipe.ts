/*
 * Puts values into the placeholders of a text one name after another, each pass working on the
 * result of the pass before.
 */
import { Injectable, Pipe, type PipeTransform } from '@angular/core';

export type PlaceholderValues = Record<string, string | number | null | undefined>;

/** Fills the "{{name}}" placeholders of a translated text, or of each text of a list. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'replace' })
export class ReplacePipe implements PipeTransform {
  transform<Text extends string | string[] | null | undefined>(text: Text, values: PlaceholderValues): Text;
  transform(text: string | string[] | null | undefined, values: PlaceholderValues) {
    if (!text) {
      return text;
    }
    // The replacement is a function because `replaceAll` would read "$&" or "$$" in a plain string
    // as a pattern. Null and undefined become an empty text, while 0 stays "0".
    const fill = (template: string) =>
      Object.entries(values).reduce(
        (filled, [name, value]) => filled.replaceAll(`{{${name}}}`, () => String(value ?? '')),
        template,
      );
    return Array.isArray(text) ? text.map(fill) : fill(text);
  }
}

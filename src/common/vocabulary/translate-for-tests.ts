import { type TranslateService } from '@ngx-translate/core';
import { ReplacePipe } from './replace-pipe';
import { TranslateSingleton } from './translate-singleton';

/** Sets the texts that models get in a test. A key without a text is its own text. */
export function translateForTests(texts: Record<string, string> = {}): void {
  const translateService: Pick<TranslateService, 'instant'> = { instant: (key: string) => texts[key] ?? key };
  TranslateSingleton.getInstance(translateService as TranslateService, new ReplacePipe());
}

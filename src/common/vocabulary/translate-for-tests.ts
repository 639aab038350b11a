import { type TranslateService } from '@ngx-translate/core';
import { ReplacePipe } from './replace-pipe';
import { TranslateSingleton } from './translate-singleton';

/** Gives the models under test these texts; a key without a text stays as it is. */
export function translateForTests(texts: Record<string, string> = {}): void {
  const translateService: Pick<TranslateService, 'instant'> = { instant: (key: string) => texts[key] ?? key };
  TranslateSingleton.getInstance(translateService as TranslateService, new ReplacePipe());
}

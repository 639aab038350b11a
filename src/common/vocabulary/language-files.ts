import { Injectable } from '@angular/core';
import { type TranslateLoader, type TranslationObject } from '@ngx-translate/core';
import { from, type Observable } from 'rxjs';

/**
 * Part of each file's address, so that the web view doesn't take old texts from its cache after an update of the app.
 */
const startTime = Date.now();

/** Uses `fetch` because it is faster than the HTTP client, and the first page waits for these files. */
export async function readLanguageFile<Content>(name: string): Promise<Content> {
  const reply = await fetch(`./assets/i18n/${name}.json?cb=${startTime}`);
  if (!reply.ok) {
    throw new Error(`${name}.json: ${reply.status}`);
  }
  return reply.json();
}

@Injectable()
export class TextLoader implements TranslateLoader {
  getTranslation(language: string): Observable<TranslationObject> {
    return from(readLanguageFile<TranslationObject>(language));
  }
}

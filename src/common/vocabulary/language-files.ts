import { Injectable } from '@angular/core';
import { type TranslateLoader, type TranslationObject } from '@ngx-translate/core';
import { from, type Observable } from 'rxjs';

/** Keeps the web view from showing last week's texts after an update. */
const startTime = Date.now();

/** The first page waits for these files, and the browser reads them faster than the HTTP client does. */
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

import { Injectable } from '@angular/core';
import { TranslateStore } from '@ngx-translate/core';

/**
 * Titles and labels are texts of the app or names that users have given, and both pass the same pipe. A name that is
 * also that of a group of texts, such as "home", stays what it is.
 */
@Injectable()
export class TextStore extends TranslateStore {
  override getTranslationValue(...[language, key]: Parameters<TranslateStore['getTranslationValue']>) {
    const text = super.getTranslationValue(language, key);
    return key.includes('.') || typeof text === 'string' ? text : undefined;
  }
}

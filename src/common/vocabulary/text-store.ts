import { Injectable } from '@angular/core';
import { TranslateStore } from '@ngx-translate/core';

/**
 * The translate pipe also gets names that users have given, such as "home". If such a name is the same as that of a
 * group of texts, it must show as it is, not as that group.
 */
@Injectable()
export class TextStore extends TranslateStore {
  override getTranslationValue(...[language, key]: Parameters<TranslateStore['getTranslationValue']>) {
    const text = super.getTranslationValue(language, key);
    return key.includes('.') || typeof text === 'string' ? text : undefined;
  }
}

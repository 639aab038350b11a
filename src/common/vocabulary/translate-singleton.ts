import { type TranslateService } from '@ngx-translate/core';
import { type PlaceholderValues, type ReplacePipe } from './replace-pipe';

/** Gives texts to code without dependency injection, such as the models. */
export class TranslateSingleton {
  private static instance?: TranslateSingleton;

  private constructor(
    private readonly translateService: TranslateService,
    private readonly replacePipe: ReplacePipe,
  ) {}

  /** Only the app's root component passes the two services, with the first call. */
  static getInstance(translateService?: TranslateService, replacePipe?: ReplacePipe): TranslateSingleton {
    if (!this.instance) {
      if (!translateService || !replacePipe) {
        throw new Error('TranslateSingleton must first be initialised with a TranslateService and a ReplacePipe.');
      }
      this.instance = new TranslateSingleton(translateService, replacePipe);
    }
    return this.instance;
  }

  translate(key: string, values?: PlaceholderValues): string {
    const text: string = this.translateService.instant(key);
    return values ? this.replacePipe.transform(text, values) : text;
  }
}

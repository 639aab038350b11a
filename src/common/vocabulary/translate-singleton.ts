import { type TranslateService } from '@ngx-translate/core';
import { type PlaceholderValues, type ReplacePipe } from './replace-pipe';

/** Translates for code that nothing is injected into, such as models made from the cloud's records. */
export class TranslateSingleton {
  private static instance?: TranslateSingleton;

  private constructor(
    private readonly translateService: TranslateService,
    private readonly replacePipe: ReplacePipe,
  ) {}

  /** The first call, made by the app's root, hands over the two services; every other call goes without. */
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

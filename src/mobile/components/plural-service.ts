import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Makes what the framework's plural pipe takes out of a group of texts ("=0", "=1", "other"). */
@Injectable({ providedIn: 'root' })
export class PluralService {
  private readonly translateService = inject(TranslateService);

  /** Filled at once when the texts are loaded, as they are before the first page, and else when they come. */
  createPluralMapping(key: string): Record<string, string> {
    const mapping: Record<string, string> = {};
    this.translateService.get(key).subscribe((texts) => Object.assign(mapping, texts));
    return mapping;
  }
}

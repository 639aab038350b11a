import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

/** Turns a group of texts ("=0", "=1", "other") into the mapping that the framework's plural pipe needs. */
@Injectable({ providedIn: 'root' })
export class PluralService {
  private readonly translateService = inject(TranslateService);

  /** The mapping is filled at once if the texts are loaded, which they usually are, or else when they arrive. */
  createPluralMapping(key: string): Record<string, string> {
    const mapping: Record<string, string> = {};
    this.translateService.get(key).subscribe((texts) => Object.assign(mapping, texts));
    return mapping;
  }
}

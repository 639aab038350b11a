import { inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type MspTakeover } from '@common/account/msp-takeover';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';

/** The request of a provider, shared by the pages on which the user reads and answers it. */
@Injectable({ providedIn: 'root' })
export class MspTakeoverService {
  private readonly replacePipe = inject(ReplacePipe);
  private readonly translateService = inject(TranslateService);

  readonly mspTakeover = signal<MspTakeover | undefined>(undefined);

  /** The paragraphs of the text. */
  getMspTakeoverAcknowledgeText(): string[] {
    return this.fill('msp-takeover.msp-takeover-acknowledgement.text');
  }

  getMspTakeoverAddText(): string[] {
    return this.fill('msp-takeover.msp-takeover-add.text');
  }

  private fill(key: string): string[] {
    const { mspName, mspUserName } = this.mspTakeover() ?? {};
    return this.replacePipe.transform(this.translateService.instant(key) as string[], { mspName, mspUserName });
  }
}

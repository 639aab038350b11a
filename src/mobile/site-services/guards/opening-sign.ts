import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { OVERLAY_BACK_BUTTON_PRIORITY } from '@mobile/shell/platform/back-button-priority';
import { TranslateService } from '@ngx-translate/core';
import { fromEvent } from 'rxjs';

/**
 * Shows over the old page that the next one is loading. The old page can still be used, and "back" cancels the
 * navigation.
 */
@Injectable({ providedIn: 'root' })
export class OpeningSign {
  private readonly body = inject(DOCUMENT).body;
  private readonly backButton = inject(Platform).backButton;
  private readonly router = inject(Router);
  private readonly translateService = inject(TranslateService);

  /** Returns a function that removes the sign. */
  show(): () => void {
    const sign = this.body.ownerDocument.createElement('div');
    sign.className = 'opening-sign';
    sign.role = 'status';
    sign.ariaLabel = this.translateService.instant('global-common.loading') as string;
    this.body.append(sign);

    const callOff = () => this.router.currentNavigation()?.abort();
    const backKey = this.backButton.subscribeWithPriority(OVERLAY_BACK_BUTTON_PRIORITY, callOff);
    const backArrow = fromEvent(this.body, 'click', { capture: true }).subscribe((event) => {
      if ((event.target as Element).closest('ion-back-button')) {
        event.stopPropagation();
        event.preventDefault();
        callOff();
      }
    });
    return () => {
      backKey.unsubscribe();
      backArrow.unsubscribe();
      sign.remove();
    };
  }
}

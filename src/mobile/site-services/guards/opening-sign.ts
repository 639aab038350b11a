import { DOCUMENT, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';
import { fromEvent } from 'rxjs';

/** Above what the key does on a page, and below popups and menus. */
const BACK_KEY_PRIORITY = 50;

/** Shows that the next page is on its way, over the one that is left. That stays in use, and "Back" calls the next one off. */
@Injectable({ providedIn: 'root' })
export class OpeningSign {
  private readonly body = inject(DOCUMENT).body;
  private readonly backButton = inject(Platform).backButton;
  private readonly router = inject(Router);
  private readonly translateService = inject(TranslateService);

  /** Answers what takes the sign away. */
  show(): () => void {
    const sign = this.body.ownerDocument.createElement('div');
    sign.className = 'opening-sign';
    sign.role = 'status';
    sign.ariaLabel = this.translateService.instant('global-common.loading') as string;
    this.body.append(sign);

    const callOff = () => this.router.currentNavigation()?.abort();
    const backKey = this.backButton.subscribeWithPriority(BACK_KEY_PRIORITY, callOff);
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

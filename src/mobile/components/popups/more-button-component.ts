import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';

/** The toolbar button with three dots. The page handles the click and opens a menu with `PopupService.choose`. */
@Component({
  selector: 'app-more-button',
  imports: [IonButton, TranslatePipe],
  template: `
    <ion-button [attr.aria-label]="'global-common.more-actions' | translate">
      <i class="kob-more" aria-hidden="true"></i>
    </ion-button>
  `,
})
export class MoreButtonComponent {}

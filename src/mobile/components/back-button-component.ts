import { booleanAttribute, Component, input } from '@angular/core';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { goingBack } from './going-back';

/** The back button of a page. If going back discards changes, it shows a cross instead of the arrow. */
@Component({
  selector: 'app-back-button',
  imports: [IonBackButton, IonButton, TranslatePipe],
  template: `
    @if (discards()) {
      <ion-button
        [id]="discardId()"
        [attr.aria-label]="'popup-confirm.button-cancel' | translate"
        (click)="goBack(defaultHref())"
      >
        <i class="kob-close" aria-hidden="true"></i>
      </ion-button>
    } @else {
      <ion-back-button [defaultHref]="defaultHref()" />
    }
  `,
})
export class BackButtonComponent {
  /** The page to open if there is no page to go back to, since this one was opened from outside the app. */
  readonly defaultHref = input.required<string>();
  readonly discards = input(false, { transform: booleanAttribute });
  /** The element id of the cross. */
  readonly discardId = input('');

  protected readonly goBack = goingBack();
}

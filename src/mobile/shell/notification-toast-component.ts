/*
 * Shows the title and text of a notification as one button, both put through the translate pipe,
 * with an empty string where an input is not set.
 */
import { Component, inject, input } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { PopoverController } from '@ionic/angular/popover-controller';
import { TranslatePipe } from '@ngx-translate/core';

/** A push notification that has arrived while the app is open. */
@Component({
  selector: 'app-notification-toast',
  imports: [IonItem, IonLabel, TranslatePipe],
  template: `
    <ion-item button lines="none" [detail]="false" (click)="open()">
      <img slot="start" src="./assets/img/icon.png" alt="" />
      <ion-label>
        <b>{{ title() ?? '' | translate }}</b>
        <small>{{ text() ?? '' | translate }}</small>
      </ion-label>
    </ion-item>
  `,
  styles: `
    img {
      width: 4rem;
      height: 4rem;
      border-radius: 1rem;
    }
  `,
})
export class NotificationToastComponent {
  readonly title = input<string>();
  readonly text = input<string>();

  private readonly popoverController = inject(PopoverController);

  /**
   * The value true becomes the data of the dismissal, so that code waiting for the popover to
   * close can tell a tap from a close without data.
   */
  protected open(): void {
    void this.popoverController.dismiss(true);
  }
}

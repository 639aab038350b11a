import { booleanAttribute, Component, input } from '@angular/core';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { PageTitleDirective } from './page-title-directive';

/**
 * The toolbar of pages that don't show the site's alerts: a back button, a title if there is one, and the content of
 * the tag.
 */
@Component({
  selector: 'app-plain-toolbar',
  imports: [IonBackButton, IonButtons, IonTitle, IonToolbar, PageTitleDirective, TranslatePipe],
  template: `
    <ion-toolbar>
      @if (!hideBackButton()) {
        <ion-buttons slot="start"><ion-back-button [defaultHref]="back()" /></ion-buttons>
      }
      @if (text(); as text) {
        <ion-title>{{ text | translate }}</ion-title>
      }
      <ion-buttons slot="end"><ng-content /></ion-buttons>
    </ion-toolbar>
  `,
})
export class PlainToolbarComponent {
  readonly text = input<string>();
  /** The page that the back button opens if this one was opened from outside the app. */
  readonly back = input<string>();
  readonly hideBackButton = input(false, { transform: booleanAttribute });
}

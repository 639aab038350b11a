import { Component, input } from '@angular/core';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { PageTitleDirective } from './page-title-directive';

/** The top of pages without the site's alerts: the way back, the title if there is one, and then what it holds. */
@Component({
  selector: 'app-plain-toolbar',
  imports: [IonBackButton, IonButtons, IonTitle, IonToolbar, PageTitleDirective, TranslatePipe],
  template: `
    <ion-toolbar>
      <ion-buttons slot="start"><ion-back-button [defaultHref]="back()" /></ion-buttons>
      @if (text(); as text) {
        <ion-title>{{ text | translate }}</ion-title>
      }
      <ion-buttons slot="end"><ng-content /></ion-buttons>
    </ion-toolbar>
  `,
})
export class PlainToolbarComponent {
  readonly text = input<string>();
  /** The page before this one, for who came from outside the app and has no page to go back to. */
  readonly back = input<string>();
}

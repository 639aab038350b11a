import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { sitePath } from '@common/session/site-path';
import { SITE_ID } from '@mobile/site-services/site-id';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands where a page isn't built yet. */
@Component({
  selector: 'app-stand-in',
  imports: [IonBackButton, IonButtons, IonContent, IonHeader, IonTitle, IonToolbar, TranslatePipe],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button [defaultHref]="pageBefore" /></ion-buttons>
        <ion-title>{{ name }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <p class="quiet">{{ 'stand-in.text' | translate }}</p>
    </ion-content>
  `,
})
export class StandInComponent {
  private readonly siteId = inject(SITE_ID, { optional: true });
  protected readonly pageBefore = this.siteId ? `${sitePath(this.siteId)}/home` : '/site-list';

  /** After the last part of its path. */
  protected readonly name = String(inject(ActivatedRoute).snapshot.url.at(-1) ?? '')
    .replaceAll('-', ' ')
    .replace(/^./, (first) => first.toUpperCase());
}

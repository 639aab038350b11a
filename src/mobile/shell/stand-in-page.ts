import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonBackButton, IonButtons, IonContent, IonHeader, IonTitle, IonToolbar } from '@ionic/angular';

/** Stands where a page isn't built yet. */
@Component({
  selector: 'app-stand-in',
  imports: [IonBackButton, IonButtons, IonContent, IonHeader, IonTitle, IonToolbar],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button defaultHref="/site-list" /></ion-buttons>
        <ion-title>{{ name }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content class="ion-padding">{{ path }}</ion-content>
  `,
})
export class StandInPage {
  private readonly route = inject(ActivatedRoute);
  protected readonly path = this.route.snapshot.pathFromRoot.flatMap(({ url }) => url.map(String)).join(' / ');
  protected readonly name = this.path
    .split(' / ')
    .at(-1)!
    .replaceAll('-', ' ')
    .replace(/^./, (first) => first.toUpperCase());
}

/** Put in place of the `loadComponent` of a page that isn't built yet. */
export const standIn = () => Promise.resolve(StandInPage);

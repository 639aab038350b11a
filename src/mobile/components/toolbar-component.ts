import { booleanAttribute, Component, input } from '@angular/core';
import { AlertsButtonComponent } from './alerts-button-component';
import { BackButtonComponent } from './back-button-component';
import { PageTitleDirective } from './page-title-directive';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * The toolbar of most pages, placed inside `ion-header`: a back button, the title, the site's alerts, and the content
 * of the tag.
 */
@Component({
  selector: 'app-toolbar',
  imports: [
    AlertsButtonComponent,
    BackButtonComponent,
    IonButtons,
    IonTitle,
    IonToolbar,
    PageTitleDirective,
    TranslatePipe,
  ],
  template: `
    <ion-toolbar>
      <ion-buttons slot="start">
        <app-back-button [defaultHref]="back()" [discards]="discards()" [discardId]="discardId()" />
      </ion-buttons>
      <ion-title>
        @if (shortText(); as shortText) {
          <span class="long">{{ text() | translate }}</span>
          <span class="short">{{ shortText | translate }}</span>
        } @else {
          {{ text() | translate }}
        }
      </ion-title>
      <ion-buttons slot="end">
        <app-alerts-button />
        <ng-content />
      </ion-buttons>
    </ion-toolbar>
  `,
})
export class ToolbarComponent {
  readonly text = input.required<string>();
  /** Shown instead of `text` on narrow phones and in large text. */
  readonly shortText = input<string>();
  /** The page that the back button opens if this one was opened from outside the app. */
  readonly back = input.required<string>();
  /** Whether going back discards changes. Then the back button is a cross. */
  readonly discards = input(false, { transform: booleanAttribute });
  /** The element id of that cross. */
  readonly discardId = input('');
}

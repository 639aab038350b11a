import { booleanAttribute, Component, input } from '@angular/core';
import { AlertsButtonComponent } from './alerts-button-component';
import { BackButtonComponent } from './back-button-component';
import { PageTitleDirective } from './page-title-directive';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';

/** The top of most pages, inside their `ion-header`: the way back, the title, the alerts, and then what it holds. */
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
        <app-back-button [defaultHref]="back() ?? ''" [discards]="discards()" [discardId]="discardId()" />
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
  /** For narrow phones and large text. */
  readonly shortText = input<string>();
  /** The page before this one, for who came from outside the app and has no page to go back to. */
  readonly back = input<string>();
  /** Whether the way back gives up what was changed. */
  readonly discards = input(false, { transform: booleanAttribute });
  /** The element's id of the cross that says so. */
  readonly discardId = input('');
}

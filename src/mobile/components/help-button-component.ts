import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonRouterLink } from '@ionic/angular/ion-router-link';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

/** A toolbar button that opens a help page. */
@Component({
  selector: 'app-help-button',
  imports: [IonButton, IonRouterLink, RouterLink, TranslatePipe],
  template: `
    <ion-button [routerLink]="'/help/' + page()" [attr.aria-label]="'global-common.help' | translate">
      <i class="kob-help-circled" aria-hidden="true"></i>
    </ion-button>
  `,
})
export class HelpButtonComponent {
  /** The name of the help page, such as "help-login". */
  readonly page = input.required<string>();
}

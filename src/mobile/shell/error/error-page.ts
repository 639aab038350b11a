import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { SharedModule } from '@mobile/components/shared-module';

export interface ShownError {
  /** Already translated. */
  readonly errorMessage: string;
  readonly iconClass: string;
}

/** Tells of the error that took the user away from a page. */
@Component({
  selector: 'app-error',
  imports: [SharedModule],
  template: `
    <ion-header id="error-page-header">
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button defaultHref="/site-list" /></ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content id="error-page-content">
      <app-notice role="alert" [icon]="'error-icon ' + error?.iconClass">
        <p class="error-label">{{ error?.errorMessage }}</p>
      </app-notice>
    </ion-content>
  `,
})
export class ErrorPage {
  protected readonly error: ShownError | undefined = inject(Router).currentNavigation()?.extras.state?.['error'];
}

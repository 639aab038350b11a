/*
 * Shows the message and icon that `GlobalErrorHandler` passes along in the navigation state when
 * it opens this page.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { SharedModule } from '@mobile/components/shared-module';

/**
 * Holds only strings, so that it can be stored in the browser history.
 */
export interface ShownError {
  /** In the language of the app. */
  readonly errorMessage: string;
  readonly iconClass: string;
}

/** Shows an error that has closed the page before. */
@Component({
  selector: 'app-error',
  imports: [SharedModule],
  template: `
    <ion-header id="error-page-header">
      <app-plain-toolbar back="/site-list" />
    </ion-header>
    <ion-content id="error-page-content">
      <app-notice role="alert" [icon]="'error-icon ' + error?.iconClass">
        <p class="error-label">{{ error?.errorMessage }}</p>
      </app-notice>
    </ion-content>
  `,
})
export class ErrorPage {
  /**
   * The router knows the current navigation only while it runs, so the state is read as the page
   * is created. Without a state, this is undefined.
   */
  protected readonly error: ShownError | undefined = inject(Router).currentNavigation()?.extras.state?.['error'];
}

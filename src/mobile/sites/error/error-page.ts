/*
 * Shows the icon and the translated message of an error that travels in the state of the router
 * navigation leading here. The error is read once, while the page is created, and the template
 * draws both parts from it.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { type ClientDisconnectedError } from '@common/models/client-disconnected-error';
import { SharedModule } from '@mobile/components/shared-module';

/** Tells of the error that took the user away from a page. */
@Component({
  selector: 'app-error',
  imports: [SharedModule],
  template: `
    <ion-header id="error-page-header">
      <ion-toolbar>
        <ion-buttons slot="start"><ion-back-button /></ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content id="error-page-content">
      <div class="message" role="alert">
        <i class="error-icon" [class]="error?.getIconClass()" aria-hidden="true"></i>
        <p class="error-label">{{ error?.translatedMessage }}</p>
      </div>
    </ion-content>
  `,
  styles: `
    .message {
      display: grid;
      place-content: center;
      justify-items: center;
      gap: 1.6rem;
      min-height: 100%;
      text-align: center;
      overflow-wrap: anywhere;
    }

    .error-icon {
      color: var(--soft);
      font-size: 7.2rem;
    }
  `,
})
export class ErrorPage {
  /**
   * The router holds a current navigation only while it is under way, so this must run as an
   * initializer. Without a navigation or state the field is undefined, and the template's `?.`
   * leaves icon and text empty.
   */
  protected readonly error: ClientDisconnectedError | undefined =
    inject(Router).currentNavigation()?.extras.state?.['error'];
}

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
        <ion-buttons slot="start"><ion-back-button /></ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content id="error-page-content">
      <div class="message" role="alert">
        <i class="error-icon" [class]="error?.iconClass" aria-hidden="true"></i>
        <p class="error-label">{{ error?.errorMessage }}</p>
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
  protected readonly error: ShownError | undefined = inject(Router).currentNavigation()?.extras.state?.['error'];
}

import { inject, Injectable } from '@angular/core';
import { SecurityService } from '@common/session/security-service';
import { map, type Observable, switchMap } from 'rxjs';

/**
 * What the sign-in, sign-up and password pages hand on to each other. In memory only; a successful sign-in clears the
 * address and the password.
 */
@Injectable({ providedIn: 'root' })
export class LoginService {
  private readonly securityService = inject(SecurityService);

  username: string | null = '';
  password: string | null = '';
  promotionalOffers = false;
  countryCode = '';
  /** An already translated text that the sign-in page shows when it is entered next. */
  errorMessage = '';

  /** Emits once the user is signed in. Fails also when the cloud then refuses them while the page is still open. */
  signIn(username: string, password: string, otp?: string): Observable<void> {
    return this.securityService.fullAuthentication(username, password, otp).pipe(
      switchMap(() => this.securityService.isLoggedInObservable()),
      map((isLoggedIn) => {
        if (!isLoggedIn) {
          throw new Error('The cloud does not accept the new session.');
        }
        this.username = null;
        this.password = null;
      }),
    );
  }
}

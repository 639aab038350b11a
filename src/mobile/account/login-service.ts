import { inject, Injectable } from '@angular/core';
import { SecurityService } from '@common/session/security-service';
import { map, type Observable, switchMap } from 'rxjs';

/**
 * Data that the pages for sign-in, sign-up and passwords share. It is only in memory. After a successful sign-in, the
 * address and the password are cleared.
 */
@Injectable({ providedIn: 'root' })
export class LoginService {
  private readonly securityService = inject(SecurityService);

  username: string | null = '';
  password: string | null = '';
  promotionalOffers = false;
  countryCode = '';
  /** A translated text that the sign-in page shows the next time it is opened. */
  errorMessage = '';

  /** Emits once the user is signed in. Fails if the sign-on service or the cloud refuses them. */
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

import { Injectable } from '@angular/core';

/**
 * What the sign-in, sign-up and password pages hand on to each other. In memory only; a successful sign-in clears the
 * address and the password.
 */
@Injectable({ providedIn: 'root' })
export class LoginService {
  username: string | null = '';
  password: string | null = '';
  promotionalOffers = false;
  countryCode = '';
  /** An already translated text that the sign-in page shows when it is entered next. */
  errorMessage = '';

  forgetCredentials(): void {
    this.username = null;
    this.password = null;
  }
}

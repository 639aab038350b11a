import { Injectable } from '@angular/core';

/** The data of a sign-in that is needed when the sign-on service redirects back. It is kept in memory only. */
@Injectable({ providedIn: 'root' })
export class SecurityStorage {
  private oidcState?: string;
  private oidcCodeVerifier?: string;

  setOidcState(state: string | undefined): void {
    this.oidcState = state;
  }

  getOidcState(): string | undefined {
    return this.oidcState;
  }

  setOidcCodeVerifier(verifier: string): void {
    this.oidcCodeVerifier = verifier;
  }

  getOidcCodeVerifier(): string | undefined {
    return this.oidcCodeVerifier;
  }

  clearSession(): void {
    this.oidcState = undefined;
    this.oidcCodeVerifier = undefined;
  }
}

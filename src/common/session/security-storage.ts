import { Injectable } from '@angular/core';

/** What a sign-in must remember until its answer comes back; never written anywhere. */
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

/** The tokens of one sign-in or refresh. */
export interface TokenSet {
  readonly accessToken: string;
  readonly refreshToken: string;
  /** Lifetime of the access token. */
  readonly secondsToExpiry: number | string;
}

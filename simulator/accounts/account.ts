/** A user, whatever sites he or she is on. */
export interface Account {
  id: string;
  email: string;
  password: string;
  isActivated: boolean;
  isLocked: boolean;
}

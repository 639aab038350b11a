import { Subject } from 'rxjs';

/**
 * Emits when the user signs out. All data that was read for the user must be dropped, and no more writes may be sent.
 */
export const signedOut = new Subject<void>();

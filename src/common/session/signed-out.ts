import { Subject } from 'rxjs';

/** Emits when the user has gone: nothing that was read for them may be kept, and nothing more is written for them. */
export const signedOut = new Subject<void>();

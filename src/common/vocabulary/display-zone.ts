import { BehaviorSubject } from 'rxjs';

/** The time zone of the open site, in which dates are shown; empty for the device's own. */
export const displayZone = new BehaviorSubject('');

import { BehaviorSubject } from 'rxjs';

/** The time zone in which dates show: that of the open site, or the device's own if this is empty. */
export const displayZone = new BehaviorSubject('');

import { type Site } from '../site/site.ts';

/** The devices that a new site begins with. */
export function startDevices(_site: Site): void {}

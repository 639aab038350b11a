import type { Site } from '../site/site.ts';

/** The networks that a new site begins with. */
export function startNetworks(_site: Site): void {}

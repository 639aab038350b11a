import type { Site } from '../site/site.ts';

/** The clients that a new site begins with. */
export function startClients(_site: Site): void {}

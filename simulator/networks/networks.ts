import type { Site } from '../site/site.ts';

export interface Network {
  id: string;
  name: string;
  isEnabled: boolean;
}

/** The networks of a site. */
export class Networks {
  wired: Network[] = [];
  wireless: Network[] = [];
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
  }
}

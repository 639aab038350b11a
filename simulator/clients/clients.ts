import { type Site } from '../site/site.ts';

/** The clients of a site. */
export class Clients {
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
  }
}

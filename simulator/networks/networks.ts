import { type Site } from '../site/site.ts';

/** The networks of a site. */
export class Networks {
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
  }
}

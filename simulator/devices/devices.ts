import { type Site } from '../site/site.ts';

/** The devices of a site. */
export class Devices {
  private readonly site: Site;

  constructor(site: Site) {
    this.site = site;
  }
}

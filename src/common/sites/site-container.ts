import { isSingle, type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { Site, type SiteData } from './site';

/** The sites of the account. For a single site, the cloud sends the site itself instead of a list. */
export class SiteContainer {
  /** Keys for numbers of sites in `GlobalCache`. */
  static readonly NUMBER_OF_SITES = 'number_of_sites';
  static readonly NUMBER_OF_SITES_AS_ADMIN = 'number_of_sites_as_admin';

  readonly siteList: Site[];

  constructor(reply: ListReply<SiteData> | SiteData) {
    this.siteList = modelsOf(isSingle(reply) ? [reply] : reply, (site) => new Site(site));
  }

  /** Sites with the worst health come first, those with equal health are sorted by name. */
  static compareSiteBySeverity(one: Site, other: Site): number {
    return other.health.getSortRank() - one.health.getSortRank() || one.name.localeCompare(other.name);
  }

  /** Sorts the list of the container itself. */
  getSortedSiteList(): Site[] {
    return this.siteList.sort(SiteContainer.compareSiteBySeverity);
  }

  getFirstSite(): Site | undefined {
    return this.siteList[0];
  }

  getFirstSiteAsAdmin(): Site | undefined {
    return this.siteList.find((site) => site.isUserAdministratorOnSite());
  }

  getEntity(id: string): Site | undefined {
    return this.siteList.find((site) => site.id === id);
  }

  getNbOfSites(): number {
    return this.siteList.length;
  }

  getNbOfSitesAsAdmin(): number {
    return this.siteList.filter((site) => site.isUserAdministratorOnSite()).length;
  }
}

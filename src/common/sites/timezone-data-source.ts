import { inject, Injectable } from '@angular/core';
import { type Observable, tap } from 'rxjs';
import { SiteDataSource } from './site-data-source';
import { CLOUD_LAG_MS } from '@common/session/open-changes';
import { answeredAs } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';

/** The time zone of a site, and the time there. */
export class SiteTimezone {
  readonly timezoneIana: string;
  readonly currentTime?: string;

  constructor(reply: { timezoneIana: string; currentTimeStr?: string }) {
    this.timezoneIana = reply.timezoneIana;
    this.currentTime = reply.currentTimeStr;
  }
}

@Injectable({ providedIn: 'root' })
export class TimezoneDataSource extends RestDataSource<SiteTimezone> {
  protected readonly resourcePath = 'timezone';
  protected readonly objectType = SiteTimezone;
  private readonly siteDataSource = inject(SiteDataSource);
  private endOfLag = 0;

  /** Whether the cloud may still report the time of the previous time zone. */
  get mayTimeBeOld(): boolean {
    return Date.now() < this.endOfLag;
  }

  /** The list of sites, from which all dates get their time zone, has the new one at once, too. */
  override update(timezone: { timezoneIana: string }, options?: WriteOptions): Observable<SiteTimezone> {
    const target = { siteId: this.selectedSiteId, ...options };
    const change = { siteId: undefined, id: target.siteId, after: timezone };
    const awaitCloud = () => (this.endOfLag = Date.now() + CLOUD_LAG_MS);
    return this.siteDataSource.openChanges
      .showDuring(change, super.update(timezone, target))
      .pipe(tap({ subscribe: awaitCloud, next: awaitCloud }), answeredAs(SiteTimezone));
  }
}

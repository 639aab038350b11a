import { inject, Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { SiteDataSource } from './site-data-source';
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

  /** The list of sites, from which all dates get their time zone, has the new one at once, too. */
  override update(timezone: { timezoneIana: string }, options?: WriteOptions): Observable<SiteTimezone> {
    const target = { siteId: this.selectedSiteId, ...options };
    const change = { siteId: undefined, id: target.siteId, after: timezone };
    return this.siteDataSource.openChanges
      .showDuring(change, super.update(timezone, target))
      .pipe(answeredAs(SiteTimezone));
  }
}

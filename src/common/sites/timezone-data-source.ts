import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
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

  override update(timezone: { timezoneIana: string }, options?: WriteOptions): Observable<SiteTimezone> {
    return super.update(timezone, options).pipe(answeredAs(SiteTimezone));
  }
}

import { Injectable } from '@angular/core';
import { filter, type Observable } from 'rxjs';
import { MaintenanceInfo } from './maintenance-info';
import { SiteMaintenanceState } from './site-maintenance-state';
import { answeredAs, RestDataSource, SILENTLY, type WriteOptions } from '@common/session/rest-data-source';
import { ApiMaintenanceAction } from '@common/vocabulary/api-enums';
import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { type Moment } from '@common/vocabulary/time';

/** The software of a site: `update` writes the preferred time of updates. */
@Injectable({ providedIn: 'root' })
export class MaintenanceDataSource extends RestDataSource<MaintenanceInfo> {
  protected readonly resourcePath = 'maintenance';
  protected readonly objectType = MaintenanceInfo;

  override update(maintenance: MaintenanceInfo, options?: WriteOptions): Observable<MaintenanceInfo> {
    return super.update(maintenance, options).pipe(answeredAs(MaintenanceInfo));
  }

  updateSoftwareNow(): Observable<MaintenanceInfo> {
    const findOutcome = this.findAfterwards(
      ({ state }) => !!state && state !== SiteMaintenanceState.NOT_IN_MAINTENANCE,
    );
    const action = ApiMaintenanceAction.UpdateSoftwareNow;
    return this.executeAction(undefined, { action, findOutcome }).pipe(answeredAs(MaintenanceInfo));
  }

  postponeSoftwareUpdate(): Observable<MaintenanceInfo> {
    return this.executeAction(undefined, { action: ApiMaintenanceAction.PostponeSoftwareUpdate }).pipe(
      answeredAs(MaintenanceInfo),
    );
  }

  /** Installs the new version at `date`, whatever the preferred time. */
  scheduleSoftwareUpdate(date: Moment): Observable<unknown> {
    const localDateTime = DateTimeStringHelper.getLocalDateTimeFormat(date);
    const findOutcome = this.findAfterwards(
      ({ updateScheduleDateTime: planned }) => DateTimeStringHelper.getLocalDateTimeFormat(planned) === localDateTime,
    );
    return this.executeAction({ localDateTime }, { subPath: 'schedule', findOutcome });
  }

  /** When the answer is lost, the record tells whether the command took place. */
  private findAfterwards(hasTakenPlace: (maintenance: MaintenanceInfo) => boolean): () => Observable<MaintenanceInfo> {
    return () => this.getOnce(SILENTLY).pipe(filter(hasTakenPlace));
  }
}

import { Injectable } from '@angular/core';
import { filter, type Observable, tap } from 'rxjs';
import { type MaintenanceData, MaintenanceInfo } from './maintenance-info';
import { SiteMaintenanceState } from './site-maintenance-state';
import { answeredAs, SILENTLY } from '@common/session/resource-reader';
import { RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
import { ApiMaintenanceAction } from '@common/vocabulary/api-enums';
import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { type Moment } from '@common/vocabulary/time';

/** The software of a site. `update` sets the preferred time for updates. */
@Injectable({ providedIn: 'root' })
export class MaintenanceDataSource extends RestDataSource<MaintenanceInfo> {
  protected readonly resourcePath = 'maintenance';
  protected readonly objectType = MaintenanceInfo;

  /** The answer has the new date of the next update, which the cloud's record shows some seconds later. */
  override update(maintenance: MaintenanceInfo, options?: WriteOptions): Observable<MaintenanceInfo> {
    const target = { siteId: this.selectedSiteId, ...options };
    return super.update(maintenance, target).pipe(
      tap((answer) => {
        const { updateExpectedDateTime } = answer as MaintenanceData;
        this.openChanges.showWritten({ siteId: target.siteId, id: undefined, after: { updateExpectedDateTime } });
      }),
      answeredAs(MaintenanceInfo),
    );
  }

  updateSoftwareNow(): Observable<MaintenanceInfo> {
    const findOutcome = this.findAfterwards(
      ({ state }) => !!state && state !== SiteMaintenanceState.NOT_IN_MAINTENANCE,
    );
    const action = ApiMaintenanceAction.UpdateSoftwareNow;
    const state = SiteMaintenanceState.STARTED_MAINTENANCE.getApiId();
    const command = this.executeAction(undefined, { action, findOutcome });
    return this.showAfter(command, { state }).pipe(answeredAs(MaintenanceInfo));
  }

  postponeSoftwareUpdate(): Observable<MaintenanceInfo> {
    return this.executeAction(undefined, { action: ApiMaintenanceAction.PostponeSoftwareUpdate }).pipe(
      answeredAs(MaintenanceInfo),
    );
  }

  /** Installs the new version at `date` instead of the preferred time. */
  scheduleSoftwareUpdate(date: Moment): Observable<unknown> {
    const localDateTime = DateTimeStringHelper.getLocalDateTimeFormat(date);
    const findOutcome = this.findAfterwards(
      ({ updateScheduleDateTime: planned }) => DateTimeStringHelper.getLocalDateTimeFormat(planned) === localDateTime,
    );
    const planned = date.toISOString();
    const command = this.executeAction({ localDateTime }, { subPath: 'schedule', findOutcome });
    return this.showAfter(command, { updateScheduleDateTime: planned, updateExpectedDateTime: planned });
  }

  /**
   * Shows the effect of the command at once. The cloud's record shows it some seconds later, and until then the update
   * would seem to be over.
   */
  private showAfter(command: Observable<unknown>, done: MaintenanceData): Observable<unknown> {
    const change = { siteId: this.selectedSiteId, id: undefined, after: { ...done } };
    return command.pipe(tap(() => this.openChanges.showWritten(change)));
  }

  /** For a lost answer: reads the record to see whether the command has taken place. */
  private findAfterwards(hasTakenPlace: (maintenance: MaintenanceInfo) => boolean): () => Observable<MaintenanceInfo> {
    return () => this.getOnce(SILENTLY).pipe(filter(hasTakenPlace));
  }
}

import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { MaintenanceInfo } from './maintenance-info';
import { answeredAs, RestDataSource, type WriteOptions } from '@common/session/rest-data-source';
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
    return this.executeAction(undefined, { action: ApiMaintenanceAction.UpdateSoftwareNow }).pipe(
      answeredAs(MaintenanceInfo),
    );
  }

  postponeSoftwareUpdate(): Observable<MaintenanceInfo> {
    return this.executeAction(undefined, { action: ApiMaintenanceAction.PostponeSoftwareUpdate }).pipe(
      answeredAs(MaintenanceInfo),
    );
  }

  /** Installs the new version at `date`, whatever the preferred time. */
  scheduleSoftwareUpdate(date: Moment): Observable<unknown> {
    const localDateTime = DateTimeStringHelper.getLocalDateTimeFormat(date);
    return this.executeAction({ localDateTime }, { subPath: 'schedule' });
  }
}

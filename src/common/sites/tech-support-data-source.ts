/*
 * Reads when support data of a site was last gathered, and starts the two actions of the
 * `techSupport` resource. The actions differ only in the name passed to `executeAction`; neither
 * passes any data.
 */
import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { RestDataSource } from '@common/session/rest-data-source';
import { DateTimeType } from '@common/vocabulary/date-time-type';

interface TechnicalSupportData {
  lastTechSupportDataGatheringTime?: number | null;
}

export class TechnicalSupport {
  readonly lastTechSupportDataGatheringTime?: DateTimeType;

  constructor({ lastTechSupportDataGatheringTime }: TechnicalSupportData) {
    // Null, a missing time and 0 all become undefined, so a time of 0 is never shown as a date.
    this.lastTechSupportDataGatheringTime = lastTechSupportDataGatheringTime
      ? new DateTimeType(lastTechSupportDataGatheringTime)
      : undefined;
  }
}

/** Access of technical support to a site. */
@Injectable({ providedIn: 'root' })
export class TechSupportDataSource extends RestDataSource<TechnicalSupport> {
  protected readonly resourcePath = 'techSupport';
  protected readonly objectType = TechnicalSupport;

  gatherTechSupportData(): Observable<unknown> {
    return this.executeAction(undefined, { action: 'gatherTechSupportData' });
  }

  /** Careful: resets the whole site. */
  factoryReset(): Observable<unknown> {
    return this.executeAction(undefined, { action: 'factoryReset' });
  }
}

/*
 * Reads the power use of a site's devices over time. The list in the reply goes to
 * PowerSummaryContainer, which makes a PowerSummarySample of each element and hands them out.
 */
import { Injectable } from '@angular/core';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { RestDataSource } from '@common/session/rest-data-source';

/** How much power the devices of a site used at one time. */
export class PowerSummarySample {
  /** In seconds since 1970. */
  readonly timestamp: number;
  /**
   * A value of 12500 means 12.5 watts.
   */
  readonly powerSumInMilliwatt: number;
  readonly maximumPowerInMilliwatt: number;

  constructor(data: PowerSummarySample) {
    this.timestamp = data.timestamp;
    this.powerSumInMilliwatt = data.powerSumInMilliwatt;
    this.maximumPowerInMilliwatt = data.maximumPowerInMilliwatt;
  }
}

export class PowerSummaryContainer {
  private readonly powerSummaryList: PowerSummarySample[];

  constructor(reply: ListReply<PowerSummarySample>) {
    this.powerSummaryList = modelsOf(reply, (sample) => new PowerSummarySample(sample));
  }

  /**
   * Returns the container's own array, not a copy: a caller that sorts it in place changes it for
   * the others too.
   */
  getPowerSummary(): PowerSummarySample[] {
    return this.powerSummaryList;
  }
}

@Injectable({ providedIn: 'root' })
export class PowerSummaryDataSource extends RestDataSource<PowerSummaryContainer> {
  protected readonly resourcePath = 'powerSummary';
  protected readonly objectType = PowerSummaryContainer;
}

/*
 * Builds one device display per member and condenses them into the flags and the progress of the
 * whole stack. These are computed once in the constructor; only the member list is replaced later,
 * when it is sorted.
 */
import { type TranslateService } from '@ngx-translate/core';
import { type StackConnectivityTest } from '@common/monitoring/stack-connectivity-test';
import { DeviceConnectivityTestDisplay } from './device-connectivity-test-display';

/** The texts about the test of a stack: those of each of its members. */
export class StackConnectivityTestDisplay {
  readonly deviceStackId: string;
  /** `ConnectivityTestService` sorts them by role. */
  memberDisplayList: DeviceConnectivityTestDisplay[];
  /**
   * True as long as one member is still running, so a stack completes with its slowest member.
   */
  readonly inProgress: boolean;
  /** Whether all members have found the same address for the host name. */
  readonly isTargetIpAddressCommon: boolean;
  readonly showLongTestWarning: boolean;
  readonly hasMoreDetails: boolean;
  readonly progress: DeviceConnectivityTestDisplay['progress'];

  constructor(
    readonly connectivityTest: StackConnectivityTest,
    translateService: TranslateService,
  ) {
    const members = connectivityTest.memberTests.map(
      (test) => new DeviceConnectivityTestDisplay(test, translateService),
    );
    this.deviceStackId = connectivityTest.deviceStackId;
    this.memberDisplayList = members;
    this.inProgress = members.some(({ inProgress }) => inProgress);
    this.isTargetIpAddressCommon = haveCommonAddress(members);
    this.showLongTestWarning = members.some(({ progressSummaryTraceroute }) => progressSummaryTraceroute);
    this.hasMoreDetails = members.some(({ result }) => result.hasMoreDetails);
    // Taken from the first member, in the order of the test, that still has progress to show.
    // Members that have finished are passed over.
    this.progress = members.find(({ progress }) => progress)?.progress;
  }
}

function haveCommonAddress(members: DeviceConnectivityTestDisplay[]): boolean {
  const addresses = members
    .filter(({ addressIsHostname }) => addressIsHostname)
    .map(({ connectivityTest }) => connectivityTest.targetIpAddress);
  // Members before the first known address are skipped: `[undefined, A]` is common, `[A,
  // undefined]` isn't. With no address at all, the index is -1 and the answer is false.
  const first = addresses.findIndex((address) => address);
  return first >= 0 && addresses.slice(first).every((address) => address === addresses[first]);
}

/*
 * Turns the record of a stack test into a model that holds one `DeviceConnectivityTest` per member
 * record. The stack test has no state of its own: whether it still runs is worked out from the
 * members at each call.
 */
import { DateTimeType } from '@common/vocabulary/date-time-type';
import { DeviceConnectivityTest, type DeviceConnectivityTestData } from './device-connectivity-test';
import { modelsOf } from '@common/vocabulary/list-reply';

export interface StackConnectivityTestData {
  id: string;
  stackId: string;
  address: string;
  createdTime: number;
  deviceConnectivityTest?: DeviceConnectivityTestData[];
}

/** A test whether each member of a stack can reach an address. */
export class StackConnectivityTest {
  readonly id: string;
  readonly deviceStackId: string;
  readonly address: string;
  readonly createdTime: DateTimeType;
  readonly memberTests: DeviceConnectivityTest[];

  constructor(data: StackConnectivityTestData) {
    this.id = data.id;
    this.deviceStackId = data.stackId;
    this.address = data.address;
    this.createdTime = new DateTimeType(data.createdTime);
    this.memberTests = modelsOf(data.deviceConnectivityTest, (test) => new DeviceConnectivityTest(test));
  }

  /**
   * One running member is enough. An empty list gives false, so a test without member records
   * doesn't count as running.
   */
  get isInProgress(): boolean {
    return this.memberTests.some((test) => test.isInProgress);
  }
}

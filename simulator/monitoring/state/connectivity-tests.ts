import { isIPv4 } from 'node:net';
import type { Clock } from '../../clock.ts';
import { existing, Refusal } from '../../http.ts';
import { targetOf } from './test-targets.ts';

/** A test that was started. Its progress is calculated from the time. */
export interface ConnectivityTest {
  id: string;
  /** The id of the device or stack that runs the test. */
  subjectId: string;
  address: string;
  createdTime: number;
  abortedTime?: number;
}

const secondsPerStep = 4;
export const secondsPerHop = 2;
export const hopCount = 5;
export const testSteps = ['init', 'dns-lookup', 'ping', 'traceroute', 'complete'] as const;
export type TestStep = (typeof testSteps)[number];

/** The connectivity tests of a site's devices and stacks. */
export class ConnectivityTests {
  private all: ConnectivityTest[] = [];
  private readonly clock: Clock;

  constructor(clock: Clock) {
    this.clock = clock;
  }

  /** The tests of a device or stack, newest first. */
  of(subjectId: string): ConnectivityTest[] {
    return this.all.filter((test) => test.subjectId === subjectId);
  }

  /** Starts a test. The previous one is cancelled, since a device or stack runs only one at a time. */
  start(subjectId: string, address: string): ConnectivityTest {
    if (!address.trim()) throw new Refusal(400, { error: 'an address is missing' });
    for (const test of this.of(subjectId)) this.abort(subjectId, test.id);
    const createdTime = this.clock.now;
    const test = { id: `test-${this.all.length + 1}`, subjectId, address: address.trim(), createdTime };
    this.all.unshift(test);
    return test;
  }

  abort(subjectId: string, testId: string): void {
    const test = existing(this.of(subjectId).find(({ id }) => id === testId));
    if (this.progressOf(test).state !== 'complete') test.abortedTime ??= this.clock.now;
  }

  /** The current step of a test, and the seconds since it began. */
  progressOf({ address, createdTime, abortedTime }: ConnectivityTest) {
    const isResolved = targetOf(address).ipAddress !== undefined;
    const lengths: Record<TestStep, number> = {
      init: secondsPerStep,
      'dns-lookup': isIPv4(address) ? 0 : secondsPerStep,
      ping: isResolved ? secondsPerStep : 0,
      traceroute: isResolved ? hopCount * secondsPerHop : 0,
      complete: Infinity,
    };
    let seconds = (abortedTime ?? this.clock.now) - createdTime;
    let index = 0;
    while (seconds >= lengths[testSteps[index]]) seconds -= lengths[testSteps[index++]];
    const step = testSteps[index];
    return { state: abortedTime === undefined ? step : 'abort', step, seconds };
  }
}

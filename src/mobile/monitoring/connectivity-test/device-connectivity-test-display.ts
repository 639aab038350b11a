/*
 * Turns the raw data of one device's test into translated texts and flags for the templates. The
 * constructor does all the work: it first settles the address and whether the test is running,
 * then goes through lookup, ping, traceroute and verdict in this order. The helpers append to the
 * shared `result.summary`, so the order of the calls is the order of the lines. Nothing is updated
 * later except `deviceDisplayName`, so new test data needs a new display.
 */
import { type TranslateService } from '@ngx-translate/core';
import { ConnectivityResultSeverity, testResultSeverities } from '@common/monitoring/connectivity-result-severity';
import { type DeviceConnectivityTest, type PingData } from '@common/monitoring/device-connectivity-test';
import { LatencyClassifier } from '@common/monitoring/latency-classifier';
import { CustomValidators } from '@common/validation/custom-validators';
import { type ApiConnectivityTestResult, ApiConnectivityTestState } from '@common/vocabulary/api-enums';
import { formatLatency } from './format-latency';

type TestResultSeverity = (typeof testResultSeverities)[number];

/** A line of the summary or the details. All texts of a display are translated. */
export interface DisplayRow {
  label: string;
  value?: string;
}

/**
 * The two extra fields are set only for a problem found while the test is running, not for a step
 * that is merely in progress.
 */
export interface PingProgress extends DisplayRow {
  severityClass?: string;
  description?: string;
}

interface TestResult {
  hasMoreDetails: boolean;
  summary: DisplayRow[];
  ping?: { results: DisplayRow[] };
  icon?: string;
  severity?: { testResultSeverity: TestResultSeverity; severityText: string };
}

const { Init, DnsLookup, Ping, Traceroute } = ApiConnectivityTestState;
/**
 * `undefined` is in the type so that `includes` accepts a missing state, which counts as not
 * running.
 */
const runningStates: (ApiConnectivityTestState | undefined)[] = [Init, DnsLookup, Ping, Traceroute];

/**
 * The `Record` type makes the compiler demand an entry for each result the API can give.
 */
const verdicts: Record<ApiConnectivityTestResult, { severity: ConnectivityResultSeverity; icon: string }> = {
  good: { severity: ConnectivityResultSeverity.GOOD, icon: 'kob-checkmark-circled' },
  fair: { severity: ConnectivityResultSeverity.FAIR, icon: 'kob-alert' },
  poor: { severity: ConnectivityResultSeverity.POOR, icon: 'kob-alert' },
};

/** The texts about the test of one device: first its progress, then its result. */
export class DeviceConnectivityTestDisplay {
  readonly deviceId: string;
  readonly inProgress: boolean;
  readonly dnsLookupInProgress: boolean;
  readonly addressIsHostname: boolean;
  readonly destinationAddress: string;
  /**
   * Unset once the test is no longer running.
   */
  readonly progress?: DisplayRow & { ipAddress?: string };
  readonly progressSummaryPing?: PingProgress;
  readonly progressSummaryTraceroute?: DisplayRow;
  /**
   * Filled in place by the helpers of the constructor; `readonly` protects just the reference.
   */
  readonly result: TestResult = { hasMoreDetails: false, summary: [] };
  /** The name, if the device is a member of a stack. */
  deviceDisplayName?: string;

  constructor(
    readonly connectivityTest: DeviceConnectivityTest,
    private readonly translateService: TranslateService,
  ) {
    const { address, deviceId, dnsLookup, ping, state, targetIpAddress, traceroute } = connectivityTest;
    this.deviceId = deviceId;
    // Until the lookup has found an IP address, the address as entered stands in for it.
    this.destinationAddress = targetIpAddress || address;
    this.inProgress = runningStates.includes(state);

    this.dnsLookupInProgress =
      state === DnsLookup ||
      dnsLookup?.state === 'running' ||
      (state === Init && !CustomValidators.IP_V4_REGEX.test(address));
    // The lookup data outlasts the lookup, so the address still counts as a host name in the later
    // steps. `describePing` relies on this and has to run afterwards.
    this.addressIsHostname = this.dnsLookupInProgress || !!dnsLookup;
    this.addLookupError();
    if (this.dnsLookupInProgress) {
      this.progress = { label: this.translate('dns-lookup-in-progress'), value: address };
    } else if (this.inProgress) {
      const ipAddress = this.addressIsHostname ? targetIpAddress : undefined;
      this.progress = { label: this.translate('connectivity-test-in-progress'), value: address, ipAddress };
    }

    // A ping that ended in an error matches neither branch and leaves no text about reachability.
    if (isRunning(ping, state === Ping)) {
      this.progressSummaryPing = this.describeStep('reachability-in-progress');
    } else if (ping?.state === 'complete') {
      this.progressSummaryPing = this.describePing(ping);
      this.addSpeeds(ping);
    }

    if (isRunning(traceroute, state === Traceroute)) {
      this.progressSummaryTraceroute = this.describeStep('trace-route-in-progress');
    } else if (traceroute?.state === 'complete') {
      this.result.hasMoreDetails = true;
    }
    // Comes last so that the line about an aborted test follows those about the lookup and the
    // ping.
    this.addVerdict();
  }

  /**
   * The default applies to `undefined`. The `!` relies on `testResultSeverities` having an entry
   * for every severity, since `getSeverityClass` reads a property of the result.
   */
  static getResultSeverity(severity = ConnectivityResultSeverity.UNKNOWN): TestResultSeverity {
    return testResultSeverities.find(({ severityEnum }) => severityEnum === severity)!;
  }

  static getSeverityClass(severity?: ConnectivityResultSeverity): string {
    return this.getResultSeverity(severity).severityClass;
  }

  get resultSeverityClass(): string | undefined {
    return this.result.severity?.testResultSeverity.severityClass;
  }

  private addLookupError(): void {
    const { address, dnsLookup, dnsServer } = this.connectivityTest;
    switch (dnsLookup?.result) {
      case 'no-such-domain':
        this.addRow('dns-lookup-error-resolve-failed', address);
        break;
      case 'no-mapped-ip':
        this.addRow('dns-lookup-error-no-match', address);
        break;
      case 'server-unreachable':
      case 'timeout':
        this.addRow('dns-lookup-error-no-response', dnsServer);
        break;
    }
  }

  /**
   * Adds the result of the ping to the summary. While the test is running, returns a problem that has been found
   * already.
   */
  private describePing({ avgRttMs, replyCount = 0, requestCount = 0 }: PingData): PingProgress | undefined {
    const { FAIR, POOR } = ConnectivityResultSeverity;
    let progress: PingProgress | undefined;
    // A second call replaces the first. That can't hide a worse problem: a ping without replies is
    // poor, but then the speed isn't looked at.
    const tell = (severity: typeof FAIR | typeof POOR, description: string) => {
      if (this.inProgress) {
        progress = {
          label: this.translate('reachability-in-progress'),
          value: this.translate(severity === POOR ? 'result-poor' : 'result-fair'),
          severityClass: DeviceConnectivityTestDisplay.getSeverityClass(severity),
          description: this.translate(description),
        };
      }
    };

    // Missing counts default to 0, so data without `replyCount` is treated as a failed ping. With
    // 2 of 4 replies, the connection is intermittent.
    if (replyCount === 0 || replyCount < requestCount) {
      const problem = `connectivity-${replyCount === 0 ? 'failed' : 'intermittent'}-to-ip-address`;
      tell(replyCount === 0 ? POOR : FAIR, problem);
      if (!this.inProgress) {
        this.addRow(problem, this.destinationAddress);
      }
    }
    // Without replies or a numeric average there is no speed to judge. For example, 20 ms is fast,
    // 150 ms slow and 400 ms very slow.
    if (replyCount > 0 && typeof avgRttMs === 'number') {
      let speed = 'fast';
      if (!LatencyClassifier.isGood(avgRttMs)) {
        const isBad = LatencyClassifier.isBad(avgRttMs);
        speed = isBad ? 'very-slow' : 'slow';
        tell(isBad ? POOR : FAIR, 'connectivity-intermittent-to-ip-address');
      }
      const target = this.addressIsHostname ? 'hostname' : 'ip-address';
      this.addRow(`connectivity-${speed}-to-${target}`, this.connectivityTest.address);
    }
    return progress;
  }

  private addSpeeds({ avgRttMs, maxRttMs, minRttMs, replyCount }: PingData): void {
    // Without replies there are no times to show, and the ping adds no details.
    if (replyCount) {
      this.result.hasMoreDetails = true;
      this.result.ping = {
        results: [
          { label: this.translate('connectivity-speed-min'), value: formatLatency(minRttMs) },
          { label: this.translate('connectivity-speed-max'), value: formatLatency(maxRttMs) },
          { label: this.translate('connectivity-speed-average'), value: formatLatency(avgRttMs) },
        ],
      };
    }
  }

  private addVerdict(): void {
    const { result, state } = this.connectivityTest;
    // A result takes precedence over the state. With neither a result nor an abort, `severity`
    // stays unset, and so does `resultSeverityClass`.
    if (result) {
      const { severity, icon } = verdicts[result];
      this.result.icon = icon;
      this.result.severity = {
        testResultSeverity: DeviceConnectivityTestDisplay.getResultSeverity(severity),
        severityText: this.translate(`result-${result}`),
      };
    } else if (state === ApiConnectivityTestState.Abort) {
      this.result.icon = 'kob-alert';
      this.result.severity = {
        testResultSeverity: DeviceConnectivityTestDisplay.getResultSeverity(),
        severityText: '',
      };
      this.addRow('connectivity-test-failure');
    }
  }

  private addRow(key: string, value?: string): void {
    this.result.summary.push({ label: this.translate(key), value });
  }

  private describeStep(key: string): DisplayRow {
    return { label: this.translate(key), value: this.translate('state-in-progress') };
  }

  private translate(key: string): string {
    // `instant` looks the text up synchronously, so a display keeps the language it was created
    // in.
    return this.translateService.instant(`connectivity-test.${key}`);
  }
}

/** The data of a step can arrive shortly after the test has reached it. Until then, the step counts as running. */
function isRunning(step: { state: string } | undefined, hasGotThere: boolean): boolean {
  // In state `Ping` without ping data, the ping is running. Once its data says `complete`, it
  // isn't, even if the test is still in state `Ping`.
  return step?.state === 'running' || (hasGotThere && step?.state !== 'complete' && step?.state !== 'abort-error');
}

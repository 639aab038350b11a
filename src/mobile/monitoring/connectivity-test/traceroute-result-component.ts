/*
 * Turns the hops of a traceroute into table rows. All rows are computed together, since the width
 * of a bar depends on the slowest successful hop of the route. The template then gives each row
 * one of three forms: an unknown router, a timeout, or a time with a bar if a width was computed.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type TracerouteData } from '@common/monitoring/device-connectivity-test';
import { LatencyClassifier } from '@common/monitoring/latency-classifier';
import { formatLatency } from './format-latency';

/** The route to a destination, with a bar for the response time of each router. */
@Component({
  selector: 'lib-traceroute-result',
  imports: [TranslatePipe],
  template: `
    <table [class.left-to-right]="leftToRight()">
      @for (row of displayResults(); track $index) {
        <tr [class.slow]="row.durationClass === 'latency-bad'">
          @if (row.isUnknown) {
            <td colspan="3" class="unknown-router">{{ 'connectivity-test.unknown-router' | translate }}</td>
          } @else {
            <td>{{ row.address }}</td>
            <td class="duration">{{ row.duration }}</td>
            <td class="bar" aria-hidden="true">
              @if (row.isTimeout) {
                <i class="latency-bad"></i>
              } @else if (row.percent) {
                <div><i [class]="row.durationClass" [style.width]="row.percent"></i></div>
              }
            </td>
          }
        </tr>
      }
    </table>
  `,
  styleUrl: './traceroute-result-component.scss',
})
export class TracerouteResultComponent {
  readonly tracerouteTest = input<TracerouteData>();
  readonly leftToRight = input(false, { transform: booleanAttribute });

  private readonly translateService = inject(TranslateService);

  protected readonly displayResults = computed(() => {
    // Without a test or a history there are no hops, and the table stays empty.
    const hops = this.tracerouteTest()?.hopHistory ?? [];
    const isSuccess = (hop: (typeof hops)[number]) => !!hop.ipAddress && hop.result === 'success';
    // The leading 0 covers a route without a successful hop, for which `Math.max` would otherwise
    // return -Infinity.
    const longest = Math.max(0, ...hops.filter(isSuccess).map(({ responseTimeInMs = 0 }) => responseTimeInMs));
    return hops.map((hop) => {
      const { ipAddress: address, responseTimeInMs, result } = hop;
      const isTimeout = !!address && result === 'timeout';
      // `longest > 0` prevents a division by zero. A timeout gets its bar from the template,
      // without a width.
      const hasBar = !!address && !isTimeout && longest > 0 && responseTimeInMs !== undefined;
      // With 400 ms as the longest time, 150 ms gives 37.5%. Three significant digits, rather than
      // a fixed number of decimals, keep the width of a very fast hop above zero: 0.3 ms gives
      // 0.0750%.
      return {
        address,
        isUnknown: !address,
        isTimeout,
        duration: isTimeout
          ? (this.translateService.instant('connectivity-test.request-timeout') as string)
          : isSuccess(hop)
            ? formatLatency(responseTimeInMs)
            : undefined,
        durationClass: getLatencyClass(responseTimeInMs),
        percent: hasBar ? `${((responseTimeInMs / longest) * 100).toPrecision(3)}%` : undefined,
      };
    });
  });
}

function getLatencyClass(ms: number | undefined): string {
  // Compares with undefined, so that a time of 0 ms is still classified.
  if (ms === undefined) {
    return '';
  }
  if (LatencyClassifier.isGood(ms)) {
    return 'latency-good';
  }
  // A time that is neither good nor bad is fair.
  return LatencyClassifier.isBad(ms) ? 'latency-bad' : 'latency-fair';
}

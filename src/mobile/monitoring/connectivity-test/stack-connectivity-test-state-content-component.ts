/*
 * Groups the test results of a stack's members by severity for a template that shows them group by
 * group. One computed value does the work: the service sorts the members into a map and returns a
 * count, from which it follows whether every result is good. The three signals for the template
 * read parts of that value, so a change of `display` runs the grouping once for all of them.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { ConnectivityResultSeverity } from '@common/monitoring/connectivity-result-severity';
import { SharedModule } from '@mobile/components/shared-module';
import { ConnectivityTestDetailsComponent } from './connectivity-test-details-component';
import { ConnectivityTestService } from './connectivity-test-service';
import { type DeviceConnectivityTestDisplay } from './device-connectivity-test-display';
import { DeviceConnectivityTestSummaryResultComponent } from './device-connectivity-test-summary-result-component';
import { type StackConnectivityTestDisplay } from './stack-connectivity-test-display';

const { FAIR, GOOD, POOR, UNKNOWN } = ConnectivityResultSeverity;
/**
 * Sets the order of the groups on the page. Members with a severity that isn't in this list would
 * be left out.
 */
const testResultSeverityEnumKeys = [UNKNOWN, POOR, FAIR, GOOD];

/** The progress and the results of the test of a stack's members. The worst results come first. */
@Component({
  selector: 'app-stack-connectivity-test-state-content',
  imports: [ConnectivityTestDetailsComponent, DeviceConnectivityTestSummaryResultComponent, SharedModule],
  templateUrl: './stack-connectivity-test-state-content-component.html',
  styleUrl: './connectivity-test-state-content.scss',
})
export class StackConnectivityTestStateContentComponent {
  readonly display = input.required<StackConnectivityTestDisplay>();

  private readonly connectivityTestService = inject(ConnectivityTestService);

  private readonly results = computed(() => {
    const display = this.display();
    const memberDisplayBySeverity = new Map<ConnectivityResultSeverity, DeviceConnectivityTestDisplay[]>();
    // The service fills the map that it gets here, so this call must come before the map is read.
    const count = this.connectivityTestService.organizeStackMembersDisplay(display, memberDisplayBySeverity);
    const good = memberDisplayBySeverity.get(GOOD);
    // With 3 good results and a count of 3, all are good. Without a good result, `good` is
    // undefined, which never equals the count, not even 0.
    const areAllGood = good?.length === count;
    return {
      members: display.memberDisplayList,
      showResultDeviceName: !areAllGood,
      // If all results are good, only one of them is shown.
      groups: areAllGood
        ? [good.slice(0, 1)]
        : testResultSeverityEnumKeys.flatMap((severity) => {
            // A severity without an entry in the map is skipped, so the template gets no undefined
            // group.
            const group = memberDisplayBySeverity.get(severity);
            return group ? [group] : [];
          }),
    };
  });
  protected readonly members = computed(() => this.results().members);
  protected readonly groups = computed(() => this.results().groups);
  protected readonly showResultDeviceName = computed(() => this.results().showResultDeviceName);
  protected readonly showMoreDetails = signal<boolean | null | undefined>(false);
}

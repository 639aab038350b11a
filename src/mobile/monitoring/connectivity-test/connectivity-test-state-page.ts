/*
 * Follows the test of the device or stack in the query parameters and shows what the service has
 * stored about it. Each read that `trackTestProgress` emits makes the service replace its
 * displays, and `display` picks the one that is set. The page itself only derives from this stream
 * whether there is a test. Destroying the page cancels a test that is still running.
 */
import { Component, computed, DestroyRef, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { sitePath } from '@common/session/site-path';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { SITE_ID } from '@mobile/site-services/site-id';
import { ConnectivityTestService, type TestSource } from './connectivity-test-service';
import { DeviceConnectivityTestStateContentComponent } from './device-connectivity-test-state-content-component';
import { StackConnectivityTestStateContentComponent } from './stack-connectivity-test-state-content-component';

/** Shows the progress and the result of a connectivity test. Going back cancels the test. */
@Component({
  selector: 'app-connectivity-test-state',
  imports: [DeviceConnectivityTestStateContentComponent, SharedModule, StackConnectivityTestStateContentComponent],
  templateUrl: './connectivity-test-state-page.html',
  styles: 'app-loading-spinner { min-height: 0; }',
})
export class ConnectivityTestStatePage {
  private readonly siteId = inject(SITE_ID);

  protected readonly connectivityTestService = inject(ConnectivityTestService);
  protected readonly formPath = `${sitePath(this.siteId)}/connectivity-test`;
  protected readonly display = computed(
    () => this.connectivityTestService.stackDisplay ?? this.connectivityTestService.deviceDisplay,
  );
  /**
   * The parameters are read once, so a later change of the query isn't followed. They have to hold
   * `deviceId` or `deviceStackId`, as the cast checks nothing at run time.
   */
  protected readonly showTestNotFound = whileShown(
    this.connectivityTestService
      .trackTestProgress(inject(ActivatedRoute).snapshot.queryParams as TestSource)
      .pipe(map((test) => !test)),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => this.onAbortTest());
  }

  private onAbortTest(): void {
    // Without the empty handler, RxJS would report a failed cancellation as an unhandled error.
    this.connectivityTestService.cancelTest({ siteId: this.siteId }).subscribe({ error: () => {} });
  }
}

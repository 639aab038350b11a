/*
 * Polls the site's search for new devices and shows what it finds, on top of the base class that
 * handles the states and the selection. Each answer goes into one signal, from which the lists are
 * computed. The same answers tell whether the search is running as the user wants it; if not, the
 * page orders it again. The search ends when the time is up, and the page then says so if nothing
 * was found.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ExtendNetwork } from '@common/onboarding/extend-network';
import { ExtendNetworkDataSource } from '@common/onboarding/extend-network-data-source';
import { ExtendNetworkStep } from '@common/onboarding/extend-network-step';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { filter, merge, type Observable, takeUntil, tap, timer } from 'rxjs';
import { SITE_ID } from '@mobile/site-services/site-id';
import { AddDeviceState, AddNewDevicesBase, ScanType } from '../add-new-devices/add-new-devices-base';
import { AddNewDevicesPageModule } from '../add-new-devices/add-new-devices-page-module';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

/** Shows new devices that the devices of the site have found, and lets the user select from them. */
@Component({
  selector: 'app-extend-devices-list',
  imports: [AddNewDevicesPageModule],
  templateUrl: '../add-new-devices/add-new-devices-page-template.html',
  styleUrl: '../add-new-devices/add-new-devices-page.scss',
})
export class ExtendDevicesListPage extends AddNewDevicesBase {
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly extendNetworkDataSource = inject(ExtendNetworkDataSource);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly siteId = inject(SITE_ID);
  protected override readonly stepBaseService = inject(ExtendNetworkStepService);

  /**
   * The latest answer, or undefined before the first one and after a reset. The three lists below
   * are then empty.
   */
  private readonly answer = signal<ExtendNetwork | undefined>(undefined);
  /**
   * The argument is `false` in one case: the site supports outdoor mesh and the user didn't choose
   * to extend outdoors. It is worked out again when the answer changes.
   */
  override readonly deviceList = computed(
    () =>
      this.answer()?.getSortedNetworkDeviceList(
        !this.capabilitiesService.isExtendOutdoorMeshSupported || this.stepBaseService.cacheData.shouldExtendOutdoor,
      ) ?? [],
  );
  override readonly deviceStackList = computed(() => this.answer()?.getSortedNetworkDeviceStackList() ?? []);
  override readonly ignoredAvailableDeviceList = computed(() => this.answer()?.ignoredDevices ?? []);

  protected setCurrentStep(): void {
    this.stepBaseService.setCurrentStep(ExtendNetworkStep.INTERNAL_SCAN);
  }

  protected override initScanType(): void {
    // Drops the results of an earlier search, which may be out of date.
    this.extendNetworkDataSource.forceRefresh();
    this.currentScanType.set(ScanType.KOBDP);
    this.setState(AddDeviceState.ScanInProgress);
  }

  protected override setScanInProgress(): void {
    super.setScanInProgress();
    // Set after the base class's version, so this text stands whatever that one does to the
    // message.
    this.topMessage.set('extend-devices-list.text');
  }

  /**
   * Clearing the answer empties the lists of devices, stacks and ignored devices in one go.
   */
  protected override initDeviceList(): void {
    super.initDeviceList();
    this.answer.set(undefined);
  }

  /** Empty: the base class calls it after a manual or Bluetooth search, which this page doesn't have. */
  protected checkDetectedDevices(): void {}

  /**
   * One entity gives the text for adding a device; two or more give the other one.
   */
  protected getNextStepButtonText(): string {
    return this.totalOfDeviceEntityDetected() > 1
      ? 'initial-setup-buttons.create-network'
      : 'initial-setup-buttons.add-device';
  }

  protected override startScan(): void {
    // While a notification opens another site, the answers are already about that site. No search must start there.
    const answers = this.extendNetworkDataSource
      .getPeriodicallyNonNull()
      .pipe(filter(() => this.selectedSiteService.getSelectedId() === this.siteId));
    // Limits the whole search, counted from the moment it is followed, and not the single poll.
    const timeIsUp = timer(this.maxTimeoutInSeconds * 1000).pipe(
      tap(() => this.logger.debug('Extend network timed out')),
    );
    // Uses the answers twice: to show them, and to order the search again whenever one says that
    // it isn't running as wanted. Ordering it just once wouldn't do, since the search can end
    // before the page's time is up.
    const search = merge(
      answers.pipe(tap((answer) => this.show(answer))),
      this.keepLooking(answers.pipe(filter((answer) => !this.isWindowOpen(answer))), () => this.openWindow()),
    );
    // `takeUntil` completes the stream when the time is up, and the `tap` after it reacts to that.
    // Unsubscribing isn't a completion, so it doesn't set the state. Devices already found stay on
    // the screen.
    this.follow(
      search.pipe(
        takeUntil(timeIsUp),
        tap({ complete: () => this.totalOfDeviceEntityDetected() || this.setState(AddDeviceState.NoDeviceFound) }),
      ),
    );
  }

  /**
   * The polling is paused before the base class starts over, so that the old results don't come
   * straight back.
   */
  protected override scanAgain(): void {
    this.pausePolling(this.extendNetworkDataSource);
    super.scanAgain();
  }

  protected override onAddDevices(): void {
    void this.letUserPick(this.deviceList(), this.deviceStackList());
  }

  /**
   * A running search isn't enough, its kind has to match too. If it runs without outdoor devices
   * and the user wants them, this is `false` and the search is ordered anew.
   */
  private isWindowOpen({ extendNetworkEnabled, isExtendNetworkOutdoor }: ExtendNetwork): boolean {
    return extendNetworkEnabled && isExtendNetworkOutdoor === this.stepBaseService.cacheData.shouldExtendOutdoor;
  }

  /** Starts the search by the devices. The cloud ends it by itself after a while. */
  private openWindow(): Observable<unknown> {
    this.logger.debug('Extend network window not opened. Opening window...');
    // Read when the order is sent, so it carries the user's current choice.
    const isExtendNetworkOutdoorMesh = this.stepBaseService.cacheData.shouldExtendOutdoor;
    return this.extendNetworkDataSource.update(
      new ExtendNetwork({ extendNetworkEnabled: true, isExtendNetworkOutdoorMesh }),
    );
  }

  /**
   * The answer is stored first, because the count below depends on it. An empty answer during the
   * search changes nothing, as devices may still turn up until the time is over. If devices were
   * shown and have now gone, the state changes to `NoDeviceFound` at once, while the polling goes
   * on and can bring them back.
   */
  private show(answer: ExtendNetwork): void {
    this.answer.set(answer);
    if (this.totalOfDeviceEntityDetected()) {
      this.setState(AddDeviceState.DevicesFound);
    } else if (this.currentState() === AddDeviceState.DevicesFound) {
      this.setState(AddDeviceState.NoDeviceFound);
    }
  }
}

/*
 * Sends the devices that the base class has detected to the cloud, which answers with the sites
 * they could form. show() stores that answer in mappedDevices, from which the device lists are
 * computed, and then sets the state. The overrides of the state methods add the messages and
 * buttons that depend on the site, its topology and its connection type. If the user rejects a
 * site, the next one of the same answer is shown without a new search. A new site and an extended
 * one share this path but differ in the request, the messages and the next step.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { DetectedDeviceDataSource } from '@common/onboarding/detected-device-data-source';
import { ExtendNetworkDataSource } from '@common/onboarding/extend-network-data-source';
import { DeviceIgnoredReason } from '@common/onboarding/device-ignored-reason';
import { InitialSetup } from '@common/onboarding/initial-setup';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { PotentialSite, type PotentialSiteContainer } from '@common/onboarding/potential-site';
import { PotentialSiteRequest } from '@common/onboarding/potential-site-request';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { SiteConnectionType } from '@common/sites/site-connection-type';
import { catchError, defaultIfEmpty, of, tap } from 'rxjs';
import {
  AddDeviceState,
  AddNewDevicesBase,
  PrimaryButtonAction,
  ScanType,
  SecondaryButtonAction,
} from './add-new-devices-base';
import { AddNewDevicesPageModule } from './add-new-devices-page-module';

/** Finds the devices for a new site. Also used to extend a site whose devices can't search. */
@Component({
  selector: 'app-initial-setup-add-new-devices',
  imports: [AddNewDevicesPageModule],
  templateUrl: './add-new-devices-page-template.html',
  styleUrl: './add-new-devices-page.scss',
})
export class SiteAddNewDevicesPage extends AddNewDevicesBase {
  private readonly detectedDeviceDataSource = inject(DetectedDeviceDataSource);
  private readonly extendNetworkDataSource = inject(ExtendNetworkDataSource);

  /** The sites that could be made of the devices found. The first one is shown. */
  private readonly mappedDevices = signal<PotentialSiteContainer | undefined>(undefined);
  /**
   * Undefined before an answer and when no site is possible. The lists below then fall back to
   * empty arrays, though ignored devices may still be shown.
   */
  private readonly site = computed(() => this.mappedDevices()?.potentialSites.at(0));
  override readonly deviceList = computed(() => this.site()?.deviceList ?? []);
  override readonly deviceStackList = computed(() => this.site()?.deviceStackList ?? []);
  override readonly ignoredAvailableDeviceList = computed(() => this.mappedDevices()?.ignoredDevices ?? []);

  /**
   * Set after the base class's constructor has run, so an override called from that constructor
   * would still read undefined.
   */
  private readonly isNewSite = this.currentWorkFlowType === WorkFlowType.InitialSetup;

  protected setCurrentStep(): void {
    this.stepBaseService.setCurrentStep(InitialSetupStep.ADD_DEVICE);
  }

  protected getNextStepButtonText(): string {
    return this.totalOfDeviceEntityDetected() > 1
      ? 'initial-setup-buttons.create-network'
      : 'initial-setup-buttons.add-device';
  }

  /**
   * A failed request and one that ends without a value both become undefined and lead to
   * setSearchFailed(), so neither is reported as "no device found". catchError stands before tap,
   * so that an error thrown while the answer is shown isn't taken for a failed request.
   */
  protected checkDetectedDevices(): void {
    const devices = [...this.detectedDevices()];
    const mapping = this.isNewSite
      ? this.detectedDeviceDataSource.detectPotentialDevices(new PotentialSiteRequest(devices, this.connectionType))
      : this.extendNetworkDataSource.detectPotentialDevicesForSite(devices);
    this.follow(
      mapping.pipe(
        catchError(() => of(undefined)),
        defaultIfEmpty(undefined),
        tap((answer) => (answer ? this.show(answer) : this.setSearchFailed())),
      ),
    );
  }

  /**
   * The lists are computed from this signal, so clearing it empties them all before the next
   * search.
   */
  protected override initDeviceList(): void {
    super.initDeviceList();
    this.mappedDevices.set(undefined);
  }

  /**
   * Runs after the base class so that its choice of button is replaced. With two sites left the
   * button is NotMyDevice; with one left the base class's choice stays.
   */
  protected override setState(state: AddDeviceState): void {
    super.setState(state);
    if ((this.mappedDevices()?.potentialSites.length ?? 0) > 1) {
      this.secondaryButtonAction.set(SecondaryButtonAction.NotMyDevice);
    }
  }

  protected override setScanInProgress(): void {
    super.setScanInProgress();
    if (this.isNewSite) {
      this.primaryButtonAction.set(undefined);
      this.secondaryButtonAction.set(SecondaryButtonAction.CancelSearch);
    }
  }

  /**
   * The order matters: an error about the site ends the method, so the milder messages and the
   * gateway text below are set only if the planned network is possible.
   */
  protected override setDevicesFound(): void {
    super.setDevicesFound();
    if (this.isNewSite && this.bluetoothService.detectedDevicesWithIssues().size) {
      this.setBottomWarningErrorMessage({
        text: 'add-new-devices.text-ble-troubleshooting-issue-detected-tip',
        type: 'warning',
      });
    }
    // Without a site there is no error here. A lone access point with a planned switch and a
    // GATEWAY connection is an example that gives one.
    const error = this.site()?.getPotentialSiteRequestError(this.topology!, this.connectionType);
    if (error) {
      // showHelpError() later reads these ids to tell the help page which problem was shown.
      this.setBottomWarningErrorMessage({ text: error.getStrShort(), type: 'error', ids: [error.id!] });
      this.primaryButtonAction.set(PrimaryButtonAction.StartOver);
      return;
    }
    this.setIgnoredDevicesMessage();
    this.setMissingDevicesMessage('warning');
    if (this.site() && this.connectionType === SiteConnectionType.GATEWAY) {
      this.bottomMessage.set('add-new-devices.text-gateway-primary-wifi-router');
    }
  }

  protected override setNoDeviceFound(): void {
    super.setNoDeviceFound();
    this.setMissingDevicesMessage('error');
  }

  protected override onSecondaryActionButton(): void {
    if (this.secondaryButtonAction() === SecondaryButtonAction.NotMyDevice) {
      this.showNextSite();
    } else {
      super.onSecondaryActionButton();
    }
  }

  /**
   * Needs a potential site. If only ignored devices were found there is none, and the primary
   * button is disabled.
   */
  protected override onAddDevices(): void {
    const { cacheData } = this.stepBaseService;
    const site = this.site()!;
    if (cacheData instanceof InitialSetup) {
      // The devices have to be in the set-up data before the next step opens. When a site is
      // extended, the user picks from them first.
      cacheData.takeDevicesOf(site);
      void this.goOn();
    } else {
      void this.letUserPick(site.deviceList, site.deviceStackList);
    }
  }

  protected override startOver(): void {
    void (this.isNewSite
      ? this.stepBaseService.goToStep(InitialSetupStep.INTERNET_CONNECTION)
      : this.stepBaseService.goToFirstStep());
  }

  /**
   * Joins the ids of the shown message with those of the issues noticed over Bluetooth. An id that
   * is in both is passed twice.
   */
  protected override showHelpError(): void {
    const heardIds = [...this.bluetoothService.detectedDevicesWithIssues().keys()].map(({ id }) => id);
    const ids = [...(this.bottomWarningErrorMessage()?.ids ?? []), ...heardIds];
    void this.navController.navigateForward('/help/help-add-devices-auto-discovery', { state: { ids } });
  }

  /**
   * Read from the set-up data at each use, so a changed choice counts from the next search on.
   * PRIVATE applies if nothing was chosen.
   */
  private get connectionType(): SiteConnectionType {
    return this.stepBaseService.cacheData.connectionType ?? SiteConnectionType.PRIVATE;
  }

  private show(answer: PotentialSiteContainer): void {
    // The phone also finds devices of the neighbours. They must not be shown.
    if (this.currentScanType() === ScanType.BLE) {
      // Done before the devices are counted: if a neighbour's device is the only one found, the
      // total is 0 and the state becomes NoDeviceFound. A search by serial number keeps such a
      // device and shows why it can't be added.
      answer.ignoredDevices = answer.ignoredDevices.filter(
        ({ ignoredReason }) => ignoredReason !== DeviceIgnoredReason.DEVICE_ALREADY_IN_A_SITE,
      );
    }
    // Must come before setState(), because the total and the overrides called for the new state
    // read this signal.
    this.mappedDevices.set(answer);
    this.setState(this.totalOfDeviceEntityDetected() ? AddDeviceState.DevicesFound : AddDeviceState.NoDeviceFound);
  }

  /**
   * From the sites A, B and C this leaves B and C, and the next call leaves only C. The ignored
   * devices are dropped too, so they aren't listed again with the next site.
   */
  private showNextSite(): void {
    const { potentialSites = [] } = this.mappedDevices() ?? {};
    this.show({ potentialSites: potentialSites.slice(1), ignoredDevices: [] });
    this.scrollToTop();
  }

  /** In the set-up of a new site: says which planned kind of device wasn't found. */
  private setMissingDevicesMessage(type: 'warning' | 'error'): void {
    const message =
      this.isNewSite && PotentialSite.getNetworkTopologyDeviceNotFoundMessageForSite(this.topology!, this.site());
    if (message) {
      // The type comes after the spread, so the caller decides the severity: a warning if
      // something was found, an error if nothing was.
      this.setBottomWarningErrorMessage({ ...message, type });
    }
  }
}

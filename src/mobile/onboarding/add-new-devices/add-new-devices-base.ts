import { I18nPluralPipe } from '@angular/common';
import { computed, Directive, inject, type OnDestroy, type Signal, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type NgModel } from '@angular/forms';
import { type AvailableDeviceStack } from '@common/onboarding/available-device-stack';
import { DiscoveredDevice } from '@common/onboarding/discovered-device';
import { PotentialSiteRequestError } from '@common/onboarding/potential-site-request-error';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { type RestDataSource } from '@common/session/rest-data-source';
import { NetworkTopology } from '@common/sites/network-topology';
import { LoggerService } from '@common/vocabulary/logger-service';
import { type ViewWillEnter, type ViewWillLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import {
  catchError,
  EMPTY,
  finalize,
  from,
  ignoreElements,
  mergeMap,
  type Observable,
  Subscription,
  switchMap,
  tap,
  throttleTime,
  timer,
} from 'rxjs';
import { PluralService } from '@mobile/components/plural-service';
import { PopupService } from '@mobile/components/popups/popup-service';
import { type TextLink } from '@mobile/components/text-with-links-component';
import { BarcodeScannerService } from '@mobile/shell/platform/barcode-scanner-service';
import { BleService } from '@mobile/shell/platform/ble-service';
import { KeyboardService } from '@mobile/shell/platform/keyboard-service';
import { ScreenWakeService } from '@mobile/shell/platform/screen-wake-service';
import { StepBaseService } from '../steps/step-base-service';
import { AddDevicesConfirmationComponent } from './add-devices-confirmation-component';

export enum AddDeviceState {
  ManualScan,
  ScanInProgress,
  NoDeviceFound,
  DevicesFound,
}

/** The ways to find devices. */
export enum ScanType {
  /** The user types a serial number or scans a label. */
  Manual,
  /** The devices of the site find others and report them to the cloud. */
  KOBDP,
  /** The phone finds devices by their Bluetooth signals. */
  BLE,
}

export enum PrimaryButtonAction {
  SearchForDevices,
  StartOver,
  AddDevices,
  SearchAgain,
  CancelSearch,
}

export enum SecondaryButtonAction {
  ScanBar,
  CancelSearch,
  SearchAgain,
  NotMyDevice,
  DeviceNotFound,
}

/** `id` is the end of the element id; `title` is a translation key. */
export interface ActionButton {
  readonly id: string;
  readonly title: string;
  readonly iconClass?: string;
}

/** A message above the buttons. If it is an error, the devices can't be added. */
export interface BottomMessage {
  /** A translation key or a translated text. */
  readonly text: string;
  readonly type: 'warning' | 'error';
  /** The ids of the help sections that explain the message. */
  readonly ids?: readonly string[];
}

const BLE_SCAN_DURATION_MS = 5000;
const PAUSE_MS = 2000;
/**
 * The shortest time between two attempts to start a search by the devices of the site. Each attempt makes the cloud
 * answer again. If that answer doesn't show the search yet, attempts without a pause would never end.
 */
const OPENING_PAUSE_MS = 5000;

const primaryButtons: Record<PrimaryButtonAction, ActionButton> = {
  [PrimaryButtonAction.SearchForDevices]: {
    id: '-page-search-devices-button',
    title: 'initial-setup-buttons.search-devices',
  },
  [PrimaryButtonAction.SearchAgain]: {
    id: '-page-search-again-link-button',
    title: 'add-new-devices.search-again-link',
  },
  [PrimaryButtonAction.AddDevices]: { id: '-page-create-site-button', title: '' },
  [PrimaryButtonAction.StartOver]: { id: '-page-start-over-button', title: 'initial-setup-buttons.start-over' },
  [PrimaryButtonAction.CancelSearch]: {
    id: '-page-switch-to-manual-primary-button',
    title: 'add-new-devices.cancel-search-link',
  },
};

const secondaryButtons: Record<SecondaryButtonAction, ActionButton> = {
  [SecondaryButtonAction.ScanBar]: {
    id: '-page-scan-link',
    title: 'add-new-devices.scan-link',
    iconClass: 'kob-scan',
  },
  [SecondaryButtonAction.SearchAgain]: {
    id: '-page-search-again-button',
    title: 'add-new-devices.search-again-link',
    iconClass: 'kob-restart',
  },
  [SecondaryButtonAction.NotMyDevice]: {
    id: '-page-not-my-device',
    title: 'add-new-devices.show-next-link',
    iconClass: 'kob-arrow-right-circled',
  },
  [SecondaryButtonAction.CancelSearch]: {
    id: '-page-switch-to-manual-button',
    title: 'add-new-devices.cancel-search-link',
    iconClass: 'kob-close-circled',
  },
  [SecondaryButtonAction.DeviceNotFound]: {
    id: '-page-device-not-found-button',
    title: 'extend-devices-list.button-missing-device',
  },
};

/**
 * Base of the pages that find devices, in all flows. It can find them by serial number, barcode and Bluetooth.
 * Subclasses define what happens with the devices found, and can add other ways to find them. All of them use the same
 * template:
 *
 *     @Component({
 *       …
 *       imports: AddNewDevicesPageModule,
 *       templateUrl: '../add-new-devices/add-new-devices-page-template.html',
 *     })
 */
@Directive()
export abstract class AddNewDevicesBase implements ViewWillEnter, ViewWillLeave, OnDestroy {
  protected readonly barcodeScannerService = inject(BarcodeScannerService);
  protected readonly bluetoothService = inject(BleService);
  protected readonly logger = inject(LoggerService);
  protected readonly navController = inject(NavController);
  protected readonly popupService = inject(PopupService);
  protected readonly stepBaseService = inject(StepBaseService);
  protected readonly translateService = inject(TranslateService);
  private readonly i18nPluralPipe = inject(I18nPluralPipe);
  private readonly pluralService = inject(PluralService);
  private readonly keyboardService = inject(KeyboardService);
  private readonly screenWakeService = inject(ScreenWakeService);

  protected readonly AddDeviceState = AddDeviceState;
  protected readonly ScanType = ScanType;
  protected readonly WorkFlowType = WorkFlowType;

  protected readonly pageName = 'add-new-devices';
  /** The longest duration of a search by the devices of the site. */
  protected readonly maxTimeoutInSeconds = 120;
  protected readonly SERIAL_MAX_LENGTH = DiscoveredDevice.SERIAL_MAX_LENGTH;
  protected readonly joinIdentifier = (text: string) => DiscoveredDevice.joinIdentifier(text);
  protected readonly currentWorkFlowType = this.stepBaseService.currentWorkFlowType;
  protected readonly keyboardShown = toSignal(this.keyboardService.keyboardShown);
  protected readonly addManuallyLinks: TextLink[] = [
    {
      id: 'link-add-manually',
      text: this.translateService.instant('add-new-devices.link-add-manually'),
      onclick: () => this.addManually(),
    },
  ];
  /** Texts for the number of devices. */
  protected sitesLabelMapping = this.pluralService.createPluralMapping('add-new-devices.text-sites');
  private readonly ignoredLabelMapping = this.pluralService.createPluralMapping(
    'add-new-devices.ignored-device-message',
  );

  readonly currentState = signal(AddDeviceState.ManualScan);
  readonly currentScanType = signal(ScanType.Manual);
  readonly serialNumber = signal('');
  readonly selectedMacAddress = signal<string | undefined>(undefined);
  /** The devices found by the last manual or Bluetooth search. */
  protected readonly detectedDevices = signal<readonly DiscoveredDevice[]>([]);

  /** The title of the toolbar. Empty in the set-up of a new site. */
  protected readonly pageTitle: string =
    this.currentWorkFlowType === WorkFlowType.ExtendNetwork ? 'extend-devices-list.title' : '';
  protected readonly topMessage = signal('');
  protected readonly bottomMessage = signal('');
  protected readonly errorSerialInput = signal('');
  protected readonly pastilleIcon = signal('');
  protected readonly pastilleAnimation = signal('');
  protected readonly primaryButtonAction = signal<PrimaryButtonAction | undefined>(undefined);
  protected readonly secondaryButtonAction = signal<SecondaryButtonAction | undefined>(undefined);
  private readonly message = signal<BottomMessage | undefined>(undefined);
  protected readonly bottomWarningErrorMessage = this.message.asReadonly();

  /** The devices to show and to pass on. */
  abstract readonly deviceList: Signal<readonly DiscoveredDevice[]>;
  readonly deviceStackList: Signal<readonly AvailableDeviceStack[]> = signal([]);
  /** Devices that were found but can't be used here. */
  readonly ignoredAvailableDeviceList: Signal<readonly DiscoveredDevice[]> = signal([]);
  readonly totalOfDeviceEntityDetected = computed(
    () => this.deviceList().length + this.deviceStackList().length + this.ignoredAvailableDeviceList().length,
  );

  /** The number of problems that the help explains. */
  protected readonly totalBadgeErrorCount = computed(() => {
    if (this.currentState() === AddDeviceState.ScanInProgress) {
      return 0;
    }
    const explained = (this.message()?.ids ?? []).filter((id) => {
      const error = PotentialSiteRequestError.fromId(id);
      return !error || error.hasHelpSection;
    });
    return this.bluetoothService.detectedDevicesWithIssues().size + explained.length;
  });
  protected readonly primaryActionButtonContent = computed(() => {
    const action = this.primaryButtonAction();
    return action === undefined
      ? undefined
      : { ...primaryButtons[action], title: this.getPrimaryActionButtonTitle(action) };
  });
  protected readonly secondaryActionButtonContent = computed(() => {
    const action = this.secondaryButtonAction();
    return action === undefined ? undefined : this.getSecondaryActionButtonContent(action);
  });
  protected readonly pageHeader: Signal<{ text: string; iconClass?: string } | undefined> = computed(() => {
    const isSearching = this.currentState() === AddDeviceState.ScanInProgress;
    const text = isSearching ? 'add-new-devices.header-find' : 'add-new-devices.header-add';
    switch (this.currentWorkFlowType) {
      case WorkFlowType.InitialSetup:
        return { text };
      case WorkFlowType.ExtendNetwork:
        return { text, iconClass: 'kob-devices-search' };
      default:
        return undefined;
    }
  });

  private readonly content = viewChild(IonContent);
  private readonly serialField = viewChild<NgModel>('serialField');
  private search = Subscription.EMPTY;
  private pause = Subscription.EMPTY;
  private readonly isSearching = signal(false);
  /** Whether the cloud is looking for the typed serial number. The page doesn't change meanwhile. */
  protected readonly isSearchingManually = computed(
    () => this.isSearching() && this.currentScanType() === ScanType.Manual,
  );

  /** Makes this page the current step of the flow. */
  protected abstract setCurrentStep(): void;
  /** Checks `detectedDevices` and then changes the state to `DevicesFound` or `NoDeviceFound`. */
  protected abstract checkDetectedDevices(): void;
  /** A translation key. */
  protected abstract getNextStepButtonText(): string;

  ionViewWillEnter(): void {
    this.initScanType();
    this.setCurrentStep();
  }

  /** Stops the search. It starts again when the user comes back. */
  ionViewWillLeave(): void {
    this.search.unsubscribe();
    this.pause.unsubscribe();
  }

  ngOnDestroy(): void {
    void this.screenWakeService.allowSleep();
  }

  protected get topology(): NetworkTopology | undefined {
    return this.stepBaseService.cacheData.topology;
  }

  protected initScanType(): void {
    const { bluetoothService } = this;
    const isWanted = bluetoothService.isBleScanningAllowed() && bluetoothService.isAutomaticSearchRequested;
    if (isWanted && this.canHearDevices()) {
      this.searchWithBluetooth();
    } else {
      this.setState(AddDeviceState.ManualScan);
    }
  }

  protected setState(state: AddDeviceState): void {
    if (state === AddDeviceState.ManualScan || state === AddDeviceState.ScanInProgress) {
      this.search.unsubscribe();
      this.initDeviceList();
    }
    // While polls add devices to the list, it must not scroll.
    if (state !== AddDeviceState.DevicesFound || state !== this.currentState()) {
      this.scrollToTop();
    }
    this.currentState.set(state);
    this.primaryButtonAction.set(undefined);
    this.secondaryButtonAction.set(undefined);
    this.pastilleIcon.set('');
    this.pastilleAnimation.set('');
    this.topMessage.set('');
    this.bottomMessage.set('');
    this.errorSerialInput.set('');
    this.message.set(undefined);
    switch (state) {
      case AddDeviceState.ManualScan:
        this.setManualScan();
        break;
      case AddDeviceState.ScanInProgress:
        this.setScanInProgress();
        this.startScan();
        break;
      case AddDeviceState.DevicesFound:
        this.setDevicesFound();
        break;
      case AddDeviceState.NoDeviceFound:
        this.setNoDeviceFound();
        break;
    }
  }

  /** Scrolls up to what is new on the page, since the user may have scrolled down to the buttons. */
  protected scrollToTop(): void {
    void this.content()?.scrollToTop();
  }

  protected setManualScan(): void {
    this.currentScanType.set(ScanType.Manual);
    this.topMessage.set('add-new-devices.manual.text');
    this.primaryButtonAction.set(PrimaryButtonAction.SearchForDevices);
    this.secondaryButtonAction.set(SecondaryButtonAction.ScanBar);
  }

  protected setScanInProgress(): void {
    void this.screenWakeService.keepAwake();
    this.setPastilleIconSearch();
    this.topMessage.set('add-new-devices.text-searching');
    this.primaryButtonAction.set(PrimaryButtonAction.CancelSearch);
    this.secondaryButtonAction.set(SecondaryButtonAction.DeviceNotFound);
  }

  protected setDevicesFound(): void {
    this.setDeviceCountMessage();
    this.setIgnoredDevicesMessage();
    this.primaryButtonAction.set(PrimaryButtonAction.AddDevices);
    this.secondaryButtonAction.set(SecondaryButtonAction.SearchAgain);
  }

  protected setNoDeviceFound(): void {
    this.setDeviceCountMessage();
    this.setPastilleIconNotFound();
    if (this.currentScanType() === ScanType.Manual) {
      this.errorSerialInput.set('add-new-devices.text-invalid-device');
      // Fields show no error before the user has typed into them, but this number may have been scanned.
      this.serialField()?.control.markAsDirty();
      this.primaryButtonAction.set(PrimaryButtonAction.SearchForDevices);
      this.secondaryButtonAction.set(SecondaryButtonAction.ScanBar);
      return;
    }
    this.primaryButtonAction.set(PrimaryButtonAction.SearchAgain);
    if (this.currentScanType() === ScanType.KOBDP) {
      this.secondaryButtonAction.set(SecondaryButtonAction.DeviceNotFound);
    }
  }

  /** Called when the cloud didn't answer. The user has been told, so the page doesn't say that there are no devices. */
  protected setSearchFailed(): void {
    if (this.currentScanType() === ScanType.Manual) {
      this.setState(AddDeviceState.ManualScan);
      return;
    }
    this.setState(AddDeviceState.NoDeviceFound);
    this.message.set(undefined);
    this.topMessage.set('global-common-errors.operation-failed');
    this.setPastilleIconSearch();
    this.pastilleAnimation.set('');
  }

  protected setPastilleIconSearch(): void {
    this.pastilleAnimation.set('animateGrowPulse');
    this.pastilleIcon.set(
      this.getIconByTopology('kob-device-switch-search', 'kob-device-search', 'kob-devices-search'),
    );
  }

  protected setPastilleIconNotFound(): void {
    if (this.currentScanType() !== ScanType.Manual) {
      this.pastilleIcon.set(
        this.getIconByTopology('kob-device-switch-not-found', 'kob-device-not-detected', 'kob-devices-not-found'),
      );
    }
  }

  /** Removes the devices found before. */
  protected initDeviceList(): void {
    this.detectedDevices.set([]);
    this.bluetoothService.initDevices();
  }

  /** A warning doesn't replace an error. */
  protected setBottomWarningErrorMessage(message: BottomMessage): void {
    if (message.type === 'error' || !this.hasErrorMessage()) {
      this.message.set(message);
    }
  }

  protected hasErrorMessage(): boolean {
    return this.message()?.type === 'error';
  }

  protected setIgnoredDevicesMessage(): void {
    const count = this.ignoredAvailableDeviceList().length;
    if (count) {
      this.setBottomWarningErrorMessage({
        text: this.i18nPluralPipe.transform(count, this.ignoredLabelMapping),
        type: count === this.totalOfDeviceEntityDetected() ? 'error' : 'warning',
      });
    }
  }

  // Searching

  protected startScan(): void {
    if (this.currentScanType() === ScanType.BLE) {
      this.scanWithBluetooth();
    } else if (this.currentScanType() === ScanType.Manual) {
      this.message.set(undefined);
      const device = DiscoveredDevice.fromIdentifier(this.serialNumber());
      this.detectedDevices.set(device ? [device] : []);
      this.checkDetectedDevices();
    }
  }

  /**
   * Starts the search by the devices of the site with `open`, each time `closed` reports that they aren't searching.
   * Emits nothing.
   */
  protected keepLooking(closed: Observable<unknown>, open: () => Observable<unknown>): Observable<never> {
    return closed.pipe(
      throttleTime(OPENING_PAUSE_MS),
      // The user has been told of the failure. The next answer of the cloud leads to another attempt.
      mergeMap(() => open().pipe(catchError(() => EMPTY))),
      ignoreElements(),
    );
  }

  /**
   * Replaces the current search. It ends when another search starts, when the user types a serial number, and when the
   * page is left.
   */
  protected follow(search: Observable<unknown>): void {
    this.search.unsubscribe();
    this.isSearching.set(true);
    this.search = search
      .pipe(finalize(() => this.isSearching.set(false)))
      // The data source has told the user.
      .subscribe({ error: () => {} });
  }

  protected scanAgain(): void {
    const isManual = this.currentScanType() === ScanType.Manual;
    this.setState(isManual ? AddDeviceState.ManualScan : AddDeviceState.ScanInProgress);
  }

  /** Pauses polling for a moment, so that results of the previous search don't show up again. */
  protected pausePolling(
    dataSource: Pick<RestDataSource<unknown>, 'suspendPeriodical' | 'resumePeriodical' | 'forceRefresh'>,
  ): void {
    this.pause.unsubscribe();
    dataSource.suspendPeriodical();
    this.pause = timer(PAUSE_MS)
      .pipe(
        finalize(() => {
          dataSource.resumePeriodical();
          dataSource.forceRefresh();
        }),
      )
      .subscribe();
  }

  protected searchWithBluetooth(): void {
    this.bluetoothService.isAutomaticSearchRequested = false;
    this.currentScanType.set(ScanType.BLE);
    this.setState(AddDeviceState.ScanInProgress);
  }

  protected onSerialEntered(): void {
    void this.keyboardService.hide();
    if (!this.isPrimaryButtonDisabled()) {
      this.startScan();
    }
  }

  protected async scanBarcode(): Promise<void> {
    const barcode = await this.barcodeScannerService.startScan();
    if (!barcode) {
      return;
    }
    if (DiscoveredDevice.fromIdentifier(barcode.content)) {
      this.serialNumber.set(barcode.content);
      this.startScan();
    } else {
      this.setBottomWarningErrorMessage({ text: 'add-new-devices.text-no-serial-number', type: 'error' });
    }
  }

  /** Switches have no Bluetooth, so the phone can't find them. */
  protected canHearDevices(): boolean {
    return this.topology !== NetworkTopology.WIRED;
  }

  protected canShowAutomaticSearch(): boolean {
    return this.canHearDevices() && this.currentScanType() === ScanType.Manual;
  }

  /** If the phone hasn't allowed Bluetooth yet, the next steps ask for it and then lead back to this page. */
  protected onAutomaticSearch(): void {
    const search = (isAllowed: boolean) => {
      if (isAllowed) {
        this.searchWithBluetooth();
      } else {
        this.bluetoothService.isAutomaticSearchRequested = true;
        void this.stepBaseService.nextStep();
      }
    };
    this.follow(from(this.bluetoothService.isBluetoothAllowed()).pipe(tap(search)));
  }

  protected addManually(): void {
    this.bluetoothService.isAutomaticSearchRequested = false;
    this.setState(AddDeviceState.ManualScan);
  }

  // Buttons

  protected getPrimaryActionButtonTitle(action: PrimaryButtonAction): string {
    return action === PrimaryButtonAction.AddDevices ? this.getNextStepButtonText() : primaryButtons[action].title;
  }

  protected getSecondaryActionButtonContent(action: SecondaryButtonAction): ActionButton {
    return secondaryButtons[action];
  }

  protected isPrimaryButtonDisabled(): boolean {
    switch (this.primaryButtonAction()) {
      case PrimaryButtonAction.SearchForDevices: {
        const size = new TextEncoder().encode(DiscoveredDevice.joinIdentifier(this.serialNumber())).length;
        return size === 0 || size > this.SERIAL_MAX_LENGTH || this.isSearchingManually();
      }
      case PrimaryButtonAction.AddDevices:
        return this.hasErrorMessage();
      default:
        return false;
    }
  }

  protected onPrimaryActionButton(): void {
    switch (this.primaryButtonAction()) {
      case PrimaryButtonAction.SearchForDevices:
        this.startScan();
        break;
      case PrimaryButtonAction.SearchAgain:
        this.scanAgain();
        break;
      case PrimaryButtonAction.AddDevices:
        this.onAddDevices();
        break;
      case PrimaryButtonAction.StartOver:
        this.startOver();
        break;
      case PrimaryButtonAction.CancelSearch:
        if (this.currentScanType() === ScanType.BLE) {
          this.addManually();
        } else {
          void this.stepBaseService.goToFirstStep();
        }
        break;
    }
  }

  protected onSecondaryActionButton(): void {
    switch (this.secondaryButtonAction()) {
      case SecondaryButtonAction.ScanBar:
        void this.scanBarcode();
        break;
      case SecondaryButtonAction.SearchAgain:
        this.scanAgain();
        break;
      case SecondaryButtonAction.CancelSearch:
        this.addManually();
        break;
      case SecondaryButtonAction.DeviceNotFound:
        void this.navController.navigateForward('/help/help-lights');
        break;
    }
  }

  protected onAddDevices(): void {
    this.stepBaseService.cacheData.devices = [...this.deviceList()];
    void this.goOn();
  }

  /** Opens the next step. The automatic search is no longer needed, so the flow doesn't ask for its permissions. */
  protected goOn(): Promise<void> {
    this.bluetoothService.isAutomaticSearchRequested = false;
    return this.stepBaseService.nextStep();
  }

  /** Lets the user select their own devices, and opens the next step with them. */
  protected async letUserPick(devices: readonly DiscoveredDevice[], deviceStacks: readonly AvailableDeviceStack[]) {
    const flowData = this.stepBaseService.cacheData;
    Object.assign(flowData, { devices, deviceStacks });
    const answer = await this.popupService.open(AddDevicesConfirmationComponent, { flowData });
    if (answer?.id === AddDevicesConfirmationComponent.ACCEPT_ID) {
      await this.goOn();
    }
  }

  protected startOver(): void {}

  protected showHelpError(): void {}

  private setDeviceCountMessage(): void {
    this.topMessage.set(this.i18nPluralPipe.transform(this.totalOfDeviceEntityDetected(), this.sitesLabelMapping));
  }

  private getIconByTopology(wired: string, wireless: string, both: string): string {
    if (this.currentWorkFlowType !== WorkFlowType.InitialSetup) {
      return both;
    }
    return (
      new Map([
        [NetworkTopology.WIRED, wired],
        [NetworkTopology.WIRELESS, wireless],
      ]).get(this.topology!) ?? both
    );
  }

  /** Searches by Bluetooth. Keeps the devices with the strongest signals, which are the nearest ones. */
  private scanWithBluetooth(): void {
    this.bluetoothService.startScan();
    this.follow(
      timer(BLE_SCAN_DURATION_MS).pipe(
        tap(() => this.pastilleAnimation.set('')),
        switchMap(() => this.bluetoothService.stopScan()),
        tap(() => {
          this.logger.info('Bluetooth LE scan completed');
          this.detectedDevices.set(
            this.bluetoothService.detectedDevices().slice(0, BleService.NBR_OF_BLE_DETECTED_DEVICE_MAX),
          );
          this.checkDetectedDevices();
        }),
        finalize(() => void this.bluetoothService.stopScan()),
      ),
    );
  }
}

/*
 * Holds what the pages about a device and about a stack share: the menu, the handling of fields,
 * the saving and the navigation. Leaving a field or the page puts a signal into `saves`, which
 * runs the subclass's `deviceUpdate` once earlier writes are done. That method is meant to find
 * changes with `isChanged` and pass its write to `settle`, which makes the fields follow the
 * stored record again. A subclass adds its controls to `formGroup` and supplies the entity, the
 * path and the two methods for saving and showing values.
 */
import { computed, DestroyRef, Directive, inject, type Signal, signal, viewChildren } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type FormControl, FormRecord } from '@angular/forms';
import { Router } from '@angular/router';
import { type ViewWillLeave } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { catchError, concatMap, EMPTY, finalize, type Observable, Subject, tap } from 'rxjs';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { type Alert } from '@common/monitoring/alert';
import { ManagementNetworkDataSource } from '@common/networks/management-network-data-source';
import { EthernetPortVisual } from '@common/ports/faceplate/ethernet-port-visual';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { CustomValidators } from '@common/validation/custom-validators';
import { InputFieldComponent } from '@mobile/components/forms/input-field-component';
import { type SegmentOption } from '@mobile/components/forms/input-segment-select-component';
import { type MoreMenuItem } from '@mobile/components/popups/more-menu-item';
import { PopupService } from '@mobile/components/popups/popup-service';
import { whileShown } from '@mobile/components/while-shown';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { NetworkService } from '@mobile/site-services/network-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { type DeviceAction, getActionItems, getDeviceActions } from './device-actions';

/** How long to wait before the name field gets the focus. New devices open with it, to be named. */
const FOCUS_DELAY_MS = 1000;

/**
 * Base of the pages about a device and about a stack. Changes are saved when a field is left. While a field is being
 * edited, new records from the cloud don't change it.
 */
@Directive()
export abstract class DeviceDetailsBase implements ViewWillLeave {
  protected readonly capabilitiesService = inject(CapabilitiesService);
  protected readonly inventoryFormatterService = inject(InventoryFormatterService);
  protected readonly inventoryNavigationService = inject(InventoryNavigationService);
  protected readonly inventoryService = inject(InventoryService);
  protected readonly navController = inject(NavController);
  protected readonly translateService = inject(TranslateService);
  protected readonly sitePath = sitePath(inject(SITE_ID));
  /** Reads the wired networks each time the page is shown. */
  protected readonly networkService = inject(NetworkService);
  private readonly popupService = inject(PopupService);

  protected readonly deviceListPath = `${this.sitePath}/tabs/inventory/device-list`;
  protected readonly DEVICE_NAME_MAX_LENGTH = CustomValidators.DEVICE_NAME_MAX_LENGTH;

  /** Keeps the last record after the device was removed. */
  protected abstract readonly deviceEntity: Signal<Device | DeviceStack | undefined>;
  /** The path of the page. */
  protected abstract readonly path: string;

  private readonly site = toSignal(inject(SelectedSiteService).getSelectedObservable());
  /**
   * False until the site has been read, so actions for administrators are missing at first rather
   * than shown too early.
   */
  protected readonly isAdministrator = computed(() => !!this.site()?.isUserAdministratorOnSite());

  protected readonly managementNetwork = whileShown(inject(ManagementNetworkDataSource).getFirstAnswer());

  protected readonly portVisual = signal(EthernetPortVisual.STATUS);

  protected readonly connectivityLabel = computed(() => {
    const title = this.translateService.instant('device-details.connectivity.title') as string;
    // Without a record this is undefined, and the label then says "last known", as for a device
    // that is down.
    const isCurrent = this.deviceEntity()?.isUp();
    return isCurrent ? title : `${title} ${this.translateService.instant('device-details.label-last-known')}`;
  });

  /**
   * Built again when the record, the rights or another signal read here changes.
   * `getDeviceActions` decides on the entries and their order, and `items` only supplies their
   * content.
   */
  protected readonly moreMenuItems = computed((): MoreMenuItem<DeviceAction>[] => {
    const entity = this.deviceEntity();
    if (!entity) {
      return [];
    }
    const items = getActionItems(entity, this.path, this.sitePath);
    return getDeviceActions(entity, {
      isAdministrator: this.isAdministrator(),
      site: this.capabilitiesService,
      stackableDevices: this.inventoryService.getDeviceContainer().getSwitchStackingAvailableOnlineDevices(),
    }).map((id) => ({ ...items[id], id, label: this.translateService.instant(items[id].label) }));
  });

  /**
   * Empty at first: a subclass adds its controls after this class has been constructed.
   */
  protected readonly formGroup = new FormRecord<FormControl<string>>({});
  /**
   * Read by `getErrorStr` to make error texts depend on the form, whose own state is not a signal.
   */
  private readonly formEvents = toSignal(this.formGroup.events);
  private readonly inputFields = viewChildren(InputFieldComponent);
  private readonly saves = new Subject<void>();

  constructor() {
    // Called for the reading alone, so the returned signal is dropped. Without `catchError`, one
    // failed read would end the subscription, and later visits to the page would not read again.
    whileShown(this.networkService.getWiredNetworkListOnce().pipe(catchError(() => EMPTY)));
    // One write after the other. Each one contains all changes made until then.
    this.saves.pipe(concatMap(() => this.deviceUpdate())).subscribe();
    const destroyRef = inject(DestroyRef);
    destroyRef.onDestroy(() => {
      // Queues a last write for changes that are still unsaved. Completing the subject then takes
      // no further signals but lets running and queued writes finish. Ending the subscription here
      // instead would cancel them.
      this.saves.next();
      this.saves.complete();
    });

    // The running navigation has to be read in the constructor, since it is gone once the page is
    // open.
    if (inject(Router).currentNavigation()?.extras.state?.selectDeviceName) {
      // The fields don't exist yet at this point, so they are looked up when the timer fires.
      // Clearing the timer keeps it from acting on a destroyed page.
      const timer = setTimeout(() => this.inputFields().at(0)?.selectText(), FOCUS_DELAY_MS);
      destroyRef.onDestroy(() => clearTimeout(timer));
    }
  }

  /**
   * Ionic keeps a covered page alive, so waiting for its destruction would delay the save until
   * the user comes back and closes it.
   */
  ionViewWillLeave(): void {
    this.subscribeDeviceUpdate();
  }

  /** Saves all changes. Never fails. */
  protected abstract deviceUpdate(): Observable<unknown>;

  /** Shows the saved values in all fields that the user hasn't changed. */
  protected abstract showStored(): void;

  /**
   * If no write is running, `next` calls `deviceUpdate` at once, before polling resumes. It is
   * called even when nothing was edited, so `deviceUpdate` has to return an empty stream in that
   * case.
   */
  protected subscribeDeviceUpdate(): void {
    this.saves.next();
    this.inventoryService.resumePolling();
  }

  /**
   * Takes over the stored value unless the user has edited the field. If the field says "Hall" and
   * the record "Lobby", an untouched field changes to "Lobby", while an edited one keeps "Hall".
   * `reset` also leaves the control pristine, so it goes on following.
   */
  protected follow(control: FormControl<string>, stored: string): void {
    if (control.pristine && control.value !== stored) {
      control.reset(stored);
    }
  }

  /**
   * A control stays dirty when the user types the old text again. Comparing the values as well
   * avoids a write that changes nothing.
   */
  protected isChanged(control: FormControl<string>, stored: string | undefined): boolean {
    return control.dirty && control.value !== stored;
  }

  /**
   * Runs a write and then resets the fields: after a failure they show the saved values again. Fields that were changed
   * again meanwhile keep their text, and are saved next.
   */
  protected settle(write: Observable<unknown>, ...controls: FormControl<string>[]): Observable<unknown> {
    // Remembers what this write contains, to tell later edits apart from it.
    const sent = controls.map(({ value }) => value);
    // If "Hall" was sent and the field says "Hall 2" by now, the control stays dirty. The next
    // `deviceUpdate` then still finds a change to save.
    const release = () =>
      controls.filter(({ value }, index) => value === sent[index]).forEach((control) => control.markAsPristine());
    let isSaved = false;
    return write.pipe(
      tap(() => {
        isSaved = true;
        release();
      }),
      finalize(() => {
        // True after an error or a cancelled write, but also if the write completes without a
        // value. Fields must be released before `showStored`, since `follow` skips dirty ones.
        if (!isSaved) {
          release();
          this.showStored();
        }
      }),
      // The user has been told.
      catchError(() => EMPTY),
    );
  }

  protected getErrorStr(controlName: string): string {
    // Read for its dependency only: a template or computed signal that calls this method is
    // updated after form events.
    this.formEvents();
    return CustomValidators.getErrorStr(this.formGroup.get(controlName)?.errors ?? null);
  }

  /**
   * Polling rests while a field has the focus, and losing the focus both saves and resumes it.
   */
  protected onFocused(isFocused: boolean): void {
    if (isFocused) {
      this.inventoryService.pausePolling();
    } else {
      this.subscribeDeviceUpdate();
    }
  }

  /** Called when the user presses the "go" key of the keyboard. */
  protected onSubmit(): void {
    // Starts no write itself and only takes the focus from the fields.
    this.inputFields().forEach((field) => field.setBlur());
  }

  protected onMoreActions(event: Event): void {
    void this.popupService.choose(event, this.moreMenuItems());
  }

  protected getPortVisualSelectOptions(withLinkAggregation: boolean): SegmentOption<EthernetPortVisual>[] {
    return [
      { value: EthernetPortVisual.STATUS, label: 'EthernetPortVisual.STATUS.str' },
      { value: EthernetPortVisual.NETWORK, label: 'EthernetPortVisual.NETWORK.str' },
      ...(withLinkAggregation
        ? [{ value: EthernetPortVisual.LINK_AGG, label: 'EthernetPortVisual.LINK_AGG.str' }]
        : []),
    ];
  }

  /**
   * Does nothing for an unknown id. For a member of the stack shown here, it changes the selected
   * device instead of opening a second copy of the page. Otherwise the id travels in the
   * navigation state, outside the URL.
   */
  protected gotoDeviceDetails(deviceId: string): void {
    const device = this.inventoryService.findDeviceById(deviceId);
    if (device?.deviceStackId && device.deviceStackId === this.deviceEntity()?.id) {
      // The page of the stack is open already.
      this.inventoryService.setSelectedDevice(device);
    } else if (device) {
      const path = this.inventoryNavigationService.getDeviceEntityDetailsPathFromDevice(device);
      void this.navController.navigateForward(path, { state: { showPortsForDeviceId: deviceId } });
    }
  }

  protected gotoNetworkList(): void {
    void this.navController.navigateForward(`${this.sitePath}/network/network-list`);
  }

  protected showAlertDetails({ id }: Alert): void {
    // Encoding keeps a slash or question mark in an id from changing the path.
    void this.navController.navigateForward(`${this.sitePath}/alert-details/${encodeURIComponent(id)}`);
  }

  protected gotoSubPage(page: string): void {
    // `page` is relative to this page: `lan-parameters` opens the path of the device followed by
    // `/lan-parameters`.
    void this.navController.navigateForward(`${this.path}/${page}`);
  }
}

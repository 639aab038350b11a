/*
 * Shows one device and saves changes to its name and light mode. The record comes from the
 * inventory through `device`, and an effect copies new records into the fields that the user
 * hasn't edited. In the other direction, the base class calls `deviceUpdate`, which puts the edits
 * into a clone and writes that. The titles, radios and choices of the page are computed from the
 * same record and the rights of the user.
 */
import { Component, computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { EMPTY, type Observable } from 'rxjs';
import { type Device } from '@common/devices/device';
import { DeviceLedMode } from '@common/devices/device-led-mode';
import { DeviceType } from '@common/devices/device-type';
import { type RadioData } from '@common/devices/radio-data';
import { RadioManagementDataSource } from '@common/devices/radio-management-data-source';
import { CustomValidators } from '@common/validation/custom-validators';
import { AlertStatusComponent } from '@mobile/components/alert-status-component';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { type TextLink } from '@mobile/components/text-with-links-component';
import { whileShown } from '@mobile/components/while-shown';
import { AppUpdateService } from '@mobile/shell/app-update-service';
import { DeviceDescriptionComponent } from '../widgets/device-description-component';
import { DeviceLanSummaryComponent } from '../widgets/device-lan-summary-component';
import { DevicePoeSummaryComponent } from '../widgets/device-poe-summary-component';
import { DeviceUplinkComponent } from '../widgets/device-uplink-component';
import { EthernetPortSelectionContentComponent } from '../widgets/ethernet-port-selection-content-component';
import { PortMirroringActivatedComponent } from '../widgets/port-mirroring-activated-component';
import { DeviceDetailsBase } from './device-details-base';
import { DeviceRadioComponent } from './device-radio-component';

const toLightItem = (mode: DeviceLedMode, descriptiveLabel?: string): RadioItem<string> => {
  // The assertion requires a mode that has an id, so don't pass one without.
  const id = mode.getId()!;
  return { id, value: id, label: mode.getLabel(), descriptiveLabel };
};

/** The page about one device: an access point, a switch or a gateway. */
@Component({
  selector: 'app-device-details',
  imports: [
    AlertStatusComponent,
    DeviceDescriptionComponent,
    DeviceLanSummaryComponent,
    DevicePoeSummaryComponent,
    DeviceRadioComponent,
    DeviceUplinkComponent,
    EthernetPortSelectionContentComponent,
    PortMirroringActivatedComponent,
    SharedModule,
  ],
  templateUrl: './device-details-page.html',
  styleUrl: './device-details-page.scss',
})
export class DeviceDetailsPage extends DeviceDetailsBase {
  private readonly appUpdateService = inject(AppUpdateService);

  /**
   * Read once, so this page stays with the same device for as long as it exists.
   */
  private readonly deviceId: string = inject(ActivatedRoute).snapshot.params.id;
  protected readonly path = this.inventoryNavigationService.getDeviceDetailsPath(this.deviceId);

  /**
   * The current device of the inventory can change to another one while this page is still alive.
   * Only a record with the page's own id is accepted, otherwise the previous one stays. If the
   * current device goes from `a` to `b`, the page of `a` keeps its last record of `a`. It is
   * undefined until a first match.
   */
  protected readonly device = linkedSignal<Device | undefined, Device | undefined>({
    source: () => this.inventoryService.getCurrentDevice(),
    computation: (device, previous) => (device?.id === this.deviceId ? device : previous?.value),
  });
  protected readonly deviceEntity = this.device;

  /**
   * The name must be present, within the maximum size and not taken by another device. The
   * function that compares ids picks out this device's own entry in the list, so that its present
   * name isn't reported as a duplicate.
   */
  protected readonly name = new FormControl('', {
    nonNullable: true,
    validators: [
      Validators.required,
      CustomValidators.maxSize(this.DEVICE_NAME_MAX_LENGTH),
      CustomValidators.getCheckForDuplicateValueValidator(
        () => this.inventoryService.getDeviceContainer().getDeviceList(),
        ({ id }) => id === this.deviceId,
        (device) => device.name,
      ),
    ],
  });
  protected readonly ledMode = new FormControl('', { nonNullable: true });

  protected readonly currentDeviceTitle = computed(() => {
    const device = this.device();
    switch (device?.type) {
      case DeviceType.ACCESS_POINT:
        // An access point that has the gateway role is titled as a router, so the type alone
        // doesn't decide.
        return device.hasGatewayRole() ? 'device-details.title-router' : 'device-details.title-ap';
      case DeviceType.GATEWAY:
        return 'device-details.title-gateway';
      case DeviceType.SWITCH:
        return 'device-details.title-switch';
      default:
        return '';
    }
  });

  protected readonly portVisualSelectOptions = computed(() =>
    this.getPortVisualSelectOptions(!!this.device()?.capabilities.linkAggregation),
  );

  private readonly siteRadioManagement = whileShown(inject(RadioManagementDataSource).getFirstAnswer());
  protected readonly radios = computed((): RadioData[] => {
    const device = this.device();
    // Until the settings of the site have been read, uses the copy that the device has.
    const siteMapping = this.siteRadioManagement()?.radioBandMapping ?? device?.globalRadioBandMapping;
    // The device's own mapping counts only if its flag is set. If the flag is set but the mapping
    // is missing, the one of the site is used.
    const mapping = device?.useDeviceRadioBandMapping ? (device.radioBandMapping ?? siteMapping) : siteMapping;
    // Radios without a band are left out, as are those that can't be configured under this
    // mapping. Without a device the list is empty.
    return device?.radiosData.filter(({ band }) => band && device.canConfigureRadio(band, mapping)) ?? [];
  });
  protected readonly canConfigureAdvancedRadioSettings = computed(
    () => this.isAdministrator() && this.capabilitiesService.isAdvancedRadioControlSupported,
  );
  /** Users who can't change the networks see only those that are active on the device. */
  protected readonly showRadioAssignment = computed(
    () => !!this.device()?.wirelessNetworks.some(({ isBoundToAP }) => isBoundToAP || this.isAdministrator()),
  );

  /** Only operators can see that the lights are off: it can't be chosen here. */
  protected readonly lightItems = computed(() => [
    toLightItem(DeviceLedMode.LED_ON, 'access-point-lights.normal.description'),
    toLightItem(DeviceLedMode.LED_QUIET, 'access-point-lights.quiet.description'),
    ...(this.isAdministrator() ? [] : [toLightItem(DeviceLedMode.LED_OFF)]),
  ]);

  /**
   * Fetched once when the page is created, so an alert that arises later doesn't appear in this
   * field.
   */
  protected readonly appUpdateAlert = this.appUpdateService.getAppUpdateAlert();
  /**
   * The id must match the placeholder `{{linkAlerts}}` in the text that shows this link.
   */
  protected readonly viewDetailsLinks: TextLink[] = [
    {
      id: 'linkAlerts',
      text: this.translateService.instant('alert-status.link-alerts'),
      onclick: () => this.appUpdateAlert && this.showAlertDetails(this.appUpdateAlert),
    },
  ];

  constructor() {
    super();
    // The controls are fields of this class and don't exist while the base constructor runs, so
    // they can't be added there. `getErrorStr` finds them by these names.
    this.formGroup.addControl('name', this.name);
    this.formGroup.addControl('ledMode', this.ledMode);
    effect(() => {
      // Reading the signal makes the effect run for each new record. `untracked` keeps signals
      // read inside `showStored` from becoming further triggers.
      this.device();
      untracked(() => this.showStored());
    });
  }

  /**
   * A choice is complete as soon as it is made, so it is saved without waiting for the user to
   * leave a field.
   */
  protected onChangeLightMode(): void {
    this.subscribeDeviceUpdate();
  }

  protected deviceUpdate(): Observable<unknown> {
    // Edits go into a clone, so the record in the signal keeps the saved name. After a failed
    // write, `showStored` needs it to restore the field.
    const device = this.device()?.clone();
    const isNameChanged = this.isChanged(this.name, device?.name);
    const isLedModeChanged = this.isChanged(this.ledMode, device?.ledMode?.getId());
    // An invalid name also holds back a changed light mode, since both go into one write. The
    // empty stream completes at once and lets the queue of the base class go on.
    if (!device || this.name.invalid || !(isNameChanged || isLedModeChanged)) {
      return EMPTY;
    }
    if (isNameChanged) {
      device.name = this.name.value;
    }
    if (isLedModeChanged) {
      // An id that gives no mode leaves the present one in place.
      device.ledMode = DeviceLedMode.fromId(this.ledMode.value) ?? device.ledMode;
    }
    // Both controls are passed even if only one was changed, because the write contains the whole
    // device. `settle` releases those whose value is still the one that was sent.
    return this.settle(this.inventoryService.updateDevice(device, { inBackground: true }), this.name, this.ledMode);
  }

  /**
   * Runs after new records and after failed writes. `follow` protects edits that aren't saved yet,
   * so calling it again does no harm.
   */
  protected showStored(): void {
    const device = this.device();
    if (device) {
      this.follow(this.name, device.name);
      this.follow(this.ledMode, device.ledMode?.getId() ?? '');
    }
  }
}

/*
 * Adds, edits or deletes one link aggregation of a switch or stack. Form changes are copied into a
 * working trunk port, and comparing it with an earlier clone tells whether there is something to
 * save. Editing starts once the wired networks are read, since the network mapping depends on
 * them. Saving reads the inventory again, stops if others have interfered, and then writes the
 * stack, if there is one, before the device. Both saving and deleting run through the inherited
 * carryOut.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { finalize, type Observable, of, switchMap, tap } from 'rxjs';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { type WiredNetwork } from '@common/networks/wired-network';
import { EthernetPortVisual } from '@common/ports/faceplate/ethernet-port-visual';
import { type PortNetworkMappingValue } from '@common/ports/port';
import { TrunkType } from '@common/ports/trunk-type';
import { ConnectivityIssueService, ConnectivityIssueType } from '@common/session/connectivity-issue-service';
import { CustomValidators } from '@common/validation/custom-validators';
import { NetworkValidators } from '@common/validation/network-validators';
import { isNil } from '@common/vocabulary/is-truthy';
import { radioItemsOf } from '@mobile/components/forms/radio-group-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { PortManagementService } from '@mobile/site-services/port-management-service';
import { PortEditorBase } from '../port-editor-base';
import { PortConnectionComponent } from '../widgets/port-connection-component';
import { PortNetworkMappingComponent } from '../widgets/port-network-mapping-component';

enum LinkAggregationAction {
  DELETE,
}

/** How long the switches take to form or change a link aggregation, and to dissolve one. */
const SETTLING_MS = 2000;
const DISSOLVING_MS = 5000;

/** Edits a link aggregation: several ports that work as one. Its ports and mode can be chosen only when it is added. */
@Component({
  selector: 'app-link-aggregation-details',
  imports: [PortConnectionComponent, PortNetworkMappingComponent, SharedModule],
  templateUrl: './link-aggregation-details-page.html',
})
export class LinkAggregationDetailsPage extends PortEditorBase {
  private readonly connectivityIssueService = inject(ConnectivityIssueService);
  private readonly deviceStackDataSource = inject(DeviceStackDataSource);
  private readonly inventoryDataSource = inject(InventoryDataSource);
  private readonly translateService = inject(TranslateService);

  protected readonly EthernetPortVisual = EthernetPortVisual;
  protected readonly textKey = 'link-aggregation-details';

  /** The copy that is edited in place. */
  protected readonly trunkPort = signal(inject(PortManagementService).getTrunkPort()!, { equal: () => false });
  protected readonly trunkNb = this.trunkPort().trunkNumber;
  /**
   * Replaced in startEditing, once the form holds the adjusted network mapping.
   */
  private originalTrunkPort = this.trunkPort().clone();
  /** The stack at the time when the page was opened. */
  private readonly originalDeviceStack = this.deviceStack();
  /** Whether the link aggregation is being added. The switches of a stack share the numbers of link aggregations. */
  protected readonly isAdd = !(this.originalDeviceStack ?? this.device()).isTrunkPortUsed(this.trunkNb);

  /**
   * The members are the ports that carry this number: if ports 1 to 4 have the trunk numbers 2, 2,
   * none and 5, link aggregation 2 starts with [1, 2], because flatMap drops the empty arrays. The
   * network mapping stays empty until startEditing fills it.
   */
  protected readonly portForm = new FormGroup({
    active: new FormControl(this.trunkPort().isActive, { nonNullable: true }),
    name: new FormControl(this.trunkPort().getName(), {
      nonNullable: true,
      validators: CustomValidators.getVirtualPortNameValidation(),
    }),
    portMembers: new FormControl(
      this.device().ethernetPorts.flatMap(({ portNumber, trunkNumber }) =>
        trunkNumber === this.trunkNb ? portNumber : [],
      ),
      { nonNullable: true, validators: Validators.required },
    ),
    trunkType: new FormControl(this.trunkPort().trunkType.getId(), { nonNullable: true }),
    portNetworkMapping: new FormControl<PortNetworkMappingValue>(
      { taggedNetworkIdList: [] },
      {
        nonNullable: true,
        validators: NetworkValidators.portNetworkMappingValidator(() => this.wiredNetworkList() ?? []),
      },
    ),
  });
  protected readonly formEvents = toSignal(this.portForm.events);

  protected readonly changeDetected = computed(() => {
    // Read only to run this again after each event of the form, as getRawValue isn't a signal.
    this.formEvents();
    const isChanged = !this.trunkPort().isEqual(this.originalTrunkPort);
    // A new link aggregation counts as changed as soon as it has a port, even if its settings are
    // untouched.
    return this.isAdministrator && (isChanged || (this.isAdd && this.portForm.getRawValue().portMembers.length > 0));
  });

  protected readonly trunkTypeRadioOptions = radioItemsOf(TrunkType.members, 'trunk-type-');

  constructor() {
    super();
    // Subscribed before the networks are read, so that the mapping set in startEditing reaches the
    // trunk port even if they arrive at once.
    this.portForm.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.updateTrunkPort());
    // finalize ends the loading state after a failed read too; startEditing is not run in that
    // case.
    this.readWiredNetworks()
      .pipe(
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(),
      )
      .subscribe({ next: (networks) => this.startEditing(networks), error: () => {} });
  }

  protected hasNoMembers(): boolean {
    this.formEvents();
    return this.portForm.getRawValue().portMembers.length === 0;
  }

  protected async applyChanges(): Promise<void> {
    await this.carryOut(this.save(), 'Update link aggregation failed', SETTLING_MS);
  }

  protected async onMoreActions(event: Event): Promise<void> {
    const label = this.translateService.instant('link-aggregation-details.delete') as string;
    if (await this.popupService.choose(event, [{ id: LinkAggregationAction.DELETE, label }])) {
      await this.onDeleteLinkAggregation();
    }
  }

  private async onDeleteLinkAggregation(): Promise<void> {
    await this.popupService.ask({
      message: 'link-aggregation-details.delete-confirm-message',
      buttonItems: [
        { text: 'popup-confirm.button-cancel' },
        { text: 'popup-confirm.button-delete', handler: () => void this.deleteLinkAggregation() },
      ],
    });
  }

  private async deleteLinkAggregation(): Promise<void> {
    const stack = this.deviceStack();
    const reset = stack
      ? this.deviceStackDataSource.resetTrunkPort(stack.id, this.trunkNb)
      : this.inventoryDataSource.resetTrunkPort(this.device().id, this.trunkNb);
    // The condition looks at the latest records each time it is called, and holds once the number
    // is no longer in use.
    await this.carryOut(reset, 'Delete link aggregation failed', DISSOLVING_MS, () => !this.isUsed());
  }

  /**
   * The order matters: the check needs the records just read, and an error thrown inside tap fails
   * the stream, so switchMap isn't reached and nothing is written.
   */
  private save(): Observable<unknown> {
    return this.inventoryService.readOnce().pipe(
      tap(() => this.refuseWhatOthersPrevent()),
      switchMap(() => this.onceNetworksAreThere(this.trunkPort(), this.writeAll())),
    );
  }

  /**
   * Stops with an error message if others have changed the ports meanwhile: a link aggregation that was deleted must
   * not be created again, and a new one must not take ports that others use.
   */
  private refuseWhatOthersPrevent(): void {
    const device = this.inventoryService.findDeviceById(this.device().id);
    const isUsed = this.isUsed();
    const { portMembers } = this.portForm.getRawValue();
    // The number must still be in use when editing, but must be free when adding.
    if (!this.isAdd && !isUsed) {
      this.connectivityIssueService.connectivityIssueDetected(ConnectivityIssueType.UPDATE_FAILED);
      throw new Error(`Link aggregation ${this.trunkNb} is gone`);
    }
    // isNil is used because a trunk number of 0 would also mean that the port is taken.
    if (this.isAdd && (isUsed || portMembers.some((port) => !isNil(device?.findEthernetPort(port)?.trunkNumber)))) {
      this.tell('link-aggregation-details.used-by-others');
      throw new Error(`Others use link aggregation ${this.trunkNb} or its ports`);
    }
  }

  /** Whether the link aggregation exists, according to the latest records. */
  private isUsed(): boolean {
    const device = this.inventoryService.findDeviceById(this.device().id);
    // In a stack another switch may hold the number, so the device is asked only if there is no
    // stack. A device that is no longer found counts as not using it.
    return !!(this.deviceStack() ?? device)?.isTrunkPortUsed(this.trunkNb);
  }

  /** The settings are written to the stack, if there is one, and the ports to their switch. */
  private writeAll(): Observable<unknown> {
    const { portMembers } = this.portForm.getRawValue();
    const device = this.device().clone();
    device.setTrunkPort(this.trunkPort());
    // Numbers are added but never removed, since the members of an existing link aggregation can't
    // be changed here. With number 2 and members [5, 6], ports 5 and 6 get trunk number 2 and the
    // others keep theirs.
    for (const port of device.ethernetPorts) {
      if (portMembers.includes(port.portNumber)) {
        port.trunkNumber = this.trunkNb;
      }
    }
    const stack = this.originalDeviceStack?.clone();
    stack?.setTrunkPort(this.trunkPort());
    // Without a stack, of(undefined) still emits once, which switchMap needs to go on to the
    // device.
    const saveStack: Observable<unknown> = stack ? this.inventoryService.updateDeviceStack(stack) : of(undefined);
    // The device is written only after the stack has succeeded. If the device then fails, the
    // stack already has the new settings, so the user is told that only those were saved; tap lets
    // the error pass on to the caller.
    return saveStack.pipe(
      switchMap(() =>
        this.inventoryService
          .updateDevice(device)
          .pipe(tap({ error: () => stack && this.tell('link-aggregation-details.only-settings-saved') })),
      ),
    );
  }

  private startEditing(networks: WiredNetwork[]): void {
    // Set before the mapping, because the validator of that control reads this list.
    this.wiredNetworkList.set(networks);
    const { portMembers, portNetworkMapping } = this.portForm.controls;
    // setValue emits synchronously, so updateTrunkPort has already copied the adjusted mapping
    // when the clone below is taken.
    portNetworkMapping.setValue(this.trunkPort().getAdjustedPortNetworkMapping(networks));
    // The form may adjust some values by itself. They don't count as changes.
    this.originalTrunkPort = this.trunkPort().clone();
    // originalTrunkPort is a plain field that signals don't track. Setting the same object again
    // notifies changeDetected, because the signal's equal function always returns false.
    this.trunkPort.set(this.trunkPort());
    if (!this.isAdd) {
      // A disabled control is missing from the form's value, which is why the members are read
      // with getRawValue.
      portMembers.disable();
    }
    // The device at the other end defines the networks of the connection.
    if (this.trunkPort().isDirectlyConnectedToDevice) {
      portNetworkMapping.disable();
    }
  }

  /**
   * Changes the working copy in place. The members are left out because they belong to the ports
   * of the device, where writeAll enters them.
   */
  private updateTrunkPort(): void {
    const trunkPort = this.trunkPort();
    const { active, name, trunkType, portNetworkMapping } = this.portForm.getRawValue();
    trunkPort.setName(name);
    trunkPort.isActive = active;
    // An id that TrunkType doesn't know leaves the mode as it was.
    trunkPort.trunkType = TrunkType.fromId(trunkType) ?? trunkPort.trunkType;
    trunkPort.setPortNetworkMapping(portNetworkMapping);
    this.trunkPort.set(trunkPort);
  }
}

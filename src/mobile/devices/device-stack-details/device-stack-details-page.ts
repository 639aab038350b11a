/*
 * Shows a stack with its members and lets the names of all of them be edited in one form. An
 * effect watches the stack signal and calls showStored, which adds missing name controls and
 * passes the stored names to them. In the other direction, deviceUpdate compares the controls with
 * the stored names and writes those that are valid and changed. The form group and the helpers
 * that follow, compare and settle a control come from the base class, so they exist before the
 * fields here are initialized.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { concat, type Observable } from 'rxjs';
import { type DeviceStackMember } from '@common/devices/device-stack';
import { type Alert } from '@common/monitoring/alert';
import { CustomValidators } from '@common/validation/custom-validators';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { AlertStatusComponent } from '@mobile/components/alert-status-component';
import { SharedModule } from '@mobile/components/shared-module';
import { openDeviceStack } from '@mobile/site-services/open-device-stack';
import { DeviceDetailsBase } from '../device-details/device-details-base';
import { DeviceDescriptionComponent } from '../widgets/device-description-component';
import { DeviceLanSummaryComponent } from '../widgets/device-lan-summary-component';
import { DevicePoeSummaryComponent } from '../widgets/device-poe-summary-component';
import { DeviceUplinkComponent } from '../widgets/device-uplink-component';
import { EthernetPortSelectionContentComponent } from '../widgets/ethernet-port-selection-content-component';
import { PortMirroringActivatedComponent } from '../widgets/port-mirroring-activated-component';
import { ExpansionPanelComponent } from './expansion-panel-component';

/** The page about a stack of switches and its members. It shows the ports of one member at a time. */
@Component({
  selector: 'app-device-stack-details',
  imports: [
    AlertStatusComponent,
    DeviceDescriptionComponent,
    DeviceLanSummaryComponent,
    DevicePoeSummaryComponent,
    DeviceUplinkComponent,
    EthernetPortSelectionContentComponent,
    ExpansionPanelComponent,
    PortMirroringActivatedComponent,
    SharedModule,
  ],
  templateUrl: './device-stack-details-page.html',
  styleUrl: './device-stack-details-page.scss',
})
export class DeviceStackDetailsPage extends DeviceDetailsBase {
  private readonly replacePipe = inject(ReplacePipe);

  /**
   * Read once from the snapshot, so an instance of the page stays with the stack it was opened
   * for.
   */
  private readonly deviceStackId: string = inject(ActivatedRoute).snapshot.params.id;
  protected readonly path = this.inventoryNavigationService.getDeviceStackDetailsPath(this.deviceStackId);

  protected readonly deviceStack = openDeviceStack();
  protected readonly deviceEntity = this.deviceStack;

  /** The member whose ports are shown. The pages that the menu opens begin with it. */
  protected readonly selectedDeviceId = computed(() => this.inventoryService.getCurrentDevice()?.id);
  protected readonly portVisualSelectOptions = this.getPortVisualSelectOptions(true);

  /**
   * Declared after deviceStackId, which it needs to leave the stack itself out of the check for
   * duplicates.
   */
  private readonly name = this.createNameControl(
    () => this.inventoryService.getDeviceStackContainer().deviceStackList,
    this.deviceStackId,
  );

  constructor() {
    super();
    // The key "name" can't clash with those of the members, which begin with "member-name-".
    this.formGroup.addControl('name', this.name);
    effect(() => {
      // Read just to make the effect depend on the stack. The untracked call keeps signals read in
      // showStored from becoming further triggers.
      this.deviceStack();
      untracked(() => this.showStored());
    });
  }

  protected getMemberFormControlName({ deviceId }: DeviceStackMember): string {
    return `member-name-${deviceId}`;
  }

  protected getFormattedMemberName({ deviceId, device }: DeviceStackMember): string {
    // Falls back to the device's own name if the formatter returns no role name for the member.
    return this.inventoryFormatterService.getMemberRoleName(deviceId) || device.name;
  }

  protected portSectionToggled(deviceId: string): void {
    // Changes the current device in the inventory service, from which selectedDeviceId is
    // computed. The choice is therefore shared with other pages and not kept here.
    this.inventoryService.selectDeviceById(deviceId);
  }

  /** If the stack has several equally severe alerts, opens the list of alerts. */
  protected showStackAlerts(alert: Alert): void {
    const stack = this.deviceStack();
    // A single most severe alert is shown directly, and so is the alert if the stack isn't loaded.
    if (!stack?.hasMultipleMostSevereAlert()) {
      return this.showAlertDetails(alert);
    }
    const filterEntity = this.replacePipe.transform(
      this.translateService.instant('portal-view.text-filter-for') as string,
      { entityName: stack.name },
    );
    // The stack's id and the text that describes the filter travel in the navigation state, so
    // they don't appear in the address.
    void this.navController.navigateForward(`${this.sitePath}/alerts-list`, {
      state: { alertFilter: { stackId: stack.id, filterEntity } },
    });
  }

  /** Saves each name separately, so that an invalid name doesn't keep the others from being saved. */
  protected deviceUpdate(): Observable<unknown> {
    const stack = this.deviceStack();
    const writes: Observable<unknown>[] = [];
    if (this.name.valid && this.isChanged(this.name, stack?.name)) {
      // The new name is put on a clone, so the entity in the signal keeps the stored name for
      // comparison.
      const changed = Object.assign(stack!.clone(), { name: this.name.value });
      writes.push(this.settle(this.inventoryService.updateDeviceStack(changed, { inBackground: true }), this.name));
    }
    for (const member of stack?.memberList ?? []) {
      const control = this.formGroup.controls[this.getMemberFormControlName(member)];
      // The control is missing if showStored hasn't run for this member yet. Such a member is
      // skipped.
      if (control?.valid && this.isChanged(control, member.device.name)) {
        const changed = Object.assign(member.device.clone(), { name: control.value });
        writes.push(this.settle(this.inventoryService.updateDevice(changed, { inBackground: true }), control));
      }
    }
    // concat subscribes to a write when the one before has completed, so the names are saved one
    // after another, the stack's first. With no changes, the result completes at once.
    return concat(...writes);
  }

  protected showStored(): void {
    const stack = this.deviceStack();
    if (!stack) {
      return;
    }
    this.follow(this.name, stack.name);
    for (const member of stack.memberList) {
      const controlName = this.getMemberFormControlName(member);
      // The effect runs again with each new stack value, so a control is created the first time
      // its member appears and is then reused, together with what the user has typed.
      if (!this.formGroup.contains(controlName)) {
        const devices = () => this.inventoryService.getDeviceContainer().getDeviceList();
        this.formGroup.addControl(controlName, this.createNameControl(devices, member.deviceId));
      }
      this.follow(this.formGroup.controls[controlName], member.device.name);
    }
  }

  /**
   * Starts empty and therefore invalid because of Validators.required, so deviceUpdate can't write
   * a name before showStored has filled the control. The entity with ownId is left out of the
   * comparison, since a name would otherwise be a duplicate of itself.
   */
  private createNameControl(getOthers: () => { id: string; name: string }[], ownId: string): FormControl<string> {
    return new FormControl('', {
      nonNullable: true,
      validators: [
        Validators.required,
        CustomValidators.maxSize(this.DEVICE_NAME_MAX_LENGTH),
        CustomValidators.getCheckForDuplicateValueValidator(
          getOthers,
          ({ id }) => id === ownId,
          ({ name }) => name,
        ),
      ],
      // Compares the fields of the form with each other, which the stored names can't cover: if
      // two members are both renamed to "Hall", neither stored name is "Hall" yet. The arrow
      // function reads the controls at validation time, so it includes those added later. Angular
      // runs it after the synchronous validators have passed.
      asyncValidators: (control) =>
        CustomValidators.getDuplicateValueFromListValidationAsync(
          Object.values(this.formGroup.controls),
          CustomValidators.Errors.DUPLICATE.id,
        )(control),
    });
  }
}

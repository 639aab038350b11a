import { booleanAttribute, Directive, inject, input, linkedSignal, signal } from '@angular/core';
import { type Device } from '@common/devices/device';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { ValueAccessorBase } from '@mobile/components/forms/value-accessor-base';

/** Base of the views that change a setting of many ports: the faceplates of a switch, or of all members of a stack. */
@Directive()
export abstract class PortAssignmentView<DeviceMapping> extends ValueAccessorBase<DeviceMapping[]> {
  readonly devices = input<Device[]>([]);
  readonly readonly = input(false, { transform: booleanAttribute });

  protected readonly isReadonly = linkedSignal(() => this.readonly());
  /** Counts the changes, since the records are changed in place. */
  protected readonly changeTrigger = signal(0);

  private readonly inventoryFormatterService = inject(InventoryFormatterService);

  setDisabledState(isDisabled: boolean): void {
    this.isReadonly.set(isDisabled);
  }

  /** "Conductor, Cellar"; empty for a switch on its own. */
  protected getMemberName({ deviceStackId, id }: Device): string {
    return deviceStackId ? this.inventoryFormatterService.getMemberRoleName(id) : '';
  }

  /** Tells the form with a new list of the same records. */
  protected onPortMappingChange(): void {
    this.changeTrigger.update((changes) => changes + 1);
    if (this.value) {
      this.value = [...this.value];
    }
  }
}

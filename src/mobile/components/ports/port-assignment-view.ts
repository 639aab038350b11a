import { booleanAttribute, Directive, inject, input, linkedSignal, signal } from '@angular/core';
import { type Device } from '@common/devices/device';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { ValueAccessorBase } from '@mobile/components/forms/value-accessor-base';

/**
 * Base of the views that change a setting of many ports. They show the ports of a switch, or of all members of a stack.
 */
@Directive()
export abstract class PortAssignmentView<DeviceMapping> extends ValueAccessorBase<DeviceMapping[]> {
  readonly devices = input<Device[]>([]);
  readonly readonly = input(false, { transform: booleanAttribute });

  protected readonly isReadonly = linkedSignal(() => this.readonly());
  /** Counts the changes, so that views notice changes of records in place. */
  protected readonly changeTrigger = signal(0);

  private readonly inventoryFormatterService = inject(InventoryFormatterService);

  setDisabledState(isDisabled: boolean): void {
    this.isReadonly.set(isDisabled);
  }

  /**
   * The role and name of a stack member, such as "Conductor, Cellar". Empty for a switch that isn't part of a stack.
   */
  protected getMemberName({ deviceStackId, id }: Device): string {
    return deviceStackId ? this.inventoryFormatterService.getMemberRoleName(id) : '';
  }

  /** Reports the change with a new array of the same records, since forms ignore a value that is identical. */
  protected onPortMappingChange(): void {
    this.changeTrigger.update((changes) => changes + 1);
    if (this.value) {
      this.value = [...this.value];
    }
  }
}

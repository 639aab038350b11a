/*
 * Lets the user pick the networks of a port and passes the choice on to an Angular form. The base
 * class holds the selection state and supplies the rest of the form contract, while this class
 * adds the inputs for the template and the link to the form. A change goes from the base class
 * through `assignValueChange` to the function that the form has registered.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import { type ControlValueAccessor } from '@angular/forms';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type PortNetworkMappingValue } from '@common/ports/port';
import { PortNetworkMappingBase } from '@common/ports/port-network-mapping-base';
import { CheckboxAlign } from '@mobile/components/forms/checkbox-block-component';
import { provideValueAccessor } from '@mobile/components/forms/value-accessor-base';
import { SharedModule } from '@mobile/components/shared-module';

/** A form control that chooses the networks of a port or link aggregation. */
@Component({
  selector: 'app-port-network-mapping',
  imports: [SharedModule],
  providers: [provideValueAccessor(() => PortNetworkMappingComponent)],
  host: { class: 'rows' },
  templateUrl: './port-network-mapping-component.html',
  styles: `
    :host {
      display: block;
    }
  `,
})
export class PortNetworkMappingComponent extends PortNetworkMappingBase implements ControlValueAccessor {
  readonly wiredNetworkList = input.required<readonly WiredNetwork[]>();
  readonly isUplinkPort = input(false, { transform: booleanAttribute });
  readonly isGatewayDevice = input(false, { transform: booleanAttribute });
  readonly isVoiceSupported = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  /** Translation keys for an error and for a hint. */
  readonly errorMsg = input('');
  readonly warning = input('');

  protected readonly CheckboxAlign = CheckboxAlign;
  /**
   * Also true for an empty list, since `some` finds nothing there.
   */
  protected readonly hasNoTaggedNetwork = computed(
    () => !this.taggedNetworkList().some(({ isSelected }) => isSelected),
  );
  /**
   * Undefined until the form calls `registerOnChange`. Changes before that are dropped without an
   * error.
   */
  private report?: (value: PortNetworkMappingValue) => void;

  registerOnChange(report: (value: PortNetworkMappingValue) => void): void {
    this.report = report;
  }

  /**
   * Required by the interface. The form's callback isn't kept, so this control never reports
   * itself as touched.
   */
  registerOnTouched(): void {}

  protected assignValueChange(value: PortNetworkMappingValue): void {
    this.report?.(value);
  }
}

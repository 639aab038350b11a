/*
 * Shows one panel for each device and lets the user set how its ports belong to a network, one by
 * one or all at once. The port records come from the form value or else from the network, and
 * `portMappingsByDeviceId` hands the same records to the panels and to the buttons. Both change
 * them in place, so each change must end in `onPortMappingChange`, which makes the views look
 * again and gives a form a new array.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type DevicePortMappings } from '@common/ports/device-port-mappings';
import { EthernetPortTagging } from '@common/ports/ethernet-port-tagging';
import { EthernetPortVisual } from '@common/ports/faceplate/ethernet-port-visual';
import { provideValueAccessor } from '@mobile/components/forms/value-accessor-base';
import { EthernetPortsPanelComponent } from './ethernet-ports-panel-component';
import { PortAssignmentView } from './port-assignment-view';

const TEXTS = 'network-assignment.menu-selector';

/**
 * Chooses the ports that belong to a wired network. Without a form control, it changes the `devicePortMappings` of the
 * network directly.
 */
@Component({
  selector: 'lib-network-assignment-port-view',
  imports: [EthernetPortsPanelComponent, TranslatePipe],
  providers: [provideValueAccessor(() => NetworkAssignmentPortViewComponent)],
  template: `
    @if (!isReadonly()) {
      <div class="port-menu-selector">
        @for (button of buttonTexts(); track button.label) {
          <button type="button" class="link-text" [disabled]="button.disabled" (click)="onToggleAllClick(button.value)">
            {{ button.label | translate }}
          </button>
        }
      </div>
    }
    @for (device of devices(); track device.id) {
      @if (getMemberName(device); as name) {
        <p class="stack-member-name" translate="no">{{ name }}</p>
      }
      <lib-ethernet-ports-panel
        [portVisual]="NETWORK_ASSIGNMENT"
        [device]="device"
        [wiredNetwork]="wiredNetwork()"
        [networkAssignmentPortMapping]="portMappingsByDeviceId().get(device.id)"
        [changeTrigger]="changeTrigger()"
        [readonly]="isReadonly()"
        (networkAssignmentPortMappingChange)="onPortMappingChange()"
      />
    }
  `,
  styleUrl: './port-assignment-view.scss',
})
export class NetworkAssignmentPortViewComponent extends PortAssignmentView<DevicePortMappings> {
  readonly wiredNetwork = input<WiredNetwork>();

  protected readonly NETWORK_ASSIGNMENT = EthernetPortVisual.NETWORK_ASSIGNMENT;
  protected readonly portMappingsByDeviceId = computed(() => {
    // An empty form value still counts as a value. The network is asked only when the form value
    // is null or undefined.
    const mappings = this.value ?? this.wiredNetwork()?.devicePortMappings ?? [];
    return new Map(mappings.map((mapping) => [mapping.deviceId, mapping.getPortMappings()]));
  });
  protected readonly buttonTexts = computed(() => {
    // The records change in place, which no signal notices. Without this read, the clear button
    // could keep an outdated disabled state.
    this.changeTrigger();
    const isGatewayManaged =
      this.wiredNetwork()?.isManagement && this.devices().some((device) => device.hasGatewayRole());
    // With ABSENT, UNTAGGED and FORBIDDEN ports, the forbidden one is left out and the untagged
    // one keeps the button enabled. With no free ports at all, `every` is true and the button is
    // disabled.
    const isClear = this.getFreeMappings().every(({ mapping }) => mapping === EthernetPortTagging.ABSENT);
    return [
      { value: EthernetPortTagging.ABSENT, label: `${TEXTS}.clear`, disabled: isClear },
      ...(isGatewayManaged ? [] : [{ value: EthernetPortTagging.TAGGED, label: `${TEXTS}.all-tagged` }]),
      { value: EthernetPortTagging.UNTAGGED, label: `${TEXTS}.all-untagged` },
    ];
  });

  protected onToggleAllClick(tagging: EthernetPortTagging): void {
    this.getFreeMappings().forEach((record) => (record.mapping = tagging));
    this.onPortMappingChange();
  }

  private getFreeMappings() {
    // Covers only the devices on show. A device without mappings adds nothing, and forbidden ports
    // are never overwritten by the buttons.
    return this.devices()
      .flatMap((device) => this.portMappingsByDeviceId().get(device.id) ?? [])
      .filter(({ mapping }) => mapping !== EthernetPortTagging.FORBIDDEN);
  }
}

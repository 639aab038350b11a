/*
 * Pairs a panel of ports with a summary of the port chosen in it. The panel writes its choice into
 * `selectedPort`, and the summary reads it from there. When another device record comes in,
 * `ngOnChanges` finds the port with the same number in it, then the trunk which that port now
 * names. Trunks from the panel and from this lookup both pass through `onSelectedTrunkChange`,
 * which tells the parent only about a different one.
 */
import { Component, input, model, type OnChanges, output, type SimpleChanges } from '@angular/core';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { EthernetPortVisual } from '@common/ports/faceplate/ethernet-port-visual';
import { type TrunkPort } from '@common/ports/trunk-port';
import { EthernetPortSummaryComponent, type SummaryTemplates } from './ethernet-port-summary-component';
import { EthernetPortsPanelComponent } from './ethernet-ports-panel-component';

/** The ports of a device and a description of the selected one. The selection stays when the device is read again. */
@Component({
  selector: 'lib-ethernet-ports-view',
  imports: [EthernetPortsPanelComponent, EthernetPortSummaryComponent],
  template: `
    <lib-ethernet-ports-panel
      [portVisual]="portVisual()"
      [device]="device()"
      [deviceStack]="deviceStack()"
      [wiredNetwork]="wiredNetwork()"
      [changeTrigger]="changeTrigger()"
      [initialPortNumber]="selectedPort()?.portNumber"
      (selectedPortChange)="selectedPort.set($event)"
      (selectedTrunkChange)="onSelectedTrunkChange($event)"
    />
    <lib-ethernet-port-summary
      [portVisual]="portVisual()"
      [device]="device()"
      [deviceStack]="deviceStack()"
      [port]="selectedPort()"
      [wiredNetwork]="wiredNetwork()"
      [changeTrigger]="changeTrigger()"
      [sfpHelpAutoconfiguredLinkTemplates]="sfpHelpAutoconfiguredLinkTemplates()"
    />
  `,
  styles: ':host { display: block; }',
})
export class EthernetPortsViewComponent implements OnChanges {
  readonly portVisual = input(EthernetPortVisual.STATUS);
  readonly device = input<Device>();
  readonly deviceStack = input<DeviceStack>();
  readonly selectedPort = model<EthernetPort>();
  readonly wiredNetwork = input<WiredNetwork>();
  /** Set to a new value when the records were changed in place, so that the view is updated. */
  readonly changeTrigger = input<number>();
  readonly sfpHelpAutoconfiguredLinkTemplates = input<SummaryTemplates>();
  readonly selectedTrunkChange = output<TrunkPort | undefined>();

  private selectedTrunk?: TrunkPort;

  /** After the device was read again, selects the same port in the new record. */
  ngOnChanges(changes: SimpleChanges<EthernetPortsViewComponent>): void {
    const selectedPort = this.selectedPort();
    // A record changed in place keeps its reference, so it doesn't get here and relies on
    // `changeTrigger` instead.
    if (changes.device && selectedPort) {
      // Only the number carries over from the old record. If the new device is undefined or has no
      // such port, the selection is cleared.
      const port = this.device()?.findEthernetPort(selectedPort.portNumber);
      this.selectedPort.set(port);
      this.onSelectedTrunkChange((this.deviceStack() ?? this.device())?.findTrunkPort(port?.trunkNumber));
    }
  }

  protected onSelectedTrunkChange(trunk: TrunkPort | undefined): void {
    // Compares objects, not trunk numbers: a new record of the same trunk is reported again, while
    // an undefined trunk at the start is not.
    if (trunk !== this.selectedTrunk) {
      this.selectedTrunk = trunk;
      this.selectedTrunkChange.emit(trunk);
    }
  }
}

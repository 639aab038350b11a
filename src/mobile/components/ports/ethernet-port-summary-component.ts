import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, input, linkedSignal, type TemplateRef } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { EthernetPortTagging } from '@common/ports/ethernet-port-tagging';
import { type EthernetPortVisual } from '@common/ports/faceplate/ethernet-port-visual';
import { createPortSummary, type PortSummary, type PortSummaryOptions } from '@common/ports/faceplate/port-summary';

/** Templates that a page adds to the summary of a port. */
export interface SummaryTemplates {
  /** Shown beside a transceiver that isn't supported. */
  sfp?: TemplateRef<unknown>;
  /** Shows the name of the device at the other end. */
  autoConfiguredLink?: TemplateRef<unknown>;
}

/** Describes the selected port, or its link aggregation, below the ports of the device. */
@Component({
  selector: 'lib-ethernet-port-summary',
  imports: [NgTemplateOutlet, TranslatePipe],
  templateUrl: './ethernet-port-summary-component.html',
  styleUrl: './ethernet-port-summary-component.scss',
})
export class EthernetPortSummaryComponent {
  readonly portVisual = input<EthernetPortVisual>();
  readonly showPortNaming = input(true, { transform: booleanAttribute });
  readonly device = input<Device>();
  readonly deviceStack = input<DeviceStack>();
  readonly port = input<EthernetPort>();
  readonly showSplitLineTrunk = input(true, { transform: booleanAttribute });
  readonly wiredNetwork = input<WiredNetwork>();
  /** Set to a new value when the records were changed in place, so that the summary is updated. */
  readonly changeTrigger = input<number>();
  readonly sfpHelpAutoconfiguredLinkTemplates = input<SummaryTemplates>();

  protected readonly TAGGED = EthernetPortTagging.TAGGED;
  /** Keeps the previous summary while no port is selected. */
  protected readonly summary = linkedSignal<Partial<PortSummaryOptions>, PortSummary | undefined>({
    source: () => {
      this.changeTrigger();
      return {
        portVisual: this.portVisual(),
        device: this.device(),
        deviceStack: this.deviceStack(),
        port: this.port(),
        wiredNetwork: this.wiredNetwork(),
      };
    },
    computation: ({ device, port, ...rest }, previous) =>
      device && port ? createPortSummary({ ...rest, device, port }) : previous?.value,
  });
}

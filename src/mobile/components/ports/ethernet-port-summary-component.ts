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

/** What a page adds to the summary of a port. */
export interface SummaryTemplates {
  /** Beside a transceiver that is not supported. */
  sfp?: TemplateRef<unknown>;
  /** The name of the device at the other end. */
  autoConfiguredLink?: TemplateRef<unknown>;
}

/** Describes the chosen port, or its link aggregation, below the faceplate. */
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
  /** A new value after a change in place. */
  readonly changeTrigger = input<number>();
  readonly sfpHelpAutoconfiguredLinkTemplates = input<SummaryTemplates>();

  protected readonly TAGGED = EthernetPortTagging.TAGGED;
  /** Stays while there is no port. */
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

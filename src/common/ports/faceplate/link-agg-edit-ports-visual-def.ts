import { isNil } from '@common/vocabulary/is-truthy';
import { type EthernetPort } from '../ethernet-port';
import { LinkAggBasePortsVisualDef } from './link-agg-ports-visual-def';

/** Lets the user choose the ports of a link aggregation. The choice is the value of a form control. */
export class LinkAggEditPortsVisualDef extends LinkAggBasePortsVisualDef {
  /** The device and the link aggregation for which the user is choosing ports. */
  private edited?: string;

  protected override readonly hasMemberList = true;

  /** Keeps the user's choice when only the record of the device is new. */
  initPortsSelection(): void {
    const edited = `${this.selection.device?.id} ${this.trunkNumber}`;
    if (edited === this.edited) {
      return;
    }
    this.edited = edited;
    if (isNil(this.trunkNumber)) {
      console.error('A trunk number is required when using EthernetPortVisual.LINK_AGG_EDIT');
    }
    this.selectLinkAggPorts();
  }

  override writePortSelection(portNumbers: number[] | null): void {
    if (portNumbers) {
      this.selectedPortNumbers = portNumbers;
      this.selectPortNumbers(portNumbers);
    } else {
      this.selectLinkAggPorts();
    }
    this.syncPortsSelection();
  }

  override isDisabled(port: EthernetPort): boolean {
    return !!this.getDisabledReason(port);
  }

  protected handlePortSelection(port: EthernetPort): void {
    this.errorMessageKey = this.getDisabledReason(port);
    if (this.errorMessageKey) {
      return;
    }
    const selectedCount = this.selectedPortNumbers?.length ?? 0;
    if (!this.isSelected(port) && selectedCount >= port.deviceModel.portsPerTrunkCount) {
      this.errorMessageKey = 'device-details.ethernet-ports.max-port-per-trunk-reached';
    } else {
      this.toggle(port);
    }
  }
  private getDisabledReason(port: EthernetPort): string | undefined {
    const { device } = this.selection;
    if (!isNil(port.trunkNumber) && port.trunkNumber !== this.trunkNumber) {
      return 'device-details.ethernet-ports.member-of-other-aggregation';
    }
    const mirroring = device?.portMirroringConfig;
    if (mirroring?.isEnabled && mirroring.destinationPortNumber === port.portNumber) {
      return 'device-details.ethernet-ports.is-mirroring-destination';
    }
    const firstMember = device?.findEthernetPort(this.selectedPortNumbers?.[0]);
    return firstMember && firstMember.maxSpeed !== port.maxSpeed
      ? 'device-details.ethernet-ports.other-speed'
      : undefined;
  }
}

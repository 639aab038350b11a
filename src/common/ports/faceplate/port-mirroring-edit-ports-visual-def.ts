import { type EthernetPort } from '../ethernet-port';
import { PortMirroringConfig } from '../port-mirroring-config';
import { PortsVisualDef } from './ports-visual-def';

/** Lets the user choose the ports whose traffic is copied to another port. */
export class PortMirroringEditPortsVisualDef extends PortsVisualDef {
  protected override readonly hasMemberList = true;

  initPortsSelection(): void {
    this.selectPortNumbers(this.selection.portMirroring.mirroredPortNumbers ?? []);
  }

  override isDisabled({ portNumber }: EthernetPort): boolean {
    return portNumber === this.selection.portMirroring.mirrorDestinationPortNumber;
  }

  protected handlePortSelection(port: EthernetPort): void {
    const isFull = (this.selectedPortNumbers?.length ?? 0) >= PortMirroringConfig.MAX_SOURCE_MIRRORING_PORTS;
    if (this.isSelected(port) || (!isFull && !this.isDisabled(port))) {
      this.toggle(port);
    }
  }

  /** Changes the list of the page itself, and tells the page afterwards. */
  protected override syncPortsSelectionChanged(): void {
    const { portMirroring } = this.selection;
    const mirroredPortNumbers = (portMirroring.mirroredPortNumbers ??= []);
    mirroredPortNumbers.splice(0, Infinity, ...(this.selectedPortNumbers ?? []));
    setTimeout(() => portMirroring.mirroredPortNumbersChange.emit(mirroredPortNumbers));
  }
}

import { type EthernetPort } from '../ethernet-port';
import { PortsVisualDef } from './ports-visual-def';

/** Selects one port at a time, at first the one with the lowest number. */
export class StatusPortsVisualDef extends PortsVisualDef {
  initPortsSelection(): void {
    this.selectFirstPort();
  }

  override updatePortsSelection(): void {
    this.selectSinglePortNumber(this.selection.userSelectedPortNumber);
  }

  protected handlePortSelection(port: EthernetPort): void {
    this.selectSinglePort(port);
  }

  protected override syncPortsSelectionChanged(): void {
    this.reportSelectedPort((port) => port?.trunkNumber);
  }
}

/** Selects like `StatusPortsVisualDef`, but the ports show how they carry a network. */
export class NetworkPortsVisualDef extends StatusPortsVisualDef {}

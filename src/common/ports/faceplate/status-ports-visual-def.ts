import { type EthernetPort } from '../ethernet-port';
import { PortsVisualDef } from './ports-visual-def';

/** One port is chosen, the first one to begin with. */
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

/** The same choice while the tiles show how the ports carry a network. */
export class NetworkPortsVisualDef extends StatusPortsVisualDef {}

/*
 * Keeps the port selection of a panel in step with a trunk number that is stored in the shared
 * `selection.linkAgg`, not in these classes. A chosen port is first turned into its trunk number,
 * which is written there, and only then are the members looked up by that number.
 */
import { isNil } from '@common/vocabulary/is-truthy';
import { type EthernetPort } from '../ethernet-port';
import { PortsVisualDef } from './ports-visual-def';

/** Base of the display modes about link aggregations. */
export abstract class LinkAggBasePortsVisualDef extends PortsVisualDef {
  protected get trunkNumber(): number | null | undefined {
    return this.selection.linkAgg.trunkNumber;
  }

  /** Selects all ports of the current link aggregation. */
  protected selectLinkAggPorts(): void {
    const members = this.selection.device?.ethernetPorts.filter(({ trunkNumber }) => trunkNumber === this.trunkNumber);
    // Without the nil check, an undefined trunk number would match the ports whose own number is
    // undefined, and select those outside of all aggregations.
    this.selectPortNumbers(isNil(this.trunkNumber) ? [] : (members ?? []).map(({ portNumber }) => portNumber));
  }
}

/** Selects a port together with all other ports of its link aggregation. */
export class LinkAggPortsVisualDef extends LinkAggBasePortsVisualDef {
  initPortsSelection(): void {
    const firstMember = this.selection.device?.ethernetPorts.find(({ trunkNumber }) => !isNil(trunkNumber));
    if (!isNil(this.trunkNumber)) {
      this.selectLinkAggPorts();
    } else if (firstMember) {
      this.handlePortSelection(firstMember);
    } else {
      this.selectFirstPort();
    }
  }

  override updatePortsSelection(): void {
    const port = this.selection.device?.findEthernetPort(this.selection.userSelectedPortNumber);
    if (port) {
      this.handlePortSelection(port);
    } else {
      this.selection.linkAgg.trunkNumber = undefined;
      this.selectPortNumbers([]);
    }
  }

  protected handlePortSelection(port: EthernetPort): void {
    // Has to come before selectLinkAggPorts, which reads the number back through the getter. With
    // ports 3 and 5 in trunk 2, choosing port 5 stores 2 and selects both.
    this.selection.linkAgg.trunkNumber = port.trunkNumber;
    if (isNil(port.trunkNumber)) {
      this.selectSinglePort(port);
    } else {
      this.selectLinkAggPorts();
    }
  }

  protected override syncPortsSelectionChanged(): void {
    this.reportSelectedPort(() => this.trunkNumber);
  }
}

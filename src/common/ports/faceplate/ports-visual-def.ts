import { type EthernetPort } from '../ethernet-port';
import { type EthernetPortVisual } from './ethernet-port-visual';
import { type PortsSelection } from './ports-selection';

/**
 * Base of the display modes of a ports panel: which ports are selected at first, what a tap does, and what the page is
 * told. The panel makes a new one for each mode. The selection stays when the record of the device is read again.
 */
export abstract class PortsVisualDef {
  /** Sorted in ascending order. */
  selectedPortNumbers?: number[];
  /** Translation key of the reason why the last tap had no effect. */
  errorMessageKey?: string;
  protected readonly hasMemberList: boolean = false;
  /** Taps change this. `syncPortsSelection` then publishes it. */
  protected readonly selectedPortNumberMapping = new Map<number, boolean>();

  constructor(
    readonly portVisual: EthernetPortVisual,
    protected readonly selection: PortsSelection,
  ) {}

  /** Called when the device or the mode is new. */
  abstract initPortsSelection(): void;

  protected abstract handlePortSelection(port: EthernetPort): void;

  /** Called after any other change of the panel's inputs. */
  updatePortsSelection(): void {
    this.initPortsSelection();
  }

  onPortClick(port: EthernetPort): void {
    this.handlePortSelection(port);
    this.syncPortsSelection();
  }

  /** Tells the page about the selection if it has changed. */
  syncPortsSelection(): void {
    const previous = this.selectedPortNumbers;
    this.selectedPortNumbers = [...this.selectedPortNumberMapping]
      .flatMap(([portNumber, isSelected]) => (isSelected ? portNumber : []))
      .sort((one, other) => one - other);
    this.selection.userSelectedPortNumber ??= this.selectedPortNumbers[0];
    if (this.hasSelectionChanged(previous)) {
      this.selection.onChangeCb?.(this.selectedPortNumbers);
      this.syncPortsSelectionChanged();
    }
  }

  /** Takes the value of the form control that the panel is bound to. */
  writePortSelection(_portNumbers: number[] | null): void {}

  isSelected({ portNumber }: EthernetPort): boolean {
    return !!this.selectedPortNumberMapping.get(portNumber);
  }

  isDisabled(_port: EthernetPort): boolean {
    return false;
  }

  get showSelectedPortsFooter(): boolean {
    return this.hasMemberList && this.selection.showSelectedMemberList;
  }

  canShowApPortsView(): boolean {
    return !this.selection.device?.capabilities.switching;
  }

  canShowSwitchPortsView(): boolean {
    return !!this.selection.device?.capabilities.switching;
  }

  protected syncPortsSelectionChanged(): void {}

  protected selectFirstPort(): void {
    this.selectSinglePortNumber(this.selection.device?.findFirstPort()?.portNumber);
  }

  protected selectSinglePort({ portNumber }: EthernetPort): void {
    this.selectSinglePortNumber(portNumber);
  }

  protected selectSinglePortNumber(portNumber: number | undefined): void {
    this.selectPortNumbers(portNumber === undefined ? [] : [portNumber]);
  }

  protected selectPortNumbers(portNumbers: readonly number[]): void {
    this.selectedPortNumberMapping.clear();
    portNumbers.forEach((portNumber) => this.selectedPortNumberMapping.set(portNumber, true));
  }

  protected toggle({ portNumber }: EthernetPort): void {
    this.selectedPortNumberMapping.set(portNumber, !this.selectedPortNumberMapping.get(portNumber));
  }

  /** Waits until the panel has finished the current change. */
  protected reportSelectedPort(getTrunkNumber: (port?: EthernetPort) => number | null | undefined): void {
    setTimeout(() => {
      const { device, deviceStack, userSelectedPortNumber } = this.selection;
      const port = device?.findEthernetPort(userSelectedPortNumber);
      this.selection.selectedPortChange.emit(port);
      this.selection.selectedTrunkChange.emit((deviceStack ?? device)?.findTrunkPort(getTrunkNumber(port)));
    });
  }

  private hasSelectionChanged(previous: number[] | undefined): boolean {
    return (
      !previous ||
      previous.length !== this.selectedPortNumbers?.length ||
      previous.some((portNumber) => !this.selectedPortNumberMapping.get(portNumber))
    );
  }
}

import {
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  type OnChanges,
  output,
  type OutputEmitterRef,
  signal,
  type SimpleChanges,
} from '@angular/core';
import { type ControlValueAccessor } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { EthernetPortVisual } from '@common/ports/faceplate/ethernet-port-visual';
import { placeSwitchPorts, placeWanAndLanPorts, type TileGroup } from '@common/ports/faceplate/faceplate';
import {
  createPortTile,
  describePortTile,
  type PortTile,
  type PortTileOptions,
} from '@common/ports/faceplate/port-tile';
import { type PortsSelection, type Report } from '@common/ports/faceplate/ports-selection';
import { type PortsVisualDef } from '@common/ports/faceplate/ports-visual-def';
import { PortsVisualDefFactory } from '@common/ports/faceplate/ports-visual-def-factory';
import { type PoeSchedulePortMapping } from '@common/ports/poe-schedule';
import { type TrunkPort } from '@common/ports/trunk-port';
import { type WiredNetworkPortMapping } from '@common/ports/wired-network-port-mapping';
import { isNil } from '@common/vocabulary/is-truthy';
import { provideValueAccessor } from '@mobile/components/forms/value-accessor-base';
import { EthernetPortComponent } from './ethernet-port-component';
import { PortsMapComponent } from './ports-map-component';

/** The steps that an arrow key moves the focus: columns to the right, rows down. */
const arrows: Partial<Record<string, readonly [number, number]>> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};

/**
 * Shows the ports of a device as they are arranged on it. `portVisual` defines what the ports show and what a tap does.
 * As a form control, its value is the list of the chosen port numbers.
 */
@Component({
  selector: 'lib-ethernet-ports-panel',
  imports: [EthernetPortComponent, PortsMapComponent, TranslatePipe],
  providers: [provideValueAccessor(() => EthernetPortsPanelComponent)],
  templateUrl: './ethernet-ports-panel-component.html',
  styleUrl: './ethernet-ports-panel-component.scss',
})
export class EthernetPortsPanelComponent implements ControlValueAccessor, OnChanges {
  readonly portVisual = input(EthernetPortVisual.STATUS);
  readonly device = input<Device>();
  /** If it is given, link aggregations are taken from the stack, not from the device. */
  readonly deviceStack = input<DeviceStack>();
  readonly showSelectedMemberList = input(true);
  /** The port that is selected until the user taps another one. */
  readonly initialPortNumber = input<number>();
  readonly trunkNumber = input<number | null>();
  readonly wiredNetwork = input<WiredNetwork>();
  /** The panel changes these records in place. */
  readonly networkAssignmentPortMapping = input<WiredNetworkPortMapping[]>();
  /** The panel changes these records in place. */
  readonly poeSchedulePortMappings = input<PoeSchedulePortMapping[]>();
  readonly mirrorDestinationPortNumber = input<number | null>();
  /** The panel changes this list in place. */
  readonly mirroredPortNumbers = input<number[]>();
  /** Set to a new value when the records were changed in place by others, so that the ports are drawn again. */
  readonly changeTrigger = input<number>();
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });

  readonly selectedPortChange = output<EthernetPort | undefined>();
  readonly selectedTrunkChange = output<TrunkPort | undefined>();
  readonly networkAssignmentPortMappingChange = output<WiredNetworkPortMapping[]>();
  readonly poeSchedulePortMappingsChange = output<PoeSchedulePortMapping[]>();
  readonly mirroredPortNumbersChange = output<number[]>();

  private readonly destroyRef = inject(DestroyRef);
  private readonly selection: PortsSelection = {
    showSelectedMemberList: true,
    linkAgg: {},
    network: {},
    networkAssignment: { portMappingsChange: this.reportTo(this.networkAssignmentPortMappingChange) },
    portMirroring: { mirroredPortNumbersChange: this.reportTo(this.mirroredPortNumbersChange) },
    powerSchedule: { poeSchedulePortMappingsChange: this.reportTo(this.poeSchedulePortMappingsChange) },
    selectedPortChange: this.reportTo(this.selectedPortChange),
    selectedTrunkChange: this.reportTo(this.selectedTrunkChange),
  };
  /** An object that is changed in place. Setting it again after a change draws the ports again. */
  protected readonly portsVisualDef = signal<PortsVisualDef | undefined>(undefined, { equal: () => false });
  protected readonly isPanelDisabled = linkedSignal(() => this.disabled());
  protected readonly groups = computed(() => this.placePorts().filter(({ columns }) => columns.flat().length > 0));
  private readonly columns = computed(() => this.groups().flatMap(({ columns }) => columns));

  protected readonly focusedPortNumber = signal<number | undefined>(undefined);
  /** The port that the tab key reaches. From there, the arrow keys reach the others. */
  protected readonly tabStop = computed(() => {
    const portNumbers = this.columns().flatMap((column) => column.map(({ port }) => port.portNumber));
    return (
      [this.focusedPortNumber(), this.selection.userSelectedPortNumber].find(
        (portNumber) => !isNil(portNumber) && portNumbers.includes(portNumber),
      ) ?? portNumbers[0]
    );
  });

  private readonly tappedPortNumber = signal<number | undefined>(undefined);
  /**
   * The new state of the tapped port, for screen readers: by themselves, they report only whether a button is pressed.
   */
  protected readonly newMapping = computed(() => {
    const tiles = this.portVisual() === EthernetPortVisual.NETWORK_ASSIGNMENT ? this.columns().flat() : [];
    const tapped = tiles.find(({ port }) => port.portNumber === this.tappedPortNumber());
    return tapped && describePortTile(tapped);
  });

  ngOnChanges(changes: SimpleChanges<EthernetPortsPanelComponent>): void {
    this.takeInputs(changes);
    const { device } = this.selection;
    if (!device) {
      return;
    }
    if (changes.device) {
      this.followDevice(device, changes.device.previousValue);
    }
    let visualDef = this.portsVisualDef();
    if (visualDef?.portVisual !== this.portVisual()) {
      visualDef = PortsVisualDefFactory.getVisualDef(this.portVisual(), this.selection);
    }
    this.selection.userSelectedPortNumber ??= this.initialPortNumber();
    if ((changes.device || changes.portVisual) && isNil(this.selection.userSelectedPortNumber)) {
      visualDef.initPortsSelection();
    } else {
      visualDef.updatePortsSelection();
    }
    visualDef.syncPortsSelection();
    this.portsVisualDef.set(visualDef);
  }

  writeValue(portNumbers: number[] | null): void {
    this.change((visualDef) => visualDef.writePortSelection(portNumbers));
  }

  registerOnChange(report: (portNumbers: number[]) => void): void {
    this.selection.onChangeCb = report;
  }

  registerOnTouched(): void {}

  setDisabledState(isDisabled: boolean): void {
    this.isPanelDisabled.set(isDisabled);
  }

  /** Ports that can't be chosen can be tapped, too: the display mode ignores the tap or tells the reason. */
  protected onPortClick({ port }: PortTile): void {
    if (!this.isPanelDisabled() && !this.readonly()) {
      this.selection.userSelectedPortNumber = port.portNumber;
      this.change((visualDef) => visualDef.onPortClick(port));
      this.tappedPortNumber.set(port.portNumber);
    }
  }

  /** The arrow keys move the focus in the direction in which the ports are arranged. */
  protected onKeyDown(event: KeyboardEvent, tile: PortTile, toolbar: HTMLElement): void {
    const [columnStep, rowStep] = arrows[event.key] ?? [0, 0];
    const columns = this.columns();
    const columnIndex = columns.findIndex((column) => column.includes(tile));
    const row = columns[columnIndex].indexOf(tile) + rowStep;
    const column = columns[columnIndex + columnStep] ?? [];
    // The neighbouring column may have only one row.
    const next = columnStep ? column[Math.min(row, column.length - 1)] : column[row];
    if (next && next !== tile) {
      event.preventDefault();
      const button = toolbar.querySelectorAll('button')[columns.flat().indexOf(next)];
      button.focus({ preventScroll: true });
      button.scrollIntoView({ block: 'nearest', inline: 'center' });
    }
  }

  private change(carryOut: (visualDef: PortsVisualDef) => void): void {
    const visualDef = this.portsVisualDef();
    if (visualDef) {
      carryOut(visualDef);
      this.portsVisualDef.set(visualDef);
    }
  }

  /** Passes the inputs on. Those that a tap changes as well are passed on only if the page has set a new value. */
  private takeInputs(changes: SimpleChanges<EthernetPortsPanelComponent>): void {
    const { selection } = this;
    selection.device = this.device();
    selection.deviceStack = this.deviceStack();
    selection.showSelectedMemberList = this.showSelectedMemberList();
    selection.network.wiredNetwork = this.wiredNetwork();
    selection.networkAssignment.portMappings = this.networkAssignmentPortMapping();
    selection.powerSchedule.poeSchedulePortMappings = this.poeSchedulePortMappings();
    selection.portMirroring.mirrorDestinationPortNumber = this.mirrorDestinationPortNumber();
    if (changes.trunkNumber) {
      selection.linkAgg.trunkNumber = this.trunkNumber();
    }
    if (changes.mirroredPortNumbers) {
      selection.portMirroring.mirroredPortNumbers = this.mirroredPortNumbers();
    }
  }

  private followDevice(device: Device, previous: Device | undefined): void {
    const { selection } = this;
    if (device.ethernetPorts.length < (selection.userSelectedPortNumber ?? 0)) {
      selection.userSelectedPortNumber = device.ethernetPorts[0]?.portNumber;
    }
    // Link aggregations belong to one switch, so on another switch of the stack the selection starts again.
    if (previous && previous.id !== device.id && device.deviceStackId) {
      if (this.portVisual() === EthernetPortVisual.LINK_AGG) {
        selection.linkAgg.trunkNumber = undefined;
        selection.userSelectedPortNumber = undefined;
      } else if (this.portVisual() === EthernetPortVisual.LINK_AGG_EDIT) {
        selection.userSelectedPortNumber = undefined;
      }
    }
  }

  private placePorts(): TileGroup[] {
    const device = this.device();
    const visualDef = this.portsVisualDef();
    if (!device || !visualDef) {
      return [];
    }
    if (visualDef.canShowSwitchPortsView()) {
      return placeSwitchPorts(device, (port, place) =>
        this.createTile(device, port, { ...place, disabled: this.isPanelDisabled() || visualDef.isDisabled(port) }),
      );
    }
    return visualDef.canShowApPortsView() ? placeWanAndLanPorts(device, (port) => this.createTile(device, port)) : [];
  }

  private createTile(device: Device, port: EthernetPort, place?: Partial<PortTileOptions>): PortTile {
    const isOfPort = ({ portNumber }: { portNumber: number }) => portNumber === port.portNumber;
    return createPortTile({
      ...place,
      portVisual: this.portVisual(),
      device,
      deviceStack: this.deviceStack(),
      port,
      selected: this.portsVisualDef()?.isSelected(port),
      selectedTrunkNumber: this.selection.linkAgg.trunkNumber,
      wiredNetwork: this.wiredNetwork(),
      networkAssignmentPortMapping: this.networkAssignmentPortMapping()?.find(isOfPort),
      poeSchedulePortMapping: this.poeSchedulePortMappings()?.find(isOfPort),
    });
  }

  /**
   * Ignores values that the display mode reports after the panel was destroyed, since some are reported with a delay.
   */
  private reportTo<Value>(target: OutputEmitterRef<Value>): Report<Value> {
    return { emit: (value) => this.destroyRef.destroyed || target.emit(value) };
  }
}

import { AllowList, type AllowListData } from './allow-list';
import { type EthernetPort } from './ethernet-port';
import { ForwardingTableEntry, type ForwardingTableEntryData } from './forwarding-table-entry';
import { TrunkPort } from './trunk-port';

/** By the number of a port or link aggregation. */
type ByNumber<Value> = Record<string, Value>;
type AllowedByNumber = ByNumber<{ macAddress: string; name: string }[]>;

interface AllowListsData {
  allowListByPortNumber?: ByNumber<AllowListData> | null;
  allowListByTrunkNumber?: ByNumber<AllowListData> | null;
}

export interface DeviceDetailsData extends AllowListsData {
  id: string;
  portForwardingTableEntries?: ForwardingTableEntryData[] | null;
  trunkForwardingTableEntries?: ForwardingTableEntryData[] | null;
  /** Who else comes to one of these ports is blocked. */
  allowedWiredClientsDevicesByPortNumber?: AllowedByNumber | null;
  allowedWiredClientsDevicesByTrunkNumber?: AllowedByNumber | null;
}

/** Who is seen at the ports and link aggregations of a switch, and who may come to them. */
export class DeviceDetails {
  readonly id: string;
  private readonly portEntries: ForwardingTableEntry[];
  private readonly trunkEntries: ForwardingTableEntry[];
  private readonly allowListByPortNumber: ByNumber<AllowList>;
  private readonly allowListByTrunkNumber: ByNumber<AllowList>;

  constructor(data: DeviceDetailsData) {
    this.id = data.id;
    this.portEntries = toEntries(data.portForwardingTableEntries, data.allowedWiredClientsDevicesByPortNumber);
    this.trunkEntries = toEntries(data.trunkForwardingTableEntries, data.allowedWiredClientsDevicesByTrunkNumber);
    this.allowListByPortNumber = mapValues(data.allowListByPortNumber, (list) => new AllowList(list));
    this.allowListByTrunkNumber = mapValues(data.allowListByTrunkNumber, (list) => new AllowList(list));
  }

  /** The allowed clients and devices of a link aggregation that are not among `entries`. */
  static getOfflineEntries(
    entries: ForwardingTableEntry[],
    allowed: AllowedByNumber | undefined,
    trunkNumber: number,
  ): ForwardingTableEntry[] {
    const seen = new Set(entries.map(({ macAddress }) => macAddress.getFormattedStr()));
    return (allowed?.[trunkNumber] ?? [])
      .filter(({ macAddress }) => !seen.has(macAddress.toUpperCase()))
      .map((device) => new ForwardingTableEntry({ ...device, portNumber: trunkNumber }, false, false));
  }

  /** Who is seen at the port or link aggregation. */
  getPortToForwardingTableMap(port: EthernetPort | TrunkPort): ForwardingTableEntry[] {
    return port instanceof TrunkPort
      ? this.trunkEntries.filter(({ portNumber }) => portNumber === port.trunkNumber)
      : this.portEntries.filter(({ portNumber }) => portNumber === port.portNumber);
  }

  getAllowList(port: EthernetPort | TrunkPort): AllowList | undefined {
    return port instanceof TrunkPort
      ? this.allowListByTrunkNumber[port.trunkNumber]
      : this.allowListByPortNumber[port.portNumber];
  }

  setAllowList(port: EthernetPort | TrunkPort, allowList: AllowList): void {
    if (port instanceof TrunkPort) {
      this.allowListByTrunkNumber[port.trunkNumber] = allowList;
    } else {
      this.allowListByPortNumber[port.portNumber] = allowList;
    }
  }

  prepareData(): AllowListsData & { id: string } {
    return {
      id: this.id,
      allowListByPortNumber: mapValues(this.allowListByPortNumber, (list) => list.prepareData()),
      allowListByTrunkNumber: mapValues(this.allowListByTrunkNumber, (list) => list.prepareData()),
    };
  }
}

const mapValues = <From, To>(byNumber: ByNumber<From> | null | undefined, convert: (value: From) => To): ByNumber<To> =>
  Object.fromEntries(Object.entries(byNumber ?? {}).map(([number, value]) => [number, convert(value)]));

function toEntries(
  entries: ForwardingTableEntryData[] | null | undefined,
  allowedByNumber: AllowedByNumber | null | undefined,
): ForwardingTableEntry[] {
  return (entries ?? []).map((entry) => {
    const allowed = allowedByNumber?.[entry.portNumber];
    const isBlocked = !!allowed && !allowed.some(({ macAddress }) => macAddress === entry.macAddress);
    return new ForwardingTableEntry(entry, true, isBlocked);
  });
}

/*
 * Joins two sources for a switch: the entries seen at its ports and link aggregations, and the
 * records of who is allowed there. The constructor builds one forwarding table for ports and one
 * for link aggregations, marking entries as blocked on the way. Ports and link aggregations are
 * kept apart throughout, because their numbers may overlap. Allow lists can be read and replaced
 * by port, and `prepareData` turns them back into plain data for a write.
 */
import { groupBy } from '@common/vocabulary/group-by';
import { modelsOf } from '@common/vocabulary/list-reply';
import { AllowList, type AllowListData } from '@common/networks/allow-list';
import {
  AllowedWiredClientDevice,
  type AllowedWiredClientDeviceData,
} from '@common/networks/allowed-wired-client-device';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { ForwardingTableEntry, type ForwardingTableEntryData } from './forwarding-table-entry';
import { TrunkPort } from '@common/ports/trunk-port';

/** The key is the number of a port or link aggregation. */
type ByNumber<Value> = Record<string, Value>;
export type AllowedByNumber = ByNumber<AllowedWiredClientDeviceData[]>;
/** The clients and devices at each port or link aggregation, by its number. */
type ForwardingTables = Map<number, ForwardingTableEntry[]>;

interface AllowListsData {
  allowListByPortNumber?: ByNumber<AllowListData> | null;
  allowListByTrunkNumber?: ByNumber<AllowListData> | null;
}

export interface DeviceDetailsData extends AllowListsData {
  id: string;
  portForwardingTableEntries?: ForwardingTableEntryData[] | null;
  trunkForwardingTableEntries?: ForwardingTableEntryData[] | null;
  /** Clients and devices that may use the port. All others are blocked there. */
  allowedWiredClientsDevicesByPortNumber?: AllowedByNumber | null;
  allowedWiredClientsDevicesByTrunkNumber?: AllowedByNumber | null;
}

/** The clients and devices at the ports and link aggregations of a switch, and which of them may connect there. */
export class DeviceDetails {
  readonly id: string;
  private readonly portNbToForwardingTableMap: ForwardingTables;
  private readonly trunkNbToForwardingTableMap: ForwardingTables;
  private readonly allowListByPortNumber: ByNumber<AllowList>;
  private readonly allowListByTrunkNumber: ByNumber<AllowList>;

  constructor(data: DeviceDetailsData) {
    this.id = data.id;
    this.portNbToForwardingTableMap = DeviceDetails.getForwardingTableMap(
      data.portForwardingTableEntries,
      data.allowedWiredClientsDevicesByPortNumber,
    );
    this.trunkNbToForwardingTableMap = DeviceDetails.getForwardingTableMap(
      data.trunkForwardingTableEntries,
      data.allowedWiredClientsDevicesByTrunkNumber,
    );
    this.allowListByPortNumber = mapValues(data.allowListByPortNumber, (list) => new AllowList(list));
    this.allowListByTrunkNumber = mapValues(data.allowListByTrunkNumber, (list) => new AllowList(list));
  }

  static getForwardingTableMap(
    entries: ForwardingTableEntryData[] | null | undefined,
    allowedByNumber: AllowedByNumber | null | undefined,
  ): ForwardingTables {
    // A number without a list blocks nobody, while an empty list blocks everybody there. With `{
    // 1: [AA] }`, "BB" is blocked at port 1 but not at port 2.
    const seen = modelsOf(entries, (entry) => {
      const allowed = allowedByNumber?.[entry.portNumber];
      const isBlocked = !!allowed && !allowed.some((device) => device?.macAddress === entry.macAddress);
      return new ForwardingTableEntry(entry, true, isBlocked);
    });
    return groupBy(seen, ({ portNumber }) => portNumber);
  }

  /** Returns the clients and devices that may connect to each port. Adds those that are offline to `tables`. */
  static getAllowedWiredClientsDevicesMap(
    allowedByNumber: AllowedByNumber | null | undefined,
    tables: ForwardingTables,
  ): Map<number, AllowedWiredClientDevice[]> {
    const allowed = new Map<number, AllowedWiredClientDevice[]>();
    // Object keys are strings, but the tables have numeric keys. Without the conversion below,
    // `tables.get("1")` would miss the entries of port 1.
    for (const [number, records] of Object.entries(allowedByNumber ?? {})) {
      const portNumber = Number(number);
      // An existing array is used as it is, so the pushes below change the caller's table
      // directly.
      const entries = tables.get(portNumber) ?? [];
      const devices = modelsOf(records, (record) => new AllowedWiredClientDevice(record));
      for (const { macAddress, name } of devices) {
        // Compares the formatted addresses, so that different spellings of one address, such as
        // "cc" and "CC", don't give a second entry.
        if (!entries.some((entry) => entry.macAddress.getFormattedStr() === macAddress.getFormattedStr())) {
          // These entries are marked as offline and not blocked, since the device is allowed but
          // wasn't seen at this port.
          entries.push(new ForwardingTableEntry({ portNumber, macAddress: macAddress.getValue(), name }, false, false));
        }
      }
      // Needed for a port that had no table: its new array isn't in the map yet. This also stores
      // an empty array when the port has an empty list.
      tables.set(portNumber, entries);
      allowed.set(portNumber, devices);
    }
    return allowed;
  }

  /**
   * Returns the map itself, not a copy. If it is passed to `getAllowedWiredClientsDevicesMap`, the
   * offline entries are added to this object and also show up in `getPortToForwardingTableMap`.
   */
  getPortNbToForwardingTableMap(): ForwardingTables {
    return this.portNbToForwardingTableMap;
  }

  getTrunkNbToForwardingTableMap(): ForwardingTables {
    return this.trunkNbToForwardingTableMap;
  }

  /** The clients and devices that were seen at the port or link aggregation. */
  getPortToForwardingTableMap(port: EthernetPort | TrunkPort): ForwardingTableEntry[] {
    return (
      (port instanceof TrunkPort
        ? this.trunkNbToForwardingTableMap.get(port.trunkNumber)
        : this.portNbToForwardingTableMap.get(port.portNumber)) ?? []
    );
  }

  /**
   * Returns undefined when the number has no allow list.
   */
  getAllowList(port: EthernetPort | TrunkPort): AllowList | undefined {
    return port instanceof TrunkPort
      ? this.allowListByTrunkNumber[port.trunkNumber]
      : this.allowListByPortNumber[port.portNumber];
  }

  /**
   * Changes only this object. The new list is sent when the details are written with
   * `prepareData`.
   */
  setAllowList(port: EthernetPort | TrunkPort, allowList: AllowList): void {
    if (port instanceof TrunkPort) {
      this.allowListByTrunkNumber[port.trunkNumber] = allowList;
    } else {
      this.allowListByPortNumber[port.portNumber] = allowList;
    }
  }

  /**
   * Contains every allow list, changed or not, but leaves out the forwarding tables, which are
   * only read.
   */
  prepareData(): AllowListsData & { id: string } {
    return {
      id: this.id,
      allowListByPortNumber: mapValues(this.allowListByPortNumber, (list) => list.prepareData()),
      allowListByTrunkNumber: mapValues(this.allowListByTrunkNumber, (list) => list.prepareData()),
    };
  }
}

/**
 * Converts the values and keeps the keys; null or undefined gives an empty object. For example, `{
 * 2: list }` becomes the pair `["2", list]` and then `{ 2: convert(list) }`. Being a `const`, it
 * can't be called by static initializers of the class above.
 */
const mapValues = <From, To>(byNumber: ByNumber<From> | null | undefined, convert: (value: From) => To): ByNumber<To> =>
  Object.fromEntries(modelsOf(Object.entries(byNumber ?? {}), ([number, value]) => [number, convert(value)]));

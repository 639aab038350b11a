/*
 * Turns a flat list of services into one entry per client, keyed by MAC address, and back into
 * flat records. The group keeps no state of its own beyond the list: its getters read the first
 * service, and setting isShared writes to all of them.
 */
import { modelsOf } from '@common/vocabulary/list-reply';
import { groupBy } from '@common/vocabulary/group-by';
import { SharedServiceType } from './shared-service-type';
import { type IpV4Address } from '@common/vocabulary/ip-v4-address';
import { type MacAddressType } from '@common/vocabulary/mac-address-type';
import { ModelBase } from '@common/vocabulary/model-base';
import { SharedService, type SharedServiceData } from './shared-service';

/** All services of one client. They can be shared with other networks only together. */
export class SharedServiceGroup extends ModelBase {
  constructor(readonly sharedServiceList: SharedService[]) {
    super();
    // Runs the setter below, so a single shared service makes the others shared too. From then on
    // the services agree, which is why the getter may look at the first one only.
    this.isShared = sharedServiceList.some((service) => service.isShared);
  }

  static getGroupedSharedServiceList(records: SharedServiceData[] | null | undefined): SharedServiceGroup[] {
    const services = modelsOf(records, (record) => new SharedService(record));
    // The formatted text is the key, so two spellings of one address, such as upper and lower
    // case, do not split a client.
    const servicesByMacAddress = groupBy(services, (service) => service.macAddress?.getFormattedStr());
    return [...servicesByMacAddress.values()].map((list) => new SharedServiceGroup(list));
  }

  get id(): string {
    return this.macAddress?.getFormattedStr() ?? '';
  }

  get isShared(): boolean {
    return !!this.first?.isShared;
  }

  set isShared(isShared: boolean) {
    for (const service of this.sharedServiceList) {
      service.isShared = isShared;
    }
  }

  get serviceType(): SharedServiceType | undefined {
    // Counts services, not kinds: two services of the same type also give MULTIPLE_SERVICES.
    return this.sharedServiceList.length > 1 ? SharedServiceType.MULTIPLE_SERVICES : this.first?.serviceType;
  }

  get macAddress(): MacAddressType | undefined {
    return this.first?.macAddress;
  }

  get ipAddress(): IpV4Address | undefined {
    return this.first?.ipAddress;
  }

  get vlanId(): number | null | undefined {
    return this.first?.vlanId;
  }

  get name(): string | null | undefined {
    return this.first?.name;
  }

  get networkId(): string | null | undefined {
    return this.first?.networkId;
  }

  get networkName(): string | null | undefined {
    return this.first?.networkName;
  }

  /**
   * A missing or blank name becomes an empty text, which puts such clients first in compareByName.
   * Other names keep their outer spaces.
   */
  get formattedName(): string {
    return this.name?.trim() ? this.name : '';
  }

  compareByName(other: SharedServiceGroup): number {
    return this.formattedName.localeCompare(other.formattedName);
  }

  prepareData(): SharedServiceData[] {
    return this.sharedServiceList.map((service) => service.prepareData());
  }

  private get first(): SharedService | undefined {
    return this.sharedServiceList.at(0);
  }
}

/*
 * Wraps one service record in typed values for its kind, addresses and tags, and turns it back
 * into a record with prepareData. Apart from isShared the fields are read-only, since sharing is
 * the one thing that changes, usually through the group of the client.
 */
import { modelsOf } from '@common/vocabulary/list-reply';
import { type ApiSharedServiceType } from '@common/vocabulary/api-enums';
import { SharedServiceType } from './shared-service-type';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';
import { MacAddressType } from '@common/vocabulary/mac-address-type';
import { cloneOf } from '@common/vocabulary/clone-of';
import { ServiceTag, type ServiceTagData } from './service-tag';

export interface SharedServiceData {
  serviceType?: ApiSharedServiceType | null;
  macAddress?: string | null;
  ipAddress?: string | null;
  vlanId?: number | null;
  name?: string | null;
  networkId?: string | null;
  networkName?: string | null;
  isShared?: boolean | null;
  serviceTags?: ServiceTagData[];
}

/** A service that one client offers to its network, such as printing or streaming. */
export class SharedService {
  readonly serviceType?: SharedServiceType;
  readonly macAddress?: MacAddressType;
  readonly ipAddress?: IpV4Address;
  readonly vlanId?: number | null;
  readonly name?: string | null;
  readonly networkId?: string | null;
  readonly networkName?: string | null;
  /**
   * SharedServiceGroup sets this for all services of a client; changing it on a single one makes
   * the group inconsistent.
   */
  isShared?: boolean | null;
  readonly serviceTags: ServiceTag[];

  constructor(data: SharedServiceData) {
    this.serviceType = data.serviceType ? SharedServiceType.fromStoredApiId(data.serviceType) : undefined;
    // Null, undefined and an empty text all end up as undefined here, as they do for the type and
    // the IP address.
    this.macAddress = data.macAddress ? new MacAddressType(data.macAddress) : undefined;
    this.ipAddress = data.ipAddress ? new IpV4Address(data.ipAddress) : undefined;
    this.vlanId = data.vlanId;
    this.name = data.name;
    this.networkId = data.networkId;
    this.networkName = data.networkName;
    this.isShared = data.isShared;
    this.serviceTags = modelsOf(data.serviceTags, ({ tag, port }) => new ServiceTag(tag, port));
  }

  /**
   * The three converted values are written as null when they are missing, whereas the plain ones
   * go back as they came, undefined included. The MAC address is written in its formatted
   * spelling, so it can differ from the text that was read.
   */
  prepareData(): SharedServiceData {
    return {
      serviceType: this.serviceType?.getApiId() ?? null,
      macAddress: this.macAddress?.getFormattedStr() ?? null,
      ipAddress: this.ipAddress?.toString() ?? null,
      vlanId: this.vlanId,
      name: this.name,
      networkId: this.networkId,
      networkName: this.networkName,
      isShared: this.isShared,
      serviceTags: this.serviceTags.map((tag) => tag.prepareData()),
    };
  }

  clone(): SharedService {
    return cloneOf(this);
  }
}

import { type ApiSharedServiceType } from '@common/vocabulary/api-enums';
import { SharedServiceType } from './shared-service-type';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';
import { MacAddressType } from '@common/vocabulary/mac-address-type';
import { ModelBase } from '@common/vocabulary/model-base';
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
  isShared?: boolean | null;
  readonly serviceTags: ServiceTag[];

  constructor(private readonly sourceData: SharedServiceData) {
    this.serviceType = sourceData.serviceType ? SharedServiceType.fromApiId(sourceData.serviceType) : undefined;
    this.macAddress = sourceData.macAddress ? new MacAddressType(sourceData.macAddress) : undefined;
    this.ipAddress = sourceData.ipAddress ? new IpV4Address(sourceData.ipAddress) : undefined;
    this.vlanId = sourceData.vlanId;
    this.name = sourceData.name;
    this.networkId = sourceData.networkId;
    this.networkName = sourceData.networkName;
    this.isShared = sourceData.isShared;
    this.serviceTags = (sourceData.serviceTags ?? []).map(({ tag, port }) => new ServiceTag(tag, port));
  }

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
    return new SharedService(ModelBase.mergeForClone(this.sourceData, this.prepareData()));
  }
}

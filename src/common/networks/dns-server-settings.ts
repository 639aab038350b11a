/*
 * Turns the DNS record of a site into a mode and three lists of addresses, and writes back the
 * part that a user can change. Addresses are objects in the model and texts in the record.
 */
import { modelsOf } from '@common/vocabulary/list-reply';
import { type ApiDnsServerMode } from '@common/vocabulary/api-enums';
import { DnsServerMode } from './dns-server-mode';
import { IpV4Address } from '@common/vocabulary/ip-v4-address';

export interface DnsServerSettingsData {
  dnsServerAssignationMode?: ApiDnsServerMode;
  customDnsServers?: string[];
  automaticDnsServers?: string[];
  infrastructureDnsServers?: string[];
}

/** The DNS servers that the gateway of the site announces to its clients. */
export class DnsServerSettings {
  static readonly MAX_CUSTOM_DNS_COUNT = 3;

  dnsServerMode?: DnsServerMode;
  customDnsServers: IpV4Address[];
  readonly automaticDnsServers: IpV4Address[];
  readonly infrastructureDnsServers: IpV4Address[];

  constructor(data: DnsServerSettingsData) {
    // A record without a mode counts as `INFRASTRUCTURE`, so the next write sends `infrastructure`
    // explicitly.
    this.dnsServerMode = data.dnsServerAssignationMode
      ? DnsServerMode.fromStoredApiId(data.dnsServerAssignationMode)
      : DnsServerMode.INFRASTRUCTURE;
    this.customDnsServers = toAddresses(data.customDnsServers);
    this.automaticDnsServers = toAddresses(data.automaticDnsServers);
    this.infrastructureDnsServers = toAddresses(data.infrastructureDnsServers);
  }

  /**
   * The automatic and infrastructure servers are only read, so they are not sent back.
   */
  prepareData(): DnsServerSettingsData & { kind: 'dnsServer' } {
    return {
      kind: 'dnsServer',
      dnsServerAssignationMode: this.dnsServerMode?.getApiId(),
      customDnsServers: this.customDnsServers.map((address) => address.toString()),
    };
  }
}

/**
 * A missing list becomes an empty one. As a constant below the class, this is available only once
 * the module has loaded, so no static field of the class may call it.
 */
const toAddresses = (texts: string[] | undefined): IpV4Address[] => modelsOf(texts, (text) => new IpV4Address(text));

import { modelsOf } from '@common/vocabulary/list-reply';
import {
  type ApiApplicationCategory,
  type ApiClientHealth,
  type ApiEthernetDuplex,
  type ApiEthernetSpeed,
  type ApiRadioBand,
  type ApiSignalQuality,
  type ApiStationAuthType,
  type ApiWirelessProtocol,
  type ApiWirelessSecurity,
} from '@common/vocabulary/api-enums';
import { ApplicationCategory } from './application-category';
import { ClientHealth } from './client-health';
import { ClientType } from './client-type';
import { DurationType } from '@common/vocabulary/duration-type';
import { EthernetDuplex } from '@common/ports/ethernet-duplex';
import { EthernetSpeed } from '@common/ports/ethernet-speed';
import { isNil } from '@common/vocabulary/is-truthy';
import { NetworkAuthenticationType } from '@common/networks/network-authentication-type';
import { RadioBand } from '@common/devices/radio-band';
import { SignalQuality } from '@common/vocabulary/signal-quality';
import { WirelessProtocol } from './wireless-protocol';
import { WirelessSecurity } from '@common/networks/wireless-security';
import { ApplicationCategoryUsage } from './application-category-usage';
import { ApplicationUsage, type ApplicationUsageData } from './application-usage';
import { DataSize } from '@common/vocabulary/data-size';
import { SignalLevel } from './signal-level';
import { Throughput } from '@common/vocabulary/throughput';

export interface ClientTrafficData {
  downstreamThroughputInBitsPerSecond?: number;
  upstreamThroughputInBitsPerSecond?: number;
  downstreamDataTransferredInBytes?: number;
  upstreamDataTransferredInBytes?: number;
}

interface ClientApplicationUsageData {
  applicationCategory: ApiApplicationCategory;
  downstreamDataTransferredInBytes?: number;
  upstreamDataTransferredInBytes?: number;
  isBlockable?: boolean;
  topApplications?: ApplicationUsageData[] | null;
}

/** Part of the record of a wireless client, or of one port of a wired client. They name some members differently. */
export interface ClientConnectionData extends ClientTrafficData {
  stateDurationInSeconds?: number;
  connectionDurationInSeconds?: number;
  apId?: string;
  deviceId?: string;
  apName?: string;
  deviceName?: string;
  networkId?: string;
  wirelessNetworkId?: string;
  networkSsid?: string;
  wirelessNetworkName?: string;
  networkName?: string;
  canReserveIpAddress?: boolean;
  health?: ApiClientHealth;
  applicationCategoryUsage?: ClientApplicationUsageData[];
  topApplicationCategory?: ApiApplicationCategory;

  radioId?: string;
  wirelessRadioId?: string;
  band?: ApiRadioBand;
  wirelessBand?: ApiRadioBand;
  wirelessProtocol?: ApiWirelessProtocol;
  wirelessSecurity?: ApiWirelessSecurity;
  authenticationType?: ApiStationAuthType;
  snrInDb?: number;
  signalQuality?: ApiSignalQuality;
  signalInDbm?: number | null;
  downstreamSpeedInMegabitsPerSecond?: number;
  upstreamSpeedInMegabitsPerSecond?: number;
  isDefaultWiredNetwork?: boolean;
  wiredNetworkId?: string;
  wiredNetworkName?: string;
  isBridged?: boolean;

  networkIpAddress?: string;
  portNumber?: number;
  portName?: string;
  trunkNumber?: number;
  trunkName?: string;
  isPoweredByPort?: boolean;
  isPowerCycling?: boolean;
  duplex?: ApiEthernetDuplex;
  portSpeed?: ApiEthernetSpeed;
  portMaxSpeed?: ApiEthernetSpeed;
}

/** How a client reaches one network: over the air, or through a port. */
export class ClientConnection {
  readonly duration?: DurationType;
  /** The access point or switch. */
  readonly deviceId?: string;
  readonly deviceName?: string;
  readonly networkId?: string;
  readonly networkName?: string;
  readonly canReserveIpAddress: boolean;
  readonly health: ClientHealth;
  readonly downloadThroughput: Throughput;
  readonly uploadThroughput: Throughput;
  readonly totalDataDownloaded: DataSize;
  readonly totalDataUploaded: DataSize;
  readonly totalDataTransferred: DataSize;
  /** Sorted by traffic, the most used first. */
  readonly applicationUsageSortedList: ApplicationCategoryUsage[];
  readonly topApplicationCategory?: ApplicationCategory;

  readonly radioId?: string;
  readonly band?: RadioBand;
  readonly wirelessProtocol?: WirelessProtocol;
  readonly wirelessSecurity?: WirelessSecurity;
  readonly authenticationType?: NetworkAuthenticationType;
  /** Translation key. */
  readonly wirelessSecurityLabelKey?: string;
  readonly signalToNoiseRatio?: number;
  readonly signalQuality?: SignalQuality;
  readonly signalInDbm?: SignalLevel;
  /** The speed of the connection, not the current traffic. */
  readonly downloadSpeed: Throughput;
  readonly uploadSpeed: Throughput;
  readonly isWirelessDefaultWiredNetwork: boolean;
  /** The wired network that the wireless network belongs to. */
  readonly wirelessUnderlyingWiredNetworkId?: string;
  readonly wirelessUnderlyingWiredNetworkName?: string;
  readonly hasNonDefaultUnderlyingWiredNetwork: boolean;
  readonly isBridged: boolean;

  readonly networkIpAddress?: string;
  readonly portNumber?: number;
  readonly portName?: string;
  readonly trunkNumber?: number;
  readonly trunkName?: string;
  readonly isPoweredByPort: boolean;
  readonly isPowerCycling: boolean;
  readonly duplex?: EthernetDuplex;
  readonly portSpeed?: EthernetSpeed;
  readonly portMaxSpeed?: EthernetSpeed;

  constructor(data: ClientConnectionData, type: ClientType) {
    const duration = data.stateDurationInSeconds ?? data.connectionDurationInSeconds;
    this.duration = isNil(duration) ? undefined : new DurationType(duration);
    this.deviceId = data.apId ?? data.deviceId;
    this.deviceName = data.apName ?? data.deviceName;
    this.networkId = data.networkId ?? data.wirelessNetworkId;
    this.networkName = data.networkSsid ?? data.wirelessNetworkName ?? data.networkName;
    this.canReserveIpAddress = !!data.canReserveIpAddress;
    this.health = ClientHealth.fromApiId(data.health);

    const downloaded = data.downstreamDataTransferredInBytes ?? 0;
    const uploaded = data.upstreamDataTransferredInBytes ?? 0;
    this.downloadThroughput = new Throughput(data.downstreamThroughputInBitsPerSecond);
    this.uploadThroughput = new Throughput(data.upstreamThroughputInBitsPerSecond);
    this.totalDataDownloaded = new DataSize(downloaded);
    this.totalDataUploaded = new DataSize(uploaded);
    this.totalDataTransferred = new DataSize(downloaded + uploaded);
    this.applicationUsageSortedList = modelsOf(
      data.applicationCategoryUsage,
      (usage) =>
        new ApplicationCategoryUsage(
          ApplicationCategory.fromApiId(usage.applicationCategory),
          usage.downstreamDataTransferredInBytes ?? 0,
          usage.upstreamDataTransferredInBytes ?? 0,
          downloaded + uploaded,
          undefined,
          usage.isBlockable,
          modelsOf(usage.topApplications, (application) => new ApplicationUsage(application)),
        ),
    ).sort((one, other) => other.getDataTransferred().compareTo(one.getDataTransferred()));

    this.topApplicationCategory =
      type === ClientType.WIRED
        ? ApplicationCategory.WIRED
        : ApplicationCategory.fromApiId(data.topApplicationCategory);

    this.radioId = data.radioId ?? data.wirelessRadioId;
    this.band = RadioBand.fromApiId(data.band ?? data.wirelessBand);
    this.wirelessProtocol = WirelessProtocol.fromApiId(data.wirelessProtocol);
    this.wirelessSecurity = WirelessSecurity.fromApiId(data.wirelessSecurity);
    this.authenticationType = NetworkAuthenticationType.fromApiId(data.authenticationType);
    this.wirelessSecurityLabelKey = securityLabelKeyOf(this);
    this.signalToNoiseRatio = data.snrInDb;
    this.signalQuality = SignalQuality.fromApiId(data.signalQuality ?? 'good');
    this.signalInDbm = data.signalInDbm ? new SignalLevel(data.signalInDbm) : undefined;
    this.downloadSpeed = Throughput.fromMbps(data.downstreamSpeedInMegabitsPerSecond ?? 0);
    this.uploadSpeed = Throughput.fromMbps(data.upstreamSpeedInMegabitsPerSecond ?? 0);
    this.wirelessUnderlyingWiredNetworkId = data.wiredNetworkId;
    this.wirelessUnderlyingWiredNetworkName = data.wiredNetworkName;
    this.isWirelessDefaultWiredNetwork = !!data.isDefaultWiredNetwork;
    this.hasNonDefaultUnderlyingWiredNetwork =
      !data.isDefaultWiredNetwork && !!data.wiredNetworkId && !!data.wiredNetworkName;
    this.isBridged = !!data.isBridged;

    this.networkIpAddress = data.networkIpAddress;
    this.portNumber = data.portNumber;
    this.portName = data.portName;
    this.trunkNumber = data.trunkNumber;
    this.trunkName = data.trunkName;
    this.isPoweredByPort = !!data.isPoweredByPort;
    this.isPowerCycling = !!data.isPowerCycling;
    this.duplex = EthernetDuplex.fromApiId(data.duplex);
    this.portSpeed = EthernetSpeed.fromApiId(data.portSpeed);
    this.portMaxSpeed = EthernetSpeed.fromApiId(data.portMaxSpeed);
  }
}

/** Undefined while the security or the authentication is unknown. */
function securityLabelKeyOf({ wirelessSecurity, authenticationType }: ClientConnection): string | undefined {
  const isEnterprise = authenticationType === NetworkAuthenticationType.AUTH_802_1X;
  switch (authenticationType && wirelessSecurity) {
    case WirelessSecurity.OPEN:
      return 'client-overview.wireless-security.open';
    case WirelessSecurity.OWE:
      return 'client-overview.wireless-security.owe';
    case WirelessSecurity.WPA2:
      return isEnterprise
        ? 'client-overview.wireless-security.wpa2-8021x'
        : 'client-overview.wireless-security.wpa2-psk';
    case WirelessSecurity.WPA3:
      return isEnterprise
        ? 'client-overview.wireless-security.wpa3-8021x'
        : 'client-overview.wireless-security.wpa3-psk';
    default:
      return undefined;
  }
}

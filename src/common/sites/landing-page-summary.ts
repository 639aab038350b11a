/*
 * Turns the reply for a site's first page into a model with few gaps. The constructor replaces
 * absent counts with 0 and settles which kinds of network the site shows. `getNetworkTopology`
 * combines those two flags, and the total of active networks follows from its result, so pages
 * that use both methods agree with each other.
 */
import { isNil } from '@common/vocabulary/is-truthy';
import { NetworkTopology } from './network-topology';
import { type SystemHealthLevel } from '@common/monitoring/system-health-level';
import { type SystemHealthReason } from '@common/monitoring/system-health-reason';
import { DataSize } from '@common/vocabulary/data-size';
import { type SiteHealthData, siteHealthOf } from '@common/monitoring/site-health';
import { Throughput } from '@common/vocabulary/throughput';

/**
 * Many fields can be absent or null. Code outside this module should use `LandingPageSummary`,
 * where the defaults have been filled in.
 */
export interface LandingPageData extends SiteHealthData {
  siteName: string;
  wirelessClientsCount?: number | null;
  wiredClientsCount?: number | null;
  groupedWiredClientsCount?: number | null;
  currentNetworkThroughputInBitsPerSecond?: number | null;
  totalDataTransferredDuringLast24HoursInBytes?: number | null;
  isApplicationDataAvailable?: boolean;
  configuredWiredNetworksCount?: number | null;
  currentlyActiveWiredNetworksCount?: number | null;
  configuredWirelessNetworksCount?: number | null;
  currentlyActiveWirelessNetworksCount?: number | null;
  shouldShowWiredNetworks?: boolean | null;
  shouldShowWirelessNetworks?: boolean | null;
  deviceEntitiesCount?: number | null;
  deviceEntitiesUpCount?: number | null;
  deviceCount?: number | null;
  deviceUpCount?: number | null;
}

/** The numbers on the first page of a site. */
export class LandingPageSummary {
  readonly siteName: string;
  readonly wirelessClientsCount: number;
  readonly wiredClientsCount: number;
  /** This is the number that pages show. */
  readonly groupedWiredClientsCount: number;
  readonly currentNetworkThroughput: Throughput;
  /**
   * Undefined means that the traffic is unknown, which differs from 0 bytes.
   */
  readonly totalDataTransferredDuringLast24Hours?: DataSize;
  readonly isApplicationDataAvailable: boolean;
  readonly configuredWiredNetworksCount: number;
  readonly activeWiredNetworksCount: number;
  readonly configuredWirelessNetworksCount: number;
  readonly activeWirelessNetworksCount: number;
  readonly shouldShowWiredNetworks: boolean;
  readonly shouldShowWirelessNetworks: boolean;
  readonly updateInProgress: boolean;
  readonly activeAlertsCount: number;
  readonly health: SystemHealthLevel;
  readonly healthReason: SystemHealthReason;
  /** A stack counts as one. */
  readonly deviceEntitiesCount: number;
  readonly deviceEntitiesUpCount: number;
  readonly deviceCount: number;
  readonly deviceUpCount: number;

  constructor(data: LandingPageData) {
    const dataTransferred = data.totalDataTransferredDuringLast24HoursInBytes;
    this.siteName = data.siteName;
    this.wirelessClientsCount = data.wirelessClientsCount ?? 0;
    this.wiredClientsCount = data.wiredClientsCount ?? 0;
    // Has its own default: if only this count is absent, it is 0 and doesn't fall back to
    // `wiredClientsCount`.
    this.groupedWiredClientsCount = data.groupedWiredClientsCount ?? 0;
    this.currentNetworkThroughput = new Throughput(data.currentNetworkThroughputInBitsPerSecond);
    // Tests for null and undefined and not for a falsy value, because 0 bytes must still give a
    // `DataSize`.
    this.totalDataTransferredDuringLast24Hours = isNil(dataTransferred) ? undefined : new DataSize(dataTransferred);
    this.isApplicationDataAvailable = !!data.isApplicationDataAvailable;
    this.configuredWiredNetworksCount = data.configuredWiredNetworksCount ?? 0;
    this.activeWiredNetworksCount = data.currentlyActiveWiredNetworksCount ?? 0;
    this.configuredWirelessNetworksCount = data.configuredWirelessNetworksCount ?? 0;
    this.activeWirelessNetworksCount = data.currentlyActiveWirelessNetworksCount ?? 0;
    this.shouldShowWiredNetworks = data.shouldShowWiredNetworks ?? false;
    // The two defaults differ: a reply without flags describes a site that shows wireless networks
    // only. An explicit false is kept, as `??` replaces just null and undefined.
    this.shouldShowWirelessNetworks = data.shouldShowWirelessNetworks ?? true;
    this.updateInProgress = !!data.updateInProgress;
    // An absent value or text that isn't a number becomes 0 as well, since `Number` gives `NaN`
    // for these and `||` replaces it.
    this.activeAlertsCount = Number(data.activeAlertsCount) || 0;
    // The level and its reason come from one call, so they always belong together.
    const { health, healthReason } = siteHealthOf(data);
    this.health = health;
    this.healthReason = healthReason;
    // The counts of entities and of devices are taken from the reply separately; neither is
    // calculated from the other.
    this.deviceEntitiesCount = data.deviceEntitiesCount ?? 0;
    this.deviceEntitiesUpCount = data.deviceEntitiesUpCount ?? 0;
    this.deviceCount = data.deviceCount ?? 0;
    this.deviceUpCount = data.deviceUpCount ?? 0;
  }

  getNetworkTopology(): NetworkTopology {
    return NetworkTopology.fromVisibility(this.shouldShowWiredNetworks, this.shouldShowWirelessNetworks);
  }

  /** Leaves out the kind of network that the site doesn't show. */
  getTotalVisibleActiveNetworksCount(): number {
    switch (this.getNetworkTopology()) {
      case NetworkTopology.WIRELESS:
        return this.activeWirelessNetworksCount;
      case NetworkTopology.WIRED:
        return this.activeWiredNetworksCount;
      // Covers sites that show both kinds, and those with both flags off. With 2 active wireless
      // and 3 active wired networks, the result is 5 here, 2 for `WIRELESS` and 3 for `WIRED`.
      default:
        return this.activeWirelessNetworksCount + this.activeWiredNetworksCount;
    }
  }
}

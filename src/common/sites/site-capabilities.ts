/*
 * Turns the cloud's record of what a site can do into a complete model. Missing flags become false
 * and missing limits take the defaults below, so readers of `limits` find a number under each key.
 */
import { type ApiCapability, type ApiCompatibilitySeverity } from '@common/vocabulary/api-enums';
import { Capability } from './capability';
import { DeviceCompatibilitySeverity } from '@common/onboarding/device-compatibility-severity';

/** Limits of a site for which the cloud sends none. */
const defaultLimits = {
  maxDevicesNumber: 55,
  maxWatchlistClientNumber: 512,
  maxWirelessNetworkCount: 8,
  maxWirelessBssCount: 14,
  maxWiredNetworkCount: 22,
  maxRestrictedWiredNetworkCount: 8,
  maxNetworkOrClientBandwidthLimitInMbps: 64,
  maxGuestPortalAllowedDomainsCount: 32,
  maxDhcpIpReservationCount: 32,
  maxWirelessNetworkAvailableOn6GHzCount: 2,
};

/**
 * Derived from the defaults, so a limit added there also becomes a permitted key of the record and
 * is filled in by the constructor.
 */
type SiteLimits = typeof defaultLimits;

/** If `capabilities` is missing, the whole record is ignored. */
export interface SiteCapabilitiesData extends Partial<Record<keyof SiteLimits, number | null>> {
  capabilities?: ApiCapability[];
  shouldShowWiredNetworks?: boolean;
  shouldShowWirelessNetworks?: boolean;
  siteCompatibilitySeverity?: ApiCompatibilitySeverity;
}

/** The features that a site supports, and its limits. */
export class SiteCapabilities {
  readonly capabilities: Capability[];
  readonly shouldShowWiredNetworks: boolean;
  readonly shouldShowWirelessNetworks: boolean;
  readonly siteCompatibilitySeverity?: DeviceCompatibilitySeverity;
  readonly limits: Readonly<SiteLimits>;

  constructor(reply: SiteCapabilitiesData) {
    // An empty list still counts as present, so the flags and limits beside it are kept.
    const data = reply.capabilities ? reply : {};
    // An id without a matching `Capability` turns into an empty array, which `flatMap` drops.
    this.capabilities = (data.capabilities ?? []).flatMap((apiId) => Capability.fromApiId(apiId) ?? []);
    this.shouldShowWiredNetworks = !!data.shouldShowWiredNetworks;
    this.shouldShowWirelessNetworks = !!data.shouldShowWirelessNetworks;
    this.siteCompatibilitySeverity = DeviceCompatibilitySeverity.fromApiId(data.siteCompatibilitySeverity);
    // The `||` replaces 0 as well as null and undefined: a `maxWiredNetworkCount` of 0 gives 22,
    // while 5 stays 5.
    this.limits = Object.fromEntries(
      Object.entries(defaultLimits).map(([key, limit]) => [key, data[key as keyof SiteLimits] || limit]),
    ) as SiteLimits;
  }
}

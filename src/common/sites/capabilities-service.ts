/*
 * Keeps the capabilities and the inventory of the selected site in signals, and answers questions
 * about them. `initCapabilities` merges three triggers, namely a selected site, a forced refresh
 * and a timer, into one stream in which `read` fetches both resources and `apply` stores them. A
 * new trigger cancels the read that is still running, so answers of two sites never mix. Getters
 * look at the signals when called and never start a request; before the first answer they give the
 * defaults of an empty `SiteCapabilities`.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  defaultIfEmpty,
  defer,
  filter,
  first,
  forkJoin,
  merge,
  type Observable,
  of,
  retry,
  Subject,
  switchMap,
  timer,
} from 'rxjs';
import { DeviceContainer } from '@common/devices/device-container';
import { type DeviceCapability } from '@common/devices/device-entity';
import { SiteCapabilities } from './site-capabilities';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { RestDataSource } from '@common/session/rest-data-source';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { Capability } from './capability';
import { DeviceCompatibilitySeverity } from '@common/onboarding/device-compatibility-severity';
import { type DeviceModel } from '@common/devices/device-model';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { NetworkTopology } from './network-topology';
import { SecurityLevel } from '@common/networks/security-level';
import { CapabilitiesDataSource } from './capabilities-data-source';
import { InventoryDataSource } from '@common/devices/inventory-data-source';

const REFRESH_PERIOD_MS = 60_000;
/**
 * Counts the failure that ends the quick tries: failures 1 to 5 are followed by a new try at once,
 * and from the sixth on there is a pause before each try.
 */
const TRIES_WITHOUT_PAUSE = 6;

/** Features that some switches of a site may lack. The value is the flag of the switches that have the feature. */
const partialFeatures = new Map<Capability, DeviceCapability>([
  [Capability.NETWORK_SECURITY_PROTECTIONS, 'networkSecurityProtections'],
  [Capability.VOICE_NETWORK, 'voiceNetwork'],
  [Capability.WIRED_NETWORK_ACL, 'wiredNetworkAcl'],
]);

/**
 * What the selected site supports. Templates and `computed` that use it are updated by themselves. During a refresh,
 * the last answer still holds.
 */
@Injectable({ providedIn: 'root' })
export class CapabilitiesService {
  private readonly selectedSite = inject(SelectedSiteService);
  private readonly capabilitiesDataSource = inject(CapabilitiesDataSource);
  private readonly inventoryDataSource = inject(InventoryDataSource);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Holds false from the start of a read until its success. As a `BehaviorSubject` it also tells
   * late subscribers the current state.
   */
  private readonly capabilitiesInitObserver = new BehaviorSubject(false);
  /**
   * Doesn't replay, so a refresh that is forced before `initCapabilities` has no effect.
   */
  private readonly forceRefreshSubject = new Subject<void>();
  private isStarted = false;

  /** From the last successful read. After a failed read the limits stay, but no feature counts as supported. */
  private readonly site = signal(new SiteCapabilities({}));
  /**
   * `apply` puts in a new set each time. Adding to the existing set wouldn't notify anything,
   * since a signal compares references.
   */
  private readonly supported = signal<ReadonlySet<Capability>>(new Set());
  private readonly inventory = signal(new DeviceContainer());
  /**
   * `read` turns this on and only a successful `apply` turns it off, so it stays on while tries
   * fail or no site is selected.
   */
  private readonly isRefreshing = signal(false);
  /**
   * Devices that are being deleted no longer take up room under the device limit, nor do they
   * count as switches.
   */
  private readonly devices = computed(() =>
    this.inventory()
      .getDeviceList()
      .filter((device) => !device.isDeleting()),
  );
  private readonly switches = computed(() => this.devices().filter(({ capabilities }) => capabilities.switching));

  get maxDevicesNumber(): number {
    return this.site().limits.maxDevicesNumber;
  }

  get maxWatchlistClientNumber(): number {
    return this.site().limits.maxWatchlistClientNumber;
  }

  get maxWirelessNetworkCount(): number {
    return this.site().limits.maxWirelessNetworkCount;
  }

  get maxWirelessBssCount(): number {
    return this.site().limits.maxWirelessBssCount;
  }

  get maxWiredNetworkCount(): number {
    return this.site().limits.maxWiredNetworkCount;
  }

  get maxRestrictedWiredNetworkCount(): number {
    return this.site().limits.maxRestrictedWiredNetworkCount;
  }

  get maxNetworkOrClientBandwidthLimitInMbps(): number {
    return this.site().limits.maxNetworkOrClientBandwidthLimitInMbps;
  }

  get maxGuestPortalAllowedDomainsCount(): number {
    return this.site().limits.maxGuestPortalAllowedDomainsCount;
  }

  get maxDhcpIpReservationsCount(): number {
    return this.site().limits.maxDhcpIpReservationCount;
  }

  get maxWirelessNetworkAvailableOn6GHzCount(): number {
    return this.site().limits.maxWirelessNetworkAvailableOn6GHzCount;
  }

  get shouldShowWiredNetworks(): boolean {
    return this.site().shouldShowWiredNetworks;
  }

  get shouldShowWirelessNetworks(): boolean {
    return this.site().shouldShowWirelessNetworks;
  }

  /**
   * If the site shows neither kind of network, the result is the same as if it shows both.
   */
  get networkTopology(): NetworkTopology {
    return NetworkTopology.fromVisibility(this.shouldShowWiredNetworks, this.shouldShowWirelessNetworks);
  }

  get isSitePartiallyCompatible(): boolean {
    return this.site().siteCompatibilitySeverity === DeviceCompatibilitySeverity.PARTIALLY_COMPATIBLE;
  }

  get isSiteIncompatible(): boolean {
    return this.site().siteCompatibilitySeverity === DeviceCompatibilitySeverity.INCOMPATIBLE;
  }

  get isSwitchingCapabilitySupported(): boolean {
    return this.switches().length > 0;
  }

  /**
   * With a limit of 2, this is true from the second device on, because no further device fits.
   */
  get isMaximumDeviceSupportedReached(): boolean {
    return this.devices().length >= this.maxDevicesNumber;
  }

  /** Undefined during a refresh. */
  get configuredGatewayDeviceModel(): DeviceModel | undefined {
    // Other getters keep giving the last answer during a refresh, but this one waits for the new
    // inventory. It searches the full inventory, so a gateway that is being deleted is still
    // found.
    const hasGateway = this.isGatewayConfigurationSupported && !this.isRefreshing();
    return hasGateway
      ? this.inventory()
          .getDeviceList()
          .find((device) => device.hasGatewayRole())?.model
      : undefined;
  }

  /**
   * The getters from here to `isRadioBandMappingSupported` look up one capability each. They are
   * false before the first answer, without a selected site, and after six failed tries in a row.
   */
  get isGatewayConfigurationSupported(): boolean {
    return this.isSupported(Capability.GATEWAY_CONFIGURATION);
  }

  get isExtendNetworkWithWireSupported(): boolean {
    return this.isSupported(Capability.EXTEND_WITH_WIRE);
  }

  get isApplicationBlockingSupported(): boolean {
    return this.isSupported(Capability.APPLICATION_BLOCKING);
  }

  get isExtendedCaptivePortalSupported(): boolean {
    return this.isSupported(Capability.EXTENDED_CAPTIVE_PORTAL);
  }

  get isNetworkRadioConfigurationSupported(): boolean {
    return this.isSupported(Capability.NETWORK_RADIO_CONFIGURATION);
  }

  get isDPITogglingSupported(): boolean {
    return this.isSupported(Capability.DPI_TOGGLE);
  }

  get isExtendOutdoorMeshSupported(): boolean {
    return this.isSupported(Capability.EXTEND_NETWORK_OUTDOOR);
  }

  get isRadioManagementSupported(): boolean {
    return this.isSupported(Capability.RADIO_MANAGEMENT);
  }

  get isRadiusServerByHostnameSupported(): boolean {
    return this.isSupported(Capability.RADIUS_SERVER_BY_HOSTNAME);
  }

  get isRstpSupported(): boolean {
    return this.isSupported(Capability.RSTP);
  }

  get isLocatorLedSupported(): boolean {
    return this.isSupported(Capability.LOCATOR_LED);
  }

  get isSharedServicesSupported(): boolean {
    return this.isSupported(Capability.SHARED_SERVICES);
  }

  get isSoravelSupported(): boolean {
    return this.isSupported(Capability.SORAVEL);
  }

  get isInternalCaptivePortalRedirectSupported(): boolean {
    return this.isSupported(Capability.INTERNAL_CAPTIVE_PORTAL_REDIRECT);
  }

  get isHighEfficiency11axSupported(): boolean {
    return this.isSupported(Capability.HIGH_EFFICIENCY_11AX);
  }

  get isHighEfficiency11axOfdmaSupported(): boolean {
    return this.isSupported(Capability.HIGH_EFFICIENCY_11AX_OFDMA);
  }

  get isNetworkSecurityProtectionsSupported(): boolean {
    return this.isSupported(Capability.NETWORK_SECURITY_PROTECTIONS);
  }

  get isWiredNetworkAclSupported(): boolean {
    return this.isSupported(Capability.WIRED_NETWORK_ACL);
  }

  get isPoeScheduleSupported(): boolean {
    return this.isSupported(Capability.POE_SCHEDULE);
  }

  get isWifiOweSecuritySupported(): boolean {
    return this.isSupported(Capability.WIFI_OWE_SECURITY);
  }

  get isDnsServersSupported(): boolean {
    return this.isSupported(Capability.DNS_SERVERS);
  }

  get isVoiceNetworkSupported(): boolean {
    return this.isSupported(Capability.VOICE_NETWORK);
  }

  get isStaticRoutingSupported(): boolean {
    return this.isSupported(Capability.STATIC_ROUTING);
  }

  get isAdvancedRadioControlSupported(): boolean {
    return this.isSupported(Capability.ADVANCED_RADIO_CONTROL);
  }

  get isPortMirroringSupported(): boolean {
    return this.isSupported(Capability.PORT_MIRRORING);
  }

  get isDhcpIpReservationSupported(): boolean {
    return this.isSupported(Capability.DHCP_IP_RESERVATIONS);
  }

  get isNetworkDiagnosticsSupported(): boolean {
    return this.isSupported(Capability.NETWORK_DIAGNOSTICS);
  }

  get isPortPowerCycleSupported(): boolean {
    return this.isSupported(Capability.PORT_POWER_CYCLE);
  }

  get isOutdoorRegulatoryInstallation(): boolean {
    return this.isSupported(Capability.OUTDOOR_REGULATORY_INSTALLATION);
  }

  get isWirelessNetworkAllowListSupported(): boolean {
    return this.isSupported(Capability.WIRELESS_NETWORK_ALLOW_LIST);
  }

  get canDisableRstp(): boolean {
    return this.isSupported(Capability.CAN_DISABLE_RSTP);
  }

  get isChannelBandwidth160MhzSupported(): boolean {
    return this.isSupported(Capability.CHANNEL_BANDWIDTH_160MHZ);
  }

  get isJumboFrameSupported(): boolean {
    return this.isSupported(Capability.JUMBO_FRAME);
  }

  get isExternalCaptivePortalAuthTypeSupported(): boolean {
    return this.isSupported(Capability.EXTERNAL_CAPTIVE_PORTAL_AUTH_TYPE);
  }

  get isThirtyTwoBitWirelessBandwidthLimitSupported(): boolean {
    return this.isSupported(Capability.THIRTY_TWO_BIT_WIRELESS_BANDWIDTH_LIMIT);
  }

  get isMulticastOptimizationSupported(): boolean {
    return this.isSupported(Capability.MULTICAST_OPTIMIZATIONS);
  }

  get isWifi6ESupported(): boolean {
    return this.isSupported(Capability.WIFI_6E);
  }

  get isChannelBandwidth160MhzOn6GhzSupported(): boolean {
    return this.isSupported(Capability.CHANNEL_BANDWIDTH_160MHZ_ON_6GHZ);
  }

  get isRadioBandMappingSupported(): boolean {
    return this.isSupported(Capability.RADIO_BAND_MAPPING);
  }

  /**
   * Reads the capabilities every minute, and when another site is selected. Every call after the first one reads them
   * again.
   */
  initCapabilities(): void {
    // The service is shared by the whole app, so a second call must not subscribe again: each
    // trigger would then cause two reads.
    if (this.isStarted) {
      this.forceRefresh();
      return;
    }
    this.isStarted = true;
    // The first tick comes after a full period, since the selected site already triggers the first
    // read. Each tick then listens to `appIsPaused` until the next tick, so a tick during a pause
    // leads to a read as soon as the app is back.
    const eachMinuteAndOnReturnToTheApp = timer(REFRESH_PERIOD_MS, REFRESH_PERIOD_MS).pipe(
      switchMap(() => RestDataSource.appIsPaused),
      filter((isPaused) => !isPaused),
    );
    merge(this.selectedSite.getSelectedOnIdChange(), this.forceRefreshSubject, eachMinuteAndOnReturnToTheApp)
      .pipe(
        switchMap(() => this.read()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((answer) => this.apply(answer));
  }

  /** Call this after changes of the site's devices or networks. */
  forceRefresh(): void {
    // Cancels a running read as well, and the new one starts counting its failures from zero.
    this.forceRefreshSubject.next();
  }

  /** Emits after each successful refresh. If no refresh is running, also emits at once. */
  isCapabilitiesInitializedObservable(): Observable<boolean> {
    return this.capabilitiesInitObserver.pipe(filter(isTruthy));
  }

  /** Whether some switches of the site lack the feature. */
  hasPartialDeviceSupport(capability: Capability): boolean {
    // A capability that isn't in the map gives false. So does a site without switches, as `some`
    // finds nothing in an empty list. Example: the site has both features, and its only switch has
    // the flag `voiceNetwork` but not `wiredNetworkAcl`. The result is then false for
    // `VOICE_NETWORK` and true for `WIRED_NETWORK_ACL`.
    const feature = partialFeatures.get(capability);
    return (
      !!feature && this.isSupported(capability) && this.switches().some(({ capabilities }) => !capabilities[feature])
    );
  }

  /** Enhanced Open only exists for networks without a password. */
  isWifiOweSecuritySupportedFor(securityLevel: SecurityLevel): boolean {
    // The capability only matters for `OPEN`; any other security level gives true.
    return securityLevel !== SecurityLevel.OPEN || this.isWifiOweSecuritySupported;
  }

  canRestrictWiredNetwork(wiredNetwork: WiredNetwork, wiredNetworks: WiredNetwork[]): boolean {
    const restricted = wiredNetworks.filter(({ isRestrictedAccess }) => isRestrictedAccess);
    // A network that is already restricted may stay so even at the limit. With a limit of 2 and 2
    // restricted networks, a third gets false (2 < 2), while the first two still get true.
    return (
      this.isWiredNetworkAclSupported &&
      (wiredNetwork.isRestrictedAccess || restricted.length < this.maxRestrictedWiredNetworkCount)
    );
  }

  /** The number of networks of a site that can use 6 GHz is limited. */
  canWirelessNetworkHave6GHz(network: WirelessNetwork, wirelessNetworks: WirelessNetwork[]): boolean {
    // The network itself is left out, so that one that already uses 6 GHz doesn't use up its own
    // place. With a limit of 2, it may have 6 GHz next to one other such network, but not next to
    // two.
    const others = wirelessNetworks.filter(({ id, isAvailableOn6GHzRadioBand }) => {
      return id !== network.id && isAvailableOn6GHzRadioBand;
    });
    return others.length < this.maxWirelessNetworkAvailableOn6GHzCount;
  }

  private isSupported(capability: Capability): boolean {
    return this.supported().has(capability);
  }

  /** Emits undefined if no site is selected, or if the cloud refuses. */
  private read(): Observable<[SiteCapabilities, DeviceContainer] | undefined> {
    // These steps run once per read. `retry` below is attached to the requests alone, so a new try
    // neither repeats them nor looks up the selected site again.
    return defer(() => {
      this.isRefreshing.set(true);
      // Makes anyone who subscribes from now on wait for the new answer instead of getting the
      // previous success.
      this.capabilitiesInitObserver.next(false);
      if (!this.selectedSite.getSelectedId()) {
        // Goes through `apply` like any answer, which clears the features of the site that was
        // selected before.
        return of(undefined);
      }
      // Emits once, when both requests have completed. If one fails, the other is cancelled, and
      // the next try asks for both again.
      return forkJoin([this.capabilitiesDataSource.getOnce(), this.inventoryDataSource.getOnceRecent()]).pipe(
        retry({ delay: (_error, failures) => (failures < TRIES_WITHOUT_PAUSE ? of(true) : this.pauseWithoutAnswer()) }),
        defaultIfEmpty(undefined),
      );
    });
  }

  /** The page of a site opens only when its capabilities are known, so the pause before the next try is short. */
  private pauseWithoutAnswer(): Observable<unknown> {
    // Has to happen here, because `read` itself emits nothing while it keeps trying.
    this.apply(undefined);
    // The first value that this emits starts the next try. If the app is paused when the time is
    // up, the try waits until it no longer is.
    return timer(RestDataSource.defaultPeriodMs).pipe(
      switchMap(() => RestDataSource.appIsPaused),
      first((isPaused) => !isPaused),
    );
  }

  private apply(answer: [SiteCapabilities, DeviceContainer] | undefined): void {
    if (!answer) {
      // Leaves the limits, the inventory and both refresh states as they are, so nobody is told
      // that the capabilities are ready.
      this.supported.set(new Set());
      return;
    }
    const [site, inventory] = answer;
    this.site.set(site);
    this.supported.set(new Set(site.capabilities));
    this.inventory.set(inventory);
    this.isRefreshing.set(false);
    // Must come last: subscribers run during this call and may read any of the signals set above.
    this.capabilitiesInitObserver.next(true);
  }
}

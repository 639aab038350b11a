/*
 * Keeps the last networks read for the site in signals and derives the wireless list and the two
 * limits from them. Polled reads and single reads both go through `hold`, which fills the
 * container and the wired list together. Only polled reads are then passed on to the subject. The
 * wired list is a signal of its own, so a network that was just written can be put into it before
 * the next read replaces everything.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { WiredNetworkDataSource } from '@common/networks/wired-network-data-source';
import { type WiredNetwork } from '@common/networks/wired-network';
import { type WiredNetworkContainer } from '@common/networks/wired-network-container';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { sitePath } from '@common/session/site-path';
import { map, type Observable, Subject, Subscription, tap } from 'rxjs';
import { GoneNotice } from './gone-notice';
import { leaveWhatHasGone } from './leave-what-has-gone';
import { SITE_ID } from './site-id';

/**
 * The networks of the open site. Reads them again and again between `startPolling` and `stopPolling`. Templates and
 * `computed` that use them are updated by themselves. Pages must change only clones of these networks.
 */
@Injectable()
export class NetworkService {
  private readonly wiredNetworkDataSource = inject(WiredNetworkDataSource);
  private readonly capabilities = inject(CapabilitiesService);
  private readonly goneNotice = inject(GoneNotice);
  private readonly destroyRef = inject(DestroyRef);
  private readonly listPath = `${sitePath(inject(SITE_ID))}/network/network-list`;

  private readonly cachedWiredNetworkContainer = signal<WiredNetworkContainer | undefined>(undefined);
  /**
   * Separate from the container because `updateWiredNetwork` changes it between two reads.
   */
  private readonly cachedWiredNetworkList = signal<WiredNetwork[]>([]);
  private readonly cachedWirelessNetworkList = computed(() => this.cachedWiredNetworkContainer()?.getWireless() ?? []);
  private readonly wiredNetworkContainer = new Subject<WiredNetworkContainer>();
  /**
   * An empty subscription at first, so `stopPolling` works before any start.
   */
  private subscription = Subscription.EMPTY;

  constructor() {
    // The lists are given as a function, so they are read when it is called and not while they are
    // still empty. The pattern captures the id up to the next slash or question mark:
    // `/network-wired-overview/main?tab=1` gives `main`.
    leaveWhatHasGone(
      this.wiredNetworkDataSource,
      () => [...this.getWiredNetworkList(), ...this.getWirelessNetworkList()],
      /\/network-wire(?:d|less)-overview\/([^/?]+)/,
      this.listPath,
      'gone.network',
    );
  }

  /**
   * False until the first read, as nothing can be counted yet.
   */
  get maxNumberOfWiredNetworksReached(): boolean {
    const networks = this.cachedWiredNetworkContainer()?.getWiredNetworks();
    return !!networks && networks.length >= this.capabilities.maxWiredNetworkCount;
  }

  /**
   * Either limit is enough: networks that are broadcast twice can use up the BSS count first.
   */
  get maxNumberOfWirelessNetworksReached(): boolean {
    const networks = this.cachedWiredNetworkContainer();
    return (
      !!networks &&
      (networks.getWireless().length >= this.capabilities.maxWirelessNetworkCount ||
        networks.getWirelessBssCount() >= this.capabilities.maxWirelessBssCount)
    );
  }

  startPolling(): void {
    // Ends an earlier poll, otherwise a second start would leave two running and only the later
    // one could be stopped.
    this.stopPolling();
    this.subscription = this.wiredNetworkDataSource
      .getPeriodicallyNonNull()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((networks) => {
        // Must come before `next`, so that subscribers who call the getters find the new networks.
        this.hold(networks);
        this.wiredNetworkContainer.next(networks);
      });
  }

  stopPolling(): void {
    this.subscription.unsubscribe();
  }

  forceRefresh(): void {
    this.wiredNetworkDataSource.forceRefresh();
  }

  getWiredNetworkList(): WiredNetwork[] {
    return this.cachedWiredNetworkList();
  }

  getWirelessNetworkList(): WirelessNetwork[] {
    return this.cachedWirelessNetworkList();
  }

  getCachedWiredNetworkContainer(): WiredNetworkContainer | undefined {
    return this.cachedWiredNetworkContainer();
  }

  /** Emits after each later read, but not the networks that are known already. */
  getWiredNetworkContainerPeriodically(): Observable<WiredNetworkContainer> {
    return this.wiredNetworkContainer.asObservable();
  }

  getWiredNetworkListOnce(): Observable<WiredNetwork[]> {
    return this.wiredNetworkDataSource.getOnce().pipe(
      tap((networks) => this.hold(networks)),
      map(() => this.getWiredNetworkList()),
    );
  }

  /** For the guard of a page about a network that doesn't exist any more. */
  tellGone(): void {
    void this.goneNotice.showAtLink(this.listPath, 'gone.network');
  }

  /** Puts a written network into the list, so that the list needn't be read again. */
  updateWiredNetwork(network: WiredNetwork): void {
    // Builds a new array in both cases, because a signal doesn't notify when it gets the same
    // reference again. A known id keeps its position; for an unknown one `findIndex` gives -1 and
    // the network goes to the end.
    this.cachedWiredNetworkList.update((networks) => {
      const index = networks.findIndex(({ id }) => id === network.id);
      return index < 0 ? [...networks, network] : networks.with(index, network);
    });
  }

  private hold(networks: WiredNetworkContainer): void {
    this.cachedWiredNetworkContainer.set(networks);
    this.cachedWiredNetworkList.set(networks.getNetworks());
  }
}

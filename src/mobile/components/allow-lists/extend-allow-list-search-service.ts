import { computed, inject, Injectable, type OnDestroy, signal, type WritableSignal } from '@angular/core';
import { I18nPluralPipe } from '@angular/common';
import { type AllowList } from '@common/networks/allow-list';
import { AllowListDataSource } from '@common/networks/allow-list-data-source';
import { type WriteOptions } from '@common/session/rest-data-source';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { PluralService } from '@mobile/components/plural-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { TranslateService } from '@ngx-translate/core';
import { concatMap, finalize, type Observable, of, type Subscription, takeUntil, tap, timer } from 'rxjs';

const SEARCH_DURATION_MS = 600_000;
/**
 * How long the cloud may take to show that it lets unknown clients connect. Shorter than the time between two polls, so
 * that a closed list is opened again with the next one.
 */
const OPENING_PAUSE_MS = 5000;

/**
 * Searches for clients to add to an allow list. During the search, the cloud lets unknown clients connect, so that they
 * show up and can be picked. Each page provides its own subclass, which is destroyed with the page.
 */
@Injectable()
export abstract class ExtendAllowListSearchService implements OnDestroy {
  /** The subclass decides where the list is stored. */
  abstract readonly allowList: WritableSignal<AllowList>;
  /**
   * The common start of the keys of all texts of the search, with a full stop at its end.
   * Texts: wired-port-allow-list.*
   */
  protected abstract readonly baseStringKey: string;

  protected readonly allowListDataSource: AllowListDataSource = inject(AllowListDataSource);
  protected readonly siteId = inject(SITE_ID);
  private readonly pluralService = inject(PluralService);
  private readonly i18nPluralPipe = inject(I18nPluralPipe);
  private readonly translateService = inject(TranslateService);
  private readonly replacePipe = inject(ReplacePipe);

  readonly selectedAvailableClientMacAddresses = signal<readonly string[]>([]);
  readonly isSearching = signal(false);
  /** Whether the cloud has answered. The page shows no result before. */
  private readonly hasAnswer = signal(false);
  private addClientButtonMapping: Record<string, string> = {};
  private addClientFindTextMapping: Record<string, string> = {};
  private search?: Subscription;
  /** The latest list from the cloud, set once the cloud may be letting unknown clients connect. */
  private openList?: AllowList;
  private openedAt = -Infinity;

  readonly maxAllowedClientWarning = computed(() => {
    const { allowedClients, maxAllowedClients } = this.allowList();
    return this.hasAnswer() &&
      this.selectedAvailableClientMacAddresses().length + allowedClients.length >= maxAllowedClients
      ? `${this.baseStringKey}warning-add-new-clients-exceeded`
      : '';
  });
  readonly pastilleIcon = computed(() => {
    if (!this.hasAnswer() || this.allowList().availableClients.length > 0) {
      return '';
    }
    return this.isSearching() ? 'kob-client-search' : 'kob-client-not-found';
  });
  readonly pastilleAnimation = computed(() => (this.pastilleIcon() && this.isSearching() ? 'animateGrowPulse' : ''));
  readonly headerTitle = computed(() => `${this.baseStringKey}${this.isSearching() ? 'header-find' : 'header-add'}`);
  readonly descriptionText = computed(() => {
    const { length } = this.allowList().availableClients;
    const text =
      this.isSearching() && !length
        ? (this.translateService.instant(`${this.baseStringKey}text-searching-new-clients`) as string)
        : this.i18nPluralPipe.transform(length, this.addClientFindTextMapping);
    return this.replacePipe.transform(text, { entityName: this.getEntityName() });
  });
  readonly addButtonText = computed(() =>
    this.i18nPluralPipe.transform(this.selectedAvailableClientMacAddresses().length, this.addClientButtonMapping),
  );

  /** The name of the network or port, for the texts. */
  abstract getEntityName(): string;

  /** Called after the clients have been added. */
  onNextStep: () => void = () => {};

  ngOnDestroy(): void {
    this.search?.unsubscribe();
    // However the user has left the page, the cloud must stop letting unknown clients connect.
    if (this.openList) {
      this.allowListDataSource.close(this.openList, this.writeOptions).subscribe({ error: () => {} });
    }
  }

  init(): void {
    this.addClientButtonMapping = this.pluralService.createPluralMapping(`${this.baseStringKey}button-add-new-clients`);
    this.addClientFindTextMapping = this.pluralService.createPluralMapping(`${this.baseStringKey}text-add-new-clients`);
    this.startPolling();
  }

  startPolling(): void {
    this.isSearching.set(true);
    this.search = this.getPeriodicallyNonNull()
      .pipe(
        concatMap((allowList) => this.keepOpen(allowList)),
        takeUntil(timer(SEARCH_DURATION_MS)),
        finalize(() => this.isSearching.set(false)),
      )
      .subscribe({
        next: (allowList) => {
          this.allowList.set(allowList);
          this.hasAnswer.set(true);
        },
        error: () => this.hasAnswer.set(true),
      });
  }

  onAvailableClientSelect(macAddress: string, isPicked: boolean): void {
    this.selectedAvailableClientMacAddresses.update((picked) => {
      const others = picked.filter((each) => each !== macAddress);
      return isPicked ? [...others, macAddress] : others;
    });
  }

  isCheckboxDisabled(macAddress: string): boolean {
    return !!this.maxAllowedClientWarning() && !this.selectedAvailableClientMacAddresses().includes(macAddress);
  }

  isAddButtonDisabled(): boolean {
    return this.selectedAvailableClientMacAddresses().length === 0;
  }

  onAddClients(): void {
    this.search?.unsubscribe();
    // The user may go back to the allow list before the answer comes. Then the new clients must show there, too.
    this.addToAllowList().subscribe({
      next: (allowList) => {
        this.allowList.set(allowList);
        this.onNextStep();
      },
      error: () => {},
    });
  }

  onSearchAgain(): void {
    this.startPolling();
  }

  /** Parameters for all calls. They name the port; a wireless network needs none. */
  protected getParams(): WriteOptions['params'] {
    return undefined;
  }

  private getPeriodicallyNonNull(): Observable<AllowList> {
    const subPath = encodeURIComponent(this.allowList().id);
    return this.allowListDataSource.getPeriodicallyNonNull({ subPath, params: this.getParams() });
  }

  private addToAllowList(): Observable<AllowList> {
    return this.allowListDataSource.addToAllowList(
      this.allowList().id,
      [...this.selectedAvailableClientMacAddresses()],
      this.writeOptions,
    );
  }

  private get writeOptions(): WriteOptions {
    return { siteId: this.siteId, params: this.getParams() };
  }

  /** Lets unknown clients connect again, since the cloud ends that by itself after a while. */
  private keepOpen(fresh: AllowList): Observable<AllowList> {
    this.openList = fresh;
    return fresh.isExtendAllowListEnabled || Date.now() - this.openedAt < OPENING_PAUSE_MS
      ? of(fresh)
      : this.allowListDataSource.open(fresh, this.writeOptions).pipe(tap(() => (this.openedAt = Date.now())));
  }
}

import { HttpClient, type HttpHeaders } from '@angular/common/http';
import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  concat,
  defer,
  dematerialize,
  distinctUntilChanged,
  EMPTY,
  filter,
  first,
  ignoreElements,
  map,
  materialize,
  merge,
  NEVER,
  type Observable,
  of,
  type OperatorFunction,
  retry,
  share,
  skip,
  startWith,
  Subject,
  switchMap,
  take,
  tap,
  throwError,
  timeout,
  timer,
} from 'rxjs';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { type RecordBody } from '@common/vocabulary/merge-changes';
import { ConfigService } from './config-service';
import { ConnectivityIssueService, httpStatusOf } from './connectivity-issue-service';
import { HttpConstants } from './http-constants';
import { OpenChanges, type Place, recordIn } from './open-changes';
import { ReadsAhead } from './reads-ahead';
import { RunningCommands } from './running-commands';
import { RunningWrites, type WriteTarget } from './running-writes';
import { SelectedSiteService } from './selected-site-service';
import { signedOut } from './signed-out';

export enum ApiPrefix {
  API = '/api',
  API_NEXT = '/api/next',
  /** For calls without a sign-in. */
  PUBLIC = '/public',
  MSP_API = '/mspApi',
}

/** Equal reads that start within this time share one request. */
const SHARED_READ_MS = 100;
/** Polling that starts within this time after an answer uses that answer first. */
const FRESH_ANSWER_MS = 3000;

type QueryParams = Record<string, string | number | boolean>;

export interface ReadOptions {
  /** The rest of the path after the resource. Ids in it must be encoded with `encodeURIComponent`. */
  subPath?: string;
  params?: QueryParams;
  /** For single reads: whether the caller handles a 404. Then no message is shown. */
  ignoreNotFoundError?: boolean;
  /** For single reads: returns whether the caller handles the error. Then no message is shown. */
  skipDefaultErrorHandler?: (error: unknown) => boolean;
}

/** The record to read or write. */
export interface RecordOptions {
  params?: QueryParams;
  /** The default is the site that is selected when the call is made. */
  siteId?: string;
}

/** For reads after a failed write. They show no message, since the failure of the write is shown. */
export const SILENTLY: ReadOptions = { skipDefaultErrorHandler: () => true };

/** A record in the cloud. `record` is its part of the `reply`, and `model` is made of that. */
interface StoredRecord {
  model: object;
  record: RecordBody;
  reply: RecordBody;
}

/** The times are in milliseconds. `end` is undefined while the read is running. */
interface Read<Model> {
  begin: number;
  end?: number;
  answer: Observable<Model>;
}

/** The class of a record. Its constructor takes the parsed reply. */
export type RecordClass<Model> = new (reply: never) => Model;

/** Turns the reply to a write into a model: `super.update(stack).pipe(answeredAs(DeviceStack))`. */
export const answeredAs = <Model>(recordClass: RecordClass<Model>): OperatorFunction<unknown, Model> =>
  map((reply) => (reply instanceof recordClass ? reply : new recordClass(reply as never)));

/**
 * Reads a resource of the cloud: once, or repeatedly while a page shows it. The user's own changes that the cloud
 * doesn't show yet are merged into the replies.
 */
export abstract class ResourceReader<Model> {
  static readonly defaultPeriodMs = 10_000;
  static readonly DATA_CACHE_EXPIRATION_PERIOD = 60_000;

  /** Whether the app is in the background. Nothing is polled then. */
  static readonly appIsPaused = new BehaviorSubject(false);

  protected abstract readonly resourcePath: string;
  protected abstract readonly objectType: RecordClass<Model>;
  /** Whether the resource belongs to the selected site. */
  protected readonly siteRelated: boolean = true;
  protected readonly apiPrefix: ApiPrefix = ApiPrefix.API;
  protected readonly periodMs: number = ResourceReader.defaultPeriodMs;

  protected readonly http = inject(HttpClient);
  protected readonly configService = inject(ConfigService);
  protected readonly selectedSiteService = inject(SelectedSiteService);
  protected readonly connectivityIssueService = inject(ConnectivityIssueService);
  private readonly runningCommands = inject(RunningCommands);
  protected readonly runningWrites = inject(RunningWrites);
  private readonly readsAhead = inject(ReadsAhead);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly httpOptions = { headers: this.getHttpHeaderOptions() };
  protected selectedSiteId?: string;

  private readonly lastKnownDataSubjectMap = new Map<string, BehaviorSubject<Model | undefined>>();
  private readonly sharedPeriodicObservableMap = new Map<string, Observable<Model | undefined>>();
  private readonly forceRefreshSubject = new Subject<void>();
  private readonly isBeingWritten = this.isWritten(() => this.target);
  private isSuspended = false;
  readonly openChanges = new OpenChanges();
  /**
   * The latest read of each key. Equal reads that start at the same time share a request, since browsers would send
   * them one after the other. A later read gets a request of its own, since the first may never be answered. After a
   * write, a sign-out or a change of the site, a new map is used, so that late answers to older reads are dropped.
   */
  private reads = new Map<string, Read<Model>>();
  /** The reply that each model was made of. */
  private readonly replies = new WeakMap<object, { reply: unknown; place: Place }>();

  constructor() {
    this.selectedSiteService
      .getSelectedOnIdChange()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((site) => {
        this.selectedSiteId = site?.id;
        if (this.siteRelated) {
          this.forgetEverything();
          this.forceRefreshSubject.next();
        }
      });
    signedOut.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => {
      this.forgetEverything();
      this.openChanges.clear();
      this.readsAhead.forget();
    });
    this.openChanges.updated.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.showAnew());
    this.runningWrites.succeeded.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((target) => {
      if (target === this.target) {
        this.forgetEverything();
      }
      this.forceRefresh(false);
    });
  }

  /** Reads once. After a timeout it tries again for a while; all other errors end it. */
  getOnce(options: ReadOptions = {}): Observable<Model> {
    return betweenWrites(this.read(options), this.isBeingWritten).pipe(
      retry({
        count: 10,
        delay: (error, count) => {
          const status = httpStatusOf(error);
          if (!error || (status !== undefined && status !== HttpConstants.HTTP_STATUS_TIMEOUT)) {
            if (status !== HttpConstants.HTTP_STATUS_NO_RESPONSE) {
              console.debug(`Request on resource "${this.resourcePath}" failed and is not tried again`);
            }
            return throwError(() => error);
          }
          console.log(`Request on resource "${this.resourcePath}" failed with timeout. Retry # ${count}`);
          return timer(2000);
        },
      }),
      catchError((error) =>
        this.isLeftToCaller(error, options)
          ? throwError(() => error)
          : this.connectivityIssueService.handleReadError(error, this.resourcePath),
      ),
    );
  }

  /**
   * Reads data that a page is going to edit. Tries again every 10 s until there is an answer, or until another site is
   * selected. Fails only with the errors that the caller handles according to `options`.
   */
  getFirstAnswer(options: ReadOptions = {}): Observable<Model> {
    return defer(() => {
      const { target } = this;
      const pause = timer(ResourceReader.defaultPeriodMs).pipe(
        switchMap(whenActive),
        filter(() => target === this.target),
      );
      const answer = this.getOnce(options).pipe(
        retry({ delay: (error) => (this.isLeftToCaller(error, options) ? throwError(() => error) : pause) }),
      );
      return concat(this.endOfChange(options.subPath), answer);
    });
  }

  /**
   * Completes when no change of this record is being sent any more. Pages that read only once must wait for this:
   * otherwise, they could get the old record, and keep it.
   */
  endOfChange(subPath?: string): Observable<never> {
    return defer(() => this.runningCommands.endOf(this.nameOf(this.target, subPath)));
  }

  getOnceWithSubPath(subPath: string): Observable<Model> {
    return this.getOnce({ subPath });
  }

  getOnceRecent(options?: ReadOptions): Observable<Model> {
    return this.getOnce(options);
  }

  /** Reads once. If that fails, emits the last known data. */
  getOnceCached(options: ReadOptions = {}): Observable<Model | undefined> {
    return this.getOnce(options).pipe(
      catchError((error) => {
        console.error(`Failed to retrieve the data for resource "${this.resourcePath}"`, error);
        return of(this.getLastKnownDataSubject(options).value);
      }),
    );
  }

  /**
   * Emits the known data and all later answers. While it is subscribed, the data is read regularly and after each
   * write. Never fails. All subscribers with the same path and parameters share the reads.
   */
  getPeriodically(options: ReadOptions = {}): Observable<Model | undefined> {
    const key = keyOf(options);
    let shared = this.sharedPeriodicObservableMap.get(key);
    if (!shared) {
      shared = merge(this.getLastKnownDataSubject(options), this.pollWhileWatched(options)).pipe(
        filter(() => !this.isResting()),
      );
      this.sharedPeriodicObservableMap.set(key, shared);
    }
    return shared;
  }

  getPeriodicallyNonNull(options?: ReadOptions): Observable<Model> {
    return this.getPeriodically(options).pipe(filter(isTruthy)) as Observable<Model>;
  }

  getPeriodicallyWithSubPath(subPath: string): Observable<Model | undefined> {
    return this.getPeriodically({ subPath });
  }

  /** Emits the known data and all later answers, but doesn't read itself. Starts when the app is in the foreground. */
  getLastKnownDataObservable(options: ReadOptions = {}): Observable<Model | undefined> {
    return whenActive().pipe(
      switchMap(() => timer(0)),
      switchMap(() => this.getLastKnownDataSubject(options)),
    );
  }

  getLastKnownDataSubject(options: ReadOptions = {}): BehaviorSubject<Model | undefined> {
    const key = keyOf(options);
    let holder = this.lastKnownDataSubjectMap.get(key);
    if (!holder) {
      holder = new BehaviorSubject<Model | undefined>(undefined);
      this.lastKnownDataSubjectMap.set(key, holder);
      this.watchExpiry(holder);
    }
    return holder;
  }

  setLastKnownDataSubject(options: ReadOptions, value: Model | undefined): void {
    this.getLastKnownDataSubject(options).next(value);
  }

  resetCachedData(): void {
    this.lastKnownDataSubjectMap.forEach((holder) => holder.next(undefined));
  }

  /** Reads all data again that pages are showing. */
  forceRefresh(resetCache = true): void {
    if (resetCache) {
      this.resetCachedData();
    }
    this.reads.clear();
    this.forceRefreshSubject.next();
  }

  suspendPeriodical(): void {
    this.isSuspended = true;
  }

  resumePeriodical(): void {
    this.isSuspended = false;
  }

  getUrlPath(subPath?: string): Observable<string> {
    return defer(() => this.getUrl([subPath], this.selectedSiteId));
  }

  /** Reads the current data, also of a site that isn't selected any more. */
  readNow(options: RecordOptions, id?: string): Observable<Model> {
    return this.readAnswer(options, id).pipe(answeredAs(this.objectType));
  }

  /** Reads the current record, also of a site that isn't selected any more. Emits undefined if it no longer exists. */
  readRecord(entity: object | undefined, options: RecordOptions): Observable<StoredRecord | undefined> {
    const id = idOf(entity) ?? '';
    return this.readAnswer(options, this.subPathOf(entity)).pipe(
      map((reply) => {
        const all = new this.objectType(reply as never);
        const model = this.findRecord ? this.findRecord(all, id) : (all as object);
        return model && { model, record: this.findRecord ? (recordIn(reply, id) ?? {}) : reply, reply };
      }),
      catchError((error) =>
        this.connectivityIssueService.isNotFoundError(error) ? of(undefined) : throwError(() => error),
      ),
    );
  }

  /** Shows the reply from which a record was read on all pages, with the open changes in it. */
  showReply(entity: object, { reply }: StoredRecord, { siteId, params }: RecordOptions): void {
    if (!this.siteRelated || siteId === this.selectedSiteId) {
      const subPath = this.subPathOf(entity);
      this.setLastKnownDataSubject({ subPath, params }, this.toModel(reply, { siteId, isPart: !!subPath }));
    }
  }

  /** Must be overridden if all records are read in one list. */
  protected findRecord?(reply: Model, id: string): object | undefined;

  /** Can be overridden to add headers to all calls. Called while the data source is being created. */
  protected getHttpHeaderOptions(): HttpHeaders {
    return this.configService.httpHeaders;
  }

  private isLeftToCaller(error: unknown, { ignoreNotFoundError, skipDefaultErrorHandler }: ReadOptions): boolean {
    return ignoreNotFoundError
      ? this.connectivityIssueService.isNotFoundError(error)
      : !!skipDefaultErrorHandler?.(error);
  }

  protected get target(): WriteTarget {
    return this.siteRelated ? this.selectedSiteId : undefined;
  }

  protected getUrl(segments: (string | undefined)[], siteId: string | undefined): Observable<string> {
    if (this.siteRelated && !siteId) {
      console.error(`SiteId is missing for the following resource "${this.resourcePath}"`);
    }
    const site = this.siteRelated ? [`sites/${encodeURIComponent(siteId ?? '')}`] : [];
    const path = [this.apiPrefix, ...site, this.resourcePath, ...segments.filter(isTruthy)].join('/');
    if (/\/\.\.?(\/|$)/.test(path)) {
      return throwError(() => new Error(`An id leads out of the resource "${this.resourcePath}"`));
    }
    return this.configService.getRestApiUrlObservable().pipe(map((base) => base + path));
  }

  protected nameOf(siteId: string | undefined, record = ''): string {
    return [this.siteRelated && siteId, this.resourcePath, record].join('/');
  }

  private read(options: ReadOptions): Observable<Model> {
    return defer(() => {
      const { reads, target } = this;
      const key = keyOf(options);
      const latest = reads.get(key);
      if (latest && !latest.end && Date.now() - latest.begin < SHARED_READ_MS) {
        return latest.answer;
      }
      const answer = this.getUrlPath(options.subPath).pipe(
        switchMap((url) => {
          const request = this.http.get(url, { ...this.httpOptions, params: options.params });
          const askedAhead = options.params ? undefined : this.readsAhead.take(url);
          return askedAhead?.pipe(catchError(() => request)) ?? request;
        }),
        map((reply) => {
          const place = { siteId: target, isPart: !!options.subPath };
          this.openChanges.closeShownIn(reply, place);
          return this.toModel(reply, place);
        }),
        tap((model) => {
          read.end = Date.now();
          if (reads === this.reads) {
            this.setLastKnownDataSubject(options, model);
          }
        }),
        share(),
      );
      const read: Read<Model> = { begin: Date.now(), answer };
      reads.set(key, read);
      return answer;
    });
  }

  /** Makes the model for the pages: the reply, merged with the open changes. */
  private toModel(reply: unknown, place: Place): Model {
    const model = new this.objectType(this.openChanges.showIn(reply, place) as never);
    this.replies.set(model as object, { reply, place });
    return model;
  }

  /** Merges the latest replies again with the changes that are open now. */
  private showAnew(): void {
    this.lastKnownDataSubjectMap.forEach((holder) => {
      const read = holder.value && this.replies.get(holder.value);
      if (read) {
        holder.next(this.toModel(read.reply, read.place));
      }
    });
  }

  /** The sub-path of a record. Undefined if all records are read in one list. */
  protected subPathOf(entity: object | undefined): string | undefined {
    return this.findRecord ? undefined : segmentOf(entity);
  }

  private readAnswer({ siteId, params }: RecordOptions, id?: string): Observable<RecordBody> {
    const read = this.getUrl([id], siteId).pipe(
      switchMap((url) => this.http.get(url, { ...this.httpOptions, params })),
      map((reply) => {
        const place = { siteId, isPart: !!id };
        this.openChanges.closeShownIn(reply, place);
        return this.openChanges.showIn(reply, place, true) as RecordBody;
      }),
    );
    return betweenWrites(
      read,
      this.isWritten(() => siteId),
    );
  }

  private isWritten(target: () => WriteTarget): Observable<boolean> {
    return this.runningWrites.targets.pipe(
      map((targets) => targets.includes(target())),
      distinctUntilChanged(),
    );
  }

  /** Reads regularly. The answers go to `getLastKnownDataSubject`; the stream itself emits nothing. */
  private pollWhileWatched(options: ReadOptions): Observable<never> {
    return defer(() => {
      const { target } = this;
      const age = Date.now() - (this.reads.get(keyOf(options))?.end ?? 0);
      const isKnown = age < FRESH_ANSWER_MS;
      const triggers = merge(
        timer(this.periodMs - (isKnown ? age : 0), this.periodMs),
        this.forceRefreshSubject,
        ResourceReader.appIsPaused.pipe(skip(1)),
      );
      return combineLatest([this.isBeingWritten, triggers.pipe(startWith(undefined))]).pipe(
        skip(isKnown ? 1 : 0),
        map(([isWritten]) => ({ isWritten, target })),
      );
    }).pipe(
      filter(() => !this.isResting()),
      switchMap(({ isWritten, target }) => (isWritten || this.isSiteGone() ? EMPTY : this.poll(options, target))),
      ignoreElements(),
      share(),
    );
  }

  /** `target`: the site that was open when the polling began. */
  private poll(options: ReadOptions, target: WriteTarget): Observable<unknown> {
    // While the user changes to another site, the old page still asks for its record, which the new site doesn't have.
    const isOfOldSite = (error: unknown) =>
      !!options.subPath && target !== this.target && this.connectivityIssueService.isNotFoundError(error);
    return this.read(options).pipe(
      // Shorter than the period. Otherwise, the next poll would cancel this one, and a cloud that always answers too
      // late would never be reported.
      timeout(this.periodMs - 100),
      catchError((error) =>
        isOfOldSite(error)
          ? throwError(() => error)
          : this.connectivityIssueService.handleReadError(error, this.resourcePath),
      ),
      catchError((error) => {
        console.log(`Failed to retrieve the data for resource "${this.resourcePath}"`, error);
        const holder = this.getLastKnownDataSubject(options);
        holder.next(holder.value);
        return EMPTY;
      }),
    );
  }

  /**
   * The pages of a site are destroyed shortly after the user has left it. They must not read any more, since the site
   * may have been deleted, or the user may have given it up.
   */
  private isSiteGone(): boolean {
    const { selectedSiteId } = this;
    return this.siteRelated && (!selectedSiteId || this.selectedSiteService.isGivenUp(selectedSiteId));
  }

  private isResting(): boolean {
    return this.isSuspended || ResourceReader.appIsPaused.value;
  }

  private forgetEverything(): void {
    this.reads = new Map();
    this.resetCachedData();
  }

  private watchExpiry(holder: BehaviorSubject<Model | undefined>): void {
    holder
      .pipe(
        switchMap((value) =>
          value ? timer(ResourceReader.DATA_CACHE_EXPIRATION_PERIOD).pipe(switchMap(whenActive)) : EMPTY,
        ),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => holder.next(undefined));
  }
}

/** Delays a read while a write is running. If a write starts during the read, the read is repeated after it. */
const betweenWrites = <Answer>(read: Observable<Answer>, isBeingWritten: Observable<boolean>): Observable<Answer> =>
  isBeingWritten.pipe(
    switchMap((isWritten) => (isWritten ? NEVER : read.pipe(materialize()))),
    dematerialize(),
    take(1),
  );

const whenActive = (): Observable<boolean> => ResourceReader.appIsPaused.pipe(first((isPaused) => !isPaused));

const keyOf = ({ subPath = '', params }: ReadOptions): string => JSON.stringify({ subPath, params });

/** An empty id counts as none: a resource with a single record can have that. */
export function idOf(entity: object = {}): string | undefined {
  const id = 'id' in entity ? entity.id : undefined;
  return id !== '' && (typeof id === 'string' || typeof id === 'number') ? String(id) : undefined;
}

/** The id of a record as a segment of the path. */
export const segmentOf = (entity?: object): string | undefined => {
  const id = idOf(entity);
  return id && encodeURIComponent(id);
};

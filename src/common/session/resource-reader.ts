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
  /** Needs no sign-in. */
  PUBLIC = '/public',
  MSP_API = '/mspApi',
}

/** Equal reads that start within this time share one request. */
const SHARED_READ_MS = 100;
/** Polling that starts this soon after an answer begins with that answer, not with another read. */
const FRESH_ANSWER_MS = 3000;

type QueryParams = Record<string, string | number | boolean>;

export interface ReadOptions {
  /** Further path of the resource, as it is: encode ids with `encodeURIComponent`. */
  subPath?: string;
  params?: QueryParams;
  /** Single reads: a 404 is the caller's business and shows no message. */
  ignoreNotFoundError?: boolean;
  /** Single reads: answers true for the failures that are the caller's business. */
  skipDefaultErrorHandler?: (error: unknown) => boolean;
}

/** Which record is read or written. */
export interface RecordOptions {
  params?: QueryParams;
  /** Without it, that of the site that is selected at the call. */
  siteId?: string;
}

/** For reads after a write that failed: its own failure is told. */
export const SILENTLY: ReadOptions = { skipDefaultErrorHandler: () => true };

/** A record as the cloud has it now. `answer` is its own part of the `reply`, `model` is made from that. */
interface StoredRecord {
  model: object;
  answer: RecordBody;
  reply: RecordBody;
}

/** Times are those of `Date.now()`. There is no `end` while the read runs. */
interface Read<Model> {
  begin: number;
  end?: number;
  answer: Observable<Model>;
}

/** A record built from the parsed reply that its constructor takes. */
export type RecordClass<Model> = new (reply: never) => Model;

/** Turns the raw reply of a write into a model: `super.update(stack).pipe(answeredAs(DeviceStack))`. */
export const answeredAs = <Model>(recordClass: RecordClass<Model>): OperatorFunction<unknown, Model> =>
  map((reply) => (reply instanceof recordClass ? reply : new recordClass(reply as never)));

/**
 * Reads a resource of the cloud: once, or again and again while a page watches it. What pages get is the reply of the cloud
 * with the user's own changes that it doesn't show yet.
 */
export abstract class ResourceReader<Model> {
  static readonly defaultPeriodMs = 10_000;
  static readonly DATA_CACHE_EXPIRATION_PERIOD = 60_000;

  /** Whether the app is in the background: nothing is polled then. */
  static readonly appIsPaused = new BehaviorSubject(false);

  protected abstract readonly resourcePath: string;
  protected abstract readonly objectType: RecordClass<Model>;
  /** Whether the resource lies under the selected site. */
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
   * The latest read of each key. Equal reads that start together share one request, since a browser would send one after
   * the other. A later one gets a request of its own, since the first may hang. A write, another site and another user start
   * a new map, so that a late answer to an older read is not kept.
   */
  private reads = new Map<string, Read<Model>>();
  /** What each model was made of. */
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

  /** One read. Time-outs are tried again for a while; every other failure ends it. */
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
   * Reads what a page is going to edit, and tries again every 10 s until there is an answer. It fails only with errors that
   * `options` leave to the caller, and tries no more once another site is open.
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
   * Completes when no change of this record is on its way any more. A page that reads only once must wait for that, however
   * long it takes: it would show the record from before the change, and keep it.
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

  /** One read that answers what was known before when it fails. */
  getOnceCached(options: ReadOptions = {}): Observable<Model | undefined> {
    return this.getOnce(options).pipe(
      catchError((error) => {
        console.error(`Failed to retrieve the data for resource "${this.resourcePath}"`, error);
        return of(this.getLastKnownDataSubject(options).value);
      }),
    );
  }

  /**
   * What is known now and every later answer, read again and again while somebody listens, and at once after every write;
   * never fails. All who ask for the same path and parameters share one read.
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

  /** What is known, and every later answer to the reads of others. Starts once the app is in the foreground. */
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

  /** Reads at once whatever is being watched. */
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

  /** As the cloud has it now, also on a site that has been left. */
  readNow(options: RecordOptions, id?: string): Observable<Model> {
    return this.readAnswer(options, id).pipe(answeredAs(this.objectType));
  }

  /** Reads a record now, also of a site that is no longer selected. Answers undefined when it no longer exists. */
  readRecord(entity: object | undefined, options: RecordOptions): Observable<StoredRecord | undefined> {
    const id = idOf(entity) ?? '';
    return this.readAnswer(options, this.subPathOf(entity)).pipe(
      map((reply) => {
        const all = new this.objectType(reply as never);
        const model = this.findRecord ? this.findRecord(all, id) : (all as object);
        return model && { model, answer: this.findRecord ? (recordIn(reply, id) ?? {}) : reply, reply };
      }),
      catchError((error) =>
        this.connectivityIssueService.isNotFoundError(error) ? of(undefined) : throwError(() => error),
      ),
    );
  }

  /** Shows a written record on all pages, before it is read again. */
  showWritten(entity: object, { reply }: StoredRecord, { siteId, params }: RecordOptions): void {
    if (!this.siteRelated || siteId === this.selectedSiteId) {
      const subPath = this.subPathOf(entity);
      this.setLastKnownDataSubject({ subPath, params }, this.toModel(reply, { siteId, isPart: !!subPath }));
    }
  }

  /** Overridden where all records are read in one list. */
  protected findRecord?(reply: Model, id: string): object | undefined;

  /** Called while the data source is built: an override adds the headers that all its calls carry. */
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

  /** What pages get: the reply with the changes that are open. */
  private toModel(reply: unknown, place: Place): Model {
    const model = new this.objectType(this.openChanges.showIn(reply, place) as never);
    this.replies.set(model as object, { reply, place });
    return model;
  }

  /** Shows what was read last with the changes that are open by now. */
  private showAnew(): void {
    this.lastKnownDataSubjectMap.forEach((holder) => {
      const read = holder.value && this.replies.get(holder.value);
      if (read) {
        holder.next(this.toModel(read.reply, read.place));
      }
    });
  }

  /** The sub-path at which a record is read; none where all stand in one list. */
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

  /** Fills the holder of its key and emits nothing itself. */
  private pollWhileWatched(options: ReadOptions): Observable<never> {
    return defer(() => {
      const age = Date.now() - (this.reads.get(keyOf(options))?.end ?? 0);
      const isKnown = age < FRESH_ANSWER_MS;
      const triggers = merge(
        timer(this.periodMs - (isKnown ? age : 0), this.periodMs),
        this.forceRefreshSubject,
        ResourceReader.appIsPaused.pipe(skip(1)),
      );
      return combineLatest([this.isBeingWritten, triggers.pipe(startWith(undefined))]).pipe(skip(isKnown ? 1 : 0));
    }).pipe(
      filter(() => !this.isResting()),
      // The pages of a site that has been left go a moment later. It may be gone, so nothing more is asked of it.
      switchMap(([isWritten]) =>
        isWritten || (this.siteRelated && !this.selectedSiteId) ? EMPTY : this.poll(options),
      ),
      ignoreElements(),
      share(),
    );
  }

  private poll(options: ReadOptions): Observable<unknown> {
    return this.read(options).pipe(
      // Just before the next poll cancels this one: a cloud that is too slow for any answer must be reported.
      timeout(this.periodMs - 100),
      catchError((error) => this.connectivityIssueService.handleReadError(error, this.resourcePath)),
      catchError((error) => {
        console.log(`Failed to retrieve the data for resource "${this.resourcePath}"`, error);
        const holder = this.getLastKnownDataSubject(options);
        holder.next(holder.value);
        return EMPTY;
      }),
    );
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

/** Holds a read back while a write runs. A read that was under way when the write began is repeated. */
const betweenWrites = <Answer>(read: Observable<Answer>, isBeingWritten: Observable<boolean>): Observable<Answer> =>
  isBeingWritten.pipe(
    switchMap((isWritten) => (isWritten ? NEVER : read.pipe(materialize()))),
    dematerialize(),
    take(1),
  );

const whenActive = (): Observable<boolean> => ResourceReader.appIsPaused.pipe(first((isPaused) => !isPaused));

const keyOf = ({ subPath = '', params }: ReadOptions): string => JSON.stringify({ subPath, params });

export function idOf(entity: object = {}): string | undefined {
  const id = 'id' in entity ? entity.id : undefined;
  return typeof id === 'string' || typeof id === 'number' ? String(id) : undefined;
}

/** One segment of the path. */
export const segmentOf = (entity?: object): string | undefined => {
  const id = idOf(entity);
  return id && encodeURIComponent(id);
};

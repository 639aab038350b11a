import { HttpClient, HttpErrorResponse, type HttpHeaders } from '@angular/common/http';
import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  BehaviorSubject,
  catchError,
  combineLatest,
  concat,
  defaultIfEmpty,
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
  repeat,
  retry,
  share,
  skip,
  startWith,
  Subject,
  switchMap,
  take,
  takeUntil,
  tap,
  throwError,
  throwIfEmpty,
  timeout,
  timer,
} from 'rxjs';
import { originalOf, setOriginal } from '@common/vocabulary/clone-of';
import { isDeepEqual } from '@common/vocabulary/deep-equal';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { mergeChanges, type RecordBody } from '@common/vocabulary/merge-changes';
import { ConfigService } from './config-service';
import { ConnectivityIssueService, httpStatusOf, isAnswerLost, isUnanswered } from './connectivity-issue-service';
import { HttpConstants } from './http-constants';
import { ReadsAhead } from './reads-ahead';
import { recordIn, RecentWrites } from './recent-writes';
import { RunningCommands } from './running-commands';
import { RunningWrites, type WriteTarget } from './running-writes';
import { SelectedSiteService } from './selected-site-service';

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
/** How long the app looks whether a write without an answer took place, and its pause between two looks. */
const OUTCOME_SEARCH_MS = 5000;
const OUTCOME_PAUSE_MS = 2000;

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

/** For reads after a write that failed: its own failure is told. */
export const SILENTLY: ReadOptions = { skipDefaultErrorHandler: () => true };

export interface WriteOptions {
  params?: QueryParams;
  /** The site that the write is meant for; without it the one that is selected at the call. */
  siteId?: string;
  /** A question that is sent as a POST. It changes nothing, so no data is read again after it. */
  changesNothing?: boolean;
  /** No page waits for this write. If nobody answers, it is sent once more when the cloud can be reached again. */
  inBackground?: boolean;
  /**
   * Called when the answer was lost, and for a POST also when it was refused: looks whether the write took place all the
   * same. Emits what is returned in place of the answer, or nothing if the write did not take place. It must find exactly
   * what was asked for: after a refusal, something like it may be there that another user has made.
   */
  findOutcome?: (error: unknown) => Observable<unknown>;
}

export interface CommandOptions extends WriteOptions {
  /** Further path of the resource, as it is: encode ids with `encodeURIComponent`. */
  subPath?: string;
  /** Name of the command. */
  action?: string;
}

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

interface RecordReader {
  readonly recentWrites: RecentWrites;
  /** Reads a record now, also of a site that is no longer selected. Answers undefined when it no longer exists. */
  readRecord(entity: object | undefined, options: WriteOptions): Observable<StoredRecord | undefined>;
  /** Shows a written record on all pages, before it is read again. */
  showWritten(entity: object, stored: StoredRecord, options: WriteOptions): void;
}

/** A record built from the parsed reply that its constructor takes. */
export type RecordClass<Model> = new (reply: never) => Model;

/** Turns the raw reply of a write into a model: `super.update(stack).pipe(answeredAs(DeviceStack))`. */
export const answeredAs = <Model>(recordClass: RecordClass<Model>): OperatorFunction<unknown, Model> =>
  map((reply) => (reply instanceof recordClass ? reply : new recordClass(reply as never)));

/**
 * Base of the data sources, one for each resource of the cloud. A subclass declares its resource and adds its commands:
 *
 *     @Injectable({ providedIn: 'root' })
 *     export class MaintenanceDataSource extends RestDataSource<Maintenance> {
 *       protected readonly resourcePath = 'maintenance';
 *       protected readonly objectType = Maintenance;
 *
 *       updateSoftwareNow(): Observable<Maintenance> {
 *         return this.executeAction(undefined, { action: 'updateSoftwareNow' }).pipe(answeredAs(Maintenance));
 *       }
 *     }
 */
export abstract class RestDataSource<Model> {
  static readonly defaultPeriodMs = 10_000;
  static readonly DATA_CACHE_EXPIRATION_PERIOD = 60_000;

  /** Whether the app is in the background: nothing is polled then. */
  static readonly appIsPaused = new BehaviorSubject(false);
  /** The user has gone: nothing that was read for them may be kept. */
  static readonly signedOut = new Subject<void>();

  protected abstract readonly resourcePath: string;
  protected abstract readonly objectType: RecordClass<Model>;
  /** Whether the resource lies under the selected site. */
  protected readonly siteRelated: boolean = true;
  protected readonly apiPrefix: ApiPrefix = ApiPrefix.API;
  protected readonly periodMs: number = RestDataSource.defaultPeriodMs;
  /** Whose replies hold the records that are written here. */
  protected readonly reader: RecordReader = this;
  /** Whether pages show a written record at once. False where a write is repeated until a read confirms it. */
  protected readonly trustsWrites: boolean = true;
  /** Groups of members that depend on each other: a change of one writes all members of its group. */
  protected readonly together: readonly string[][] = [];

  protected readonly http = inject(HttpClient);
  protected readonly configService = inject(ConfigService);
  protected readonly selectedSiteService = inject(SelectedSiteService);
  protected readonly connectivityIssueService = inject(ConnectivityIssueService);
  private readonly readsAhead = inject(ReadsAhead);
  private readonly runningCommands = inject(RunningCommands);
  private readonly runningWrites = inject(RunningWrites);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly httpOptions = { headers: this.getHttpHeaderOptions() };
  protected selectedSiteId?: string;

  private readonly lastKnownDataSubjectMap = new Map<string, BehaviorSubject<Model | undefined>>();
  private readonly sharedPeriodicObservableMap = new Map<string, Observable<Model | undefined>>();
  private readonly forceRefreshSubject = new Subject<void>();
  private readonly isBeingWritten = this.isWritten(() => this.target);
  private isSuspended = false;
  readonly recentWrites = new RecentWrites();
  /**
   * The latest read of each key. Equal reads that start together share one request, since a browser would send one after
   * the other. A later one gets a request of its own, since the first may hang. A write, another site and another user start
   * a new map, so that a late answer to an older read is not kept.
   */
  private reads = new Map<string, Read<Model>>();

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
    RestDataSource.signedOut.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => {
      this.forgetEverything();
      this.recentWrites.clear();
      this.readsAhead.forget();
    });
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
      const pause = timer(RestDataSource.defaultPeriodMs).pipe(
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

  create(entity: object, options: WriteOptions = {}): Observable<unknown> {
    return this.write('POST', [], options, bodyOf(entity)).pipe(
      catchError((error) =>
        options.changesNothing
          ? this.connectivityIssueService.handleReadError(error, this.resourcePath)
          : this.connectivityIssueService.handleAddError(error),
      ),
    );
  }

  /**
   * Writes a record. Of a clone, only the changed members are written; the others stay as the cloud has them by then. After
   * that the clone counts as unchanged, so a page can go on editing it. To write a member even if it was not changed, pass
   * a plain object with it.
   */
  update(entity: object, options: WriteOptions = {}): Observable<unknown> {
    const target = { siteId: this.target, ...options };
    return defer(() => {
      const original = originalOf(entity);
      const changed = bodyOf(entity);
      const write = original ? this.writeChanges(entity, original, target) : this.put(entity, changed, target);
      const name = this.nameOf(target.siteId, segmentOf(entity));
      const writes = options.inBackground ? this.onceMoreWhenHeard(write, name) : write;
      return this.runningCommands.inTurn(name, JSON.stringify(changed), writes);
    }).pipe(catchError((error) => this.connectivityIssueService.handleUpdateError(error)));
  }

  delete(entity?: object, options: CommandOptions = {}): Observable<unknown> {
    const target = { siteId: this.selectedSiteId, ...options };
    const isGone = () =>
      this.reader.readRecord(entity, target).pipe(
        // Refused to who has deleted their own account.
        defaultIfEmpty(undefined),
        filter((record) => !record),
      );
    const findOutcome = options.subPath ? undefined : isGone;
    return this.write('DELETE', [options.subPath, segmentOf(entity)], { findOutcome, ...target }).pipe(
      catchError((error) => this.connectivityIssueService.handleDeleteError(error)),
    );
  }

  executeAction(
    entity?: object,
    options: CommandOptions = {},
    handleError = (error: unknown): Observable<unknown> => this.connectivityIssueService.handleActionError(error),
  ): Observable<unknown> {
    return this.write('POST', [options.subPath, segmentOf(entity)], options, bodyOf(entity)).pipe(
      catchError(handleError),
    );
  }

  /** For commands whose callers deal with their failures: only those common to all calls are told, and end empty. */
  readonly catchErrorVerifyCommon = (error: unknown): Observable<unknown> => {
    const left = this.connectivityIssueService.verifyCommonError(error);
    return left ? throwError(() => left) : of(undefined);
  };

  getUrlPath(subPath?: string): Observable<string> {
    return defer(() => this.getUrl([subPath], this.selectedSiteId));
  }

  private get target(): WriteTarget {
    return this.siteRelated ? this.selectedSiteId : undefined;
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

  private getUrl(segments: (string | undefined)[], siteId: string | undefined): Observable<string> {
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
        map((reply) => this.recentWrites.showIn(reply, target, !!options.subPath)),
        answeredAs(this.objectType),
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

  /** Writes to the same record are sent one after the other. */
  private write(
    method: 'POST' | 'DELETE',
    segments: (string | undefined)[],
    options: CommandOptions,
    body?: unknown,
  ): Observable<unknown> {
    const { siteId = this.selectedSiteId, action, params, changesNothing } = options;
    const request = this.send(method, segments, { ...options, siteId }, body);
    const name = this.nameOf(siteId, segments.findLast(isTruthy));
    const requests = options.inBackground ? this.onceMoreWhenHeard(request, name) : request;
    return changesNothing
      ? request
      : this.runningCommands.inTurn(name, JSON.stringify([method, segments, action, params, body]), requests);
  }

  private send(
    method: 'POST' | 'PUT' | 'DELETE',
    segments: (string | undefined)[],
    { action, params, siteId, changesNothing, findOutcome }: CommandOptions,
    body?: unknown,
  ): Observable<unknown> {
    const request = defer(() => this.getUrl(segments, siteId)).pipe(
      map((url) => (action ? `${url}?action=${action}` : url)),
      switchMap((url) => this.http.request(method, url, { ...this.httpOptions, params, body })),
    );
    const write = changesNothing ? request : this.runningWrites.track(request, this.siteRelated ? siteId : undefined);
    // After a broken connection, a browser sends the call again by itself. The cloud refuses the second one.
    const isDoneAlready = (error: unknown) =>
      method === 'POST' || (method === 'DELETE' && this.connectivityIssueService.isNotFoundError(error));
    return write.pipe(
      catchError((error) => {
        const isLost = isAnswerLost(error);
        if (!findOutcome || !(isLost || isDoneAlready(error))) {
          return throwError(() => error);
        }
        return defer(() => findOutcome(error)).pipe(
          catchError(() => EMPTY),
          // The line may still be cut, and the cloud may show it only some moments later.
          repeat({ count: isLost ? 3 : 1, delay: OUTCOME_PAUSE_MS }),
          take(1),
          takeUntil(timer(OUTCOME_SEARCH_MS)),
          throwIfEmpty(() => error),
        );
      }),
    );
  }

  private nameOf(siteId: string | undefined, record = ''): string {
    return [this.siteRelated && siteId, this.resourcePath, record].join('/');
  }

  /** Tries a second time when the cloud can be reached again, or when another write to the same record is waiting. */
  private onceMoreWhenHeard(write: Observable<unknown>, name: string): Observable<unknown> {
    const { connectivityIssueService, runningCommands } = this;
    return write.pipe(
      catchError((error) => {
        if (!isUnanswered(error)) {
          return throwError(() => error);
        }
        const isAwaited = runningCommands.awaited.pipe(filter((awaited) => awaited === name));
        const ask = defer(() => {
          connectivityIssueService.verifyCommonError(error);
          return EMPTY;
        });
        return merge(connectivityIssueService.cloudHeard, isAwaited, ask).pipe(
          take(1),
          switchMap(() => write),
          takeUntil(RestDataSource.signedOut),
        );
      }),
    );
  }

  private writeChanges(entity: object, original: object, options: WriteOptions): Observable<unknown> {
    const before = structuredClone(bodyOf(original));
    const changed = structuredClone(bodyOf(entity));
    const replaceOriginal = (old: object, next: object) => originalOf(entity) === old && setOriginal(entity, next);
    // From now on, also a member that gets its old value back is a change.
    if (!isDeepEqual(before, changed)) {
      replaceOriginal(original, changed);
    }
    let isRepeated = false;
    const merge = (latest: RecordBody) =>
      // When a change is sent once more, what others have changed in the meantime is newer and stays.
      isRepeated
        ? mergeChanges(before, latest, changed, this.together)
        : mergeChanges(before, changed, latest, this.together);
    return this.reader.readRecord(entity, options).pipe(
      switchMap((stored) =>
        stored
          ? this.put(entity, merge(bodyOf(stored.model)), options, stored)
          : throwError(() => new HttpErrorResponse({ status: HttpConstants.HTTP_STATUS_NOT_FOUND })),
      ),
      tap({
        next: () => replaceOriginal(original, changed),
        error: () => {
          isRepeated = true;
          replaceOriginal(changed, original);
        },
      }),
    );
  }

  private put(entity: object, body: RecordBody, options: WriteOptions, stored?: StoredRecord): Observable<unknown> {
    const { reader, together } = this;
    const isWritten = (latest: RecordBody) => isDeepEqual({ ...latest, ...body }, latest);
    const findOutcome = () =>
      reader.readRecord(entity, options).pipe(
        filter((latest) => !!latest && isWritten(bodyOf(latest.model))),
        map((latest) => latest?.answer),
      );
    const { siteId } = options;
    return this.send('PUT', [segmentOf(entity)], { ...options, findOutcome }, body).pipe(
      tap((answer) => {
        if (this.trustsWrites) {
          reader.recentWrites.add({ siteId, id: idOf(entity), before: stored?.answer, body, answer, together });
          if (stored) {
            reader.showWritten(entity, stored, options);
          }
        }
      }),
    );
  }

  /** As the cloud has it now, also on a site that has been left. */
  readNow(options: WriteOptions, id?: string): Observable<Model> {
    return this.readAnswer(options, id).pipe(answeredAs(this.objectType));
  }

  readRecord(entity: object | undefined, options: WriteOptions): Observable<StoredRecord | undefined> {
    const id = idOf(entity) ?? '';
    return this.readAnswer(options, this.placeOf(entity)).pipe(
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

  showWritten(entity: object, { reply }: StoredRecord, { siteId, params }: WriteOptions): void {
    if (!this.siteRelated || siteId === this.selectedSiteId) {
      const subPath = this.placeOf(entity);
      const shown = this.recentWrites.showIn(reply, siteId, !!subPath, false);
      this.setLastKnownDataSubject({ subPath, params }, new this.objectType(shown as never));
    }
  }

  /** The sub-path at which a record is read; none where all stand in one list. */
  private placeOf(entity: object | undefined): string | undefined {
    return this.findRecord ? undefined : segmentOf(entity);
  }

  private readAnswer({ siteId, params }: WriteOptions, id?: string): Observable<RecordBody> {
    const read = this.getUrl([id], siteId).pipe(
      switchMap((url) => this.http.get(url, { ...this.httpOptions, params })),
      map((reply) => this.recentWrites.showIn(reply, siteId, !!id) as RecordBody),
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
        RestDataSource.appIsPaused.pipe(skip(1)),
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
    return this.isSuspended || RestDataSource.appIsPaused.value;
  }

  private forgetEverything(): void {
    this.reads = new Map();
    this.resetCachedData();
  }

  private watchExpiry(holder: BehaviorSubject<Model | undefined>): void {
    holder
      .pipe(
        switchMap((value) =>
          value ? timer(RestDataSource.DATA_CACHE_EXPIRATION_PERIOD).pipe(switchMap(whenActive)) : EMPTY,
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

const whenActive = (): Observable<boolean> => RestDataSource.appIsPaused.pipe(first((isPaused) => !isPaused));

const keyOf = ({ subPath = '', params }: ReadOptions): string => JSON.stringify({ subPath, params });

const bodyOf = (entity: object = {}): RecordBody =>
  ('prepareData' in entity && typeof entity.prepareData === 'function' ? entity.prepareData() : entity) as RecordBody;

function idOf(entity: object = {}): string | undefined {
  const id = 'id' in entity ? entity.id : undefined;
  return typeof id === 'string' || typeof id === 'number' ? String(id) : undefined;
}

/** One segment of the path. */
const segmentOf = (entity?: object): string | undefined => {
  const id = idOf(entity);
  return id && encodeURIComponent(id);
};

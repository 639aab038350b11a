import { HttpClient, HttpErrorResponse, type HttpHeaders } from '@angular/common/http';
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
import { originalOf, setOriginal } from '@common/vocabulary/clone-of';
import { isDeepEqual } from '@common/vocabulary/deep-equal';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { mergeChanges, type RecordBody } from '@common/vocabulary/merge-changes';
import { ConfigService } from './config-service';
import { ConnectivityIssueService, httpStatusOf, isAnswerLost } from './connectivity-issue-service';
import { Delivery, toItsEnd } from './delivery';
import { HttpConstants } from './http-constants';
import { ReadsAhead } from './reads-ahead';
import { type Change, OpenChanges, type Place, recordIn } from './open-changes';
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

/** For reads after a write that failed: its own failure is told. */
export const SILENTLY: ReadOptions = { skipDefaultErrorHandler: () => true };

export interface WriteOptions {
  params?: QueryParams;
  /** The site that the write is meant for; without it the one that is selected at the call. */
  siteId?: string;
  /** A question that is sent as a POST. It changes nothing, so no data is read again after it. */
  changesNothing?: boolean;
  /** No page waits for this write. If nobody answers, it goes on when the cloud can be reached again. */
  inBackground?: boolean;
  /**
   * Called when a command has failed: looks whether it took place all the same. Emits what is returned in place of the
   * answer, or nothing if there is nothing to be seen yet; it is then asked again for some seconds. Answers undefined if the
   * failure is final. It must find exactly what was asked for: after a refusal, something like it may be there that another
   * user has made.
   */
  findOutcome?: (error: unknown) => Observable<unknown> | undefined;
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
  readonly openChanges: OpenChanges;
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
  private readonly delivery = inject(Delivery);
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
    return this.command('POST', [], options, bodyOf(entity)).pipe(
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
   *
   * The change is open from now until the cloud shows it: it is merged into whatever pages read, or dropped if it is refused.
   */
  update(entity: object, options: WriteOptions = {}): Observable<unknown> {
    const target = { siteId: this.target, ...options };
    return toItsEnd(defer(() => this.change(entity, target))).pipe(
      catchError((error) => this.connectivityIssueService.handleUpdateError(error)),
    );
  }

  delete(entity?: object, options: CommandOptions = {}): Observable<unknown> {
    const { siteId = this.target, subPath } = options;
    const id = idOf(entity);
    return this.command('DELETE', [subPath, segmentOf(entity)], options).pipe(
      tap(() => id && !subPath && this.reader.openChanges.showDeleted(siteId, id)),
      catchError((error) => this.connectivityIssueService.handleDeleteError(error)),
    );
  }

  executeAction(
    entity?: object,
    options: CommandOptions = {},
    handleError = (error: unknown): Observable<unknown> => this.connectivityIssueService.handleActionError(error),
  ): Observable<unknown> {
    return this.command('POST', [options.subPath, segmentOf(entity)], options, bodyOf(entity)).pipe(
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

  private change(entity: object, options: WriteOptions): Observable<unknown> {
    const { siteId } = options;
    const original = originalOf(entity);
    const after = structuredClone(bodyOf(entity));
    const before = original ? structuredClone(bodyOf(original)) : this.knownMembers(entity, after, options);
    const change: Change = { siteId, id: idOf(entity), before, after, together: this.together };
    const write = this.delivery.bring({
      name: this.nameOf(siteId, segmentOf(entity)),
      content: JSON.stringify(after),
      request: original ? this.writeOver(entity, change, options) : this.put(entity, change, options, after),
      again: (error) => (isAnswerLost(error) ? this.writeOver(entity, change, options, true) : undefined),
      inBackground: options.inBackground,
    });
    if (original) {
      // From now on, also a member that gets its old value back is a change.
      setOriginal(entity, after);
    }
    const end = () => {
      if (original && !change.body && originalOf(entity) === after) {
        setOriginal(entity, original);
      }
    };
    return (this.trustsWrites ? this.reader.openChanges.showDuring(change, write) : write).pipe(
      tap({ error: end, complete: end }),
    );
  }

  /** What a plain object changes, as the pages know it. */
  private knownMembers(entity: object, names: RecordBody, { params }: WriteOptions): RecordBody | undefined {
    const { value } = this.getLastKnownDataSubject({ subPath: this.subPathOf(entity), params });
    const known = value && this.findRecord ? this.findRecord(value, idOf(entity) ?? '') : (value as object | undefined);
    return known && membersOf(known, names);
  }

  /**
   * Lays a change over the record as the cloud has it now, and writes that. `isAgain`: it may have been written already, and
   * what others have changed since the first time is newer and stays.
   */
  private writeOver(entity: object, change: Change, options: WriteOptions, isAgain = false): Observable<unknown> {
    const { after, together } = change;
    return this.reader.readRecord(entity, options).pipe(
      switchMap((stored) => {
        if (!stored) {
          return throwError(() => new HttpErrorResponse({ status: HttpConstants.HTTP_STATUS_NOT_FOUND }));
        }
        const latest = originalOf(entity) ? bodyOf(stored.model) : membersOf(stored.model, after);
        const { before = latest } = change;
        const body = isAgain
          ? mergeChanges(before, latest, after, together)
          : mergeChanges(before, after, latest, together);
        change.stored = stored.answer;
        if (isAgain && isDeepEqual(body, latest)) {
          Object.assign(change, { body, answer: stored.answer });
          return of(stored.answer);
        }
        return this.put(entity, change, options, body).pipe(
          tap(() => this.trustsWrites && this.reader.showWritten(entity, stored, options)),
        );
      }),
    );
  }

  private put(entity: object, change: Change, options: WriteOptions, body: RecordBody): Observable<unknown> {
    return this.send('PUT', [segmentOf(entity)], options, body).pipe(
      tap((answer) => Object.assign(change, { body, answer })),
    );
  }

  /** Sends what can't be merged with the state of the cloud. */
  private command(
    method: 'POST' | 'DELETE',
    segments: (string | undefined)[],
    options: CommandOptions,
    body?: unknown,
  ): Observable<unknown> {
    const { siteId = this.selectedSiteId, action, params, changesNothing, inBackground, findOutcome } = options;
    const isCreation = method === 'POST' && !action && !segments.some(isTruthy);
    const isDeletion = method === 'DELETE' && !findOutcome;
    const request = this.send(method, segments, { ...options, siteId }, body).pipe(
      tap((answer) => {
        if (!changesNothing && this.trustsWrites) {
          this.openChanges.showAnswer(this.siteRelated ? siteId : undefined, answer, isCreation);
        }
      }),
      catchError((error) =>
        isDeletion && this.connectivityIssueService.isNotFoundError(error) ? of(undefined) : throwError(() => error),
      ),
    );
    const again = (error: unknown) => {
      // Also after a refusal: when a connection breaks, a browser sends the call again by itself, and the cloud refuses that.
      const outcome = findOutcome?.(error)?.pipe(catchError(() => EMPTY));
      const repetition = (isDeletion || inBackground) && isAnswerLost(error) ? request : undefined;
      return outcome || repetition ? concat(outcome ?? EMPTY, repetition ?? EMPTY).pipe(take(1)) : undefined;
    };
    return changesNothing
      ? this.delivery.find(request, again)
      : toItsEnd(
          this.delivery.bring({
            name: this.nameOf(siteId, segments.findLast(isTruthy)),
            content: JSON.stringify([method, segments, action, params, body]),
            request,
            again,
            inBackground,
          }),
        );
  }

  private send(
    method: 'POST' | 'PUT' | 'DELETE',
    segments: (string | undefined)[],
    { action, params, siteId, changesNothing }: CommandOptions,
    body?: unknown,
  ): Observable<unknown> {
    const request = defer(() => this.getUrl(segments, siteId)).pipe(
      map((url) => (action ? `${url}?action=${action}` : url)),
      switchMap((url) => this.http.request(method, url, { ...this.httpOptions, params, body })),
    );
    return changesNothing ? request : this.runningWrites.track(request, this.siteRelated ? siteId : undefined);
  }

  private nameOf(siteId: string | undefined, record = ''): string {
    return [this.siteRelated && siteId, this.resourcePath, record].join('/');
  }

  /** As the cloud has it now, also on a site that has been left. */
  readNow(options: WriteOptions, id?: string): Observable<Model> {
    return this.readAnswer(options, id).pipe(answeredAs(this.objectType));
  }

  readRecord(entity: object | undefined, options: WriteOptions): Observable<StoredRecord | undefined> {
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

  showWritten(entity: object, { reply }: StoredRecord, { siteId, params }: WriteOptions): void {
    if (!this.siteRelated || siteId === this.selectedSiteId) {
      const subPath = this.subPathOf(entity);
      this.setLastKnownDataSubject({ subPath, params }, this.toModel(reply, { siteId, isPart: !!subPath }));
    }
  }

  /** The sub-path at which a record is read; none where all stand in one list. */
  private subPathOf(entity: object | undefined): string | undefined {
    return this.findRecord ? undefined : segmentOf(entity);
  }

  private readAnswer({ siteId, params }: WriteOptions, id?: string): Observable<RecordBody> {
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

/** Those members of a record that are in `names`, too. */
function membersOf(entity: object, names: RecordBody): RecordBody {
  const body = bodyOf(entity);
  return Object.fromEntries(Object.keys(names).map((name) => [name, structuredClone(body[name])]));
}

/** One segment of the path. */
const segmentOf = (entity?: object): string | undefined => {
  const id = idOf(entity);
  return id && encodeURIComponent(id);
};

import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import {
  catchError,
  concat,
  defer,
  EMPTY,
  map,
  type Observable,
  of,
  switchAll,
  switchMap,
  take,
  tap,
  throwError,
} from 'rxjs';
import { originalOf, setOriginal } from '@common/vocabulary/clone-of';
import { isDeepEqual } from '@common/vocabulary/deep-equal';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { mergeChanges, type RecordBody } from '@common/vocabulary/merge-changes';
import { isAnswerLost, isUnanswered } from './connectivity-issue-service';
import { Delivery, toItsEnd } from './delivery';
import { HttpConstants } from './http-constants';
import { type Change } from './open-changes';
import { idOf, type RecordOptions, ResourceReader, segmentOf } from './resource-reader';

export interface WriteOptions extends RecordOptions {
  /** Whether this is only a question, sent as a POST. It changes nothing, so no data is read again after it. */
  changesNothing?: boolean;
  /**
   * Whether no page waits for this write. If there is no answer, it is repeated when the cloud can be reached again.
   */
  inBackground?: boolean;
  /**
   * Called when a command has failed, to check whether it has succeeded all the same. If so, the returned stream emits
   * the answer for the caller. If it completes without a value, the check is repeated for some seconds. Returns
   * undefined if the failure is final.
   *
   * The check must be exact: after a refusal, there may be something similar that another user has created.
   */
  findOutcome?: (error: unknown) => Observable<unknown> | undefined;
}

export interface CommandOptions extends WriteOptions {
  /** The rest of the path after the resource. Ids in it must be encoded with `encodeURIComponent`. */
  subPath?: string;
  /** The name of the command. */
  action?: string;
  /** Whether the command is sent at once, even if another one for the same record is running. */
  besideOthers?: boolean;
}

interface SentChange extends Change {
  /**
   * The members in the cloud when the change was first sent, or should have been. What others have changed since is newer,
   * and is kept when the change is sent again.
   */
  sentOver?: RecordBody;
}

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
export abstract class RestDataSource<Model> extends ResourceReader<Model> {
  /** The data source that reads the records written here. */
  protected readonly reader: Pick<ResourceReader<unknown>, 'openChanges' | 'readRecord' | 'showReply'> = this;
  /** Other data sources whose replies contain the records written here, too. */
  protected readonly otherReaders: readonly Pick<ResourceReader<unknown>, 'openChanges'>[] = [];
  /** Whether pages show a written record at once. False if a write is repeated until a read confirms it. */
  protected readonly trustsWrites: boolean = true;
  /**
   * Groups of members that depend on each other, also in nested records. If one member is changed, the whole group is
   * written. A nested record that must not be mixed with another phone's has a group of its own.
   */
  protected readonly together: readonly string[][] = [];

  private readonly delivery = inject(Delivery);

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
   * Writes a record. If it is a clone, only the members that were changed are written. The others keep the values that
   * they have in the cloud. Afterwards, the clone counts as unchanged, so a page can continue to edit it. To write a
   * member even if it wasn't changed, pass a plain object with it. Never change the record itself that was read: it tells
   * what the cloud had.
   *
   * This is how a change gets into the cloud:
   * 1. The change is opened. From now on, `openChanges` merges it into everything that pages read.
   * 2. `delivery` waits until the previous write has ended. The record is then read again and written with the change.
   * 3. If the answer is lost, the record is read once more. If it lacks the change, it is written again.
   * 4. The first reply that shows the change closes it. If the change is refused, it is dropped, and pages show the old
   *    values.
   */
  update(entity: object, options: WriteOptions = {}): Observable<unknown> {
    const target = { siteId: this.target, ...options };
    return toItsEnd(defer(() => this.change(entity, target))).pipe(
      catchError((error) => this.connectivityIssueService.handleUpdateError(error)),
    );
  }

  delete(entity?: object, options: CommandOptions = {}): Observable<unknown> {
    const { siteId = this.target, subPath } = options;
    const { openChanges } = this.reader;
    const id = subPath ? undefined : idOf(entity);
    const hide = () => {
      if (id) {
        openChanges.showDeleted(siteId, id);
      }
    };
    openChanges.deletedIds.add(id);
    return this.command('DELETE', [subPath, segmentOf(entity)], options, undefined, hide).pipe(
      catchError((error) => {
        openChanges.deletedIds.delete(id);
        return this.connectivityIssueService.handleDeleteError(error);
      }),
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

  /**
   * For commands whose callers handle their errors. Only errors that all calls can have are handled here; the command
   * then completes without a value.
   */
  readonly catchErrorVerifyCommon = (error: unknown): Observable<unknown> => {
    const left = this.connectivityIssueService.verifyCommonError(error);
    return left ? throwError(() => left) : of(undefined);
  };

  /** Corrects what doesn't fit together in a record with the changes of several users, before it is written. */
  protected fit(body: RecordBody): RecordBody {
    return body;
  }

  private change(entity: object, options: WriteOptions): Observable<unknown> {
    const { siteId } = options;
    const original = originalOf(entity);
    const before = original && structuredClone(bodyOf(original));
    const after = structuredClone(bodyOf(entity));
    // A plain object is first sent without reading the record.
    const sentOver = original ? undefined : this.knownMembers(entity, after, options);
    const change: SentChange = { siteId, id: idOf(entity), before, after, together: this.together, sentOver };
    // Two changes can lead to the same record and still differ, if they have begun with different ones.
    const content = original ? [before, after] : after;
    const write = this.delivery.bring({
      name: this.nameOf(siteId, segmentOf(entity)),
      content: original && isDeepEqual(before, after) ? undefined : JSON.stringify(content),
      request: original ? this.writeOver(entity, change, options).pipe(switchAll()) : this.put(entity, options, after),
      recover: (error) => {
        if (options.inBackground && isUnanswered(error)) {
          // If not even the record could be read: others may change it while this change waits for the cloud.
          change.sentOver ??= before;
        }
        return isAnswerLost(error) ? this.writeOver(entity, change, options) : undefined;
      },
      inBackground: options.inBackground,
    });
    if (original) {
      // From now on, changing a member back to its old value is a change, too.
      setOriginal(entity, after);
    }
    let isWritten = false;
    // If the write fails, its changes are written again with the next ones.
    const end = () => {
      if (original && !isWritten && originalOf(entity) === after) {
        setOriginal(entity, original);
      }
    };
    const answered = write.pipe(tap((answer) => (change.answer = answer)));
    const readers = this.trustsWrites ? [this.reader, ...this.otherReaders] : [];
    return readers
      .reduce((shown, { openChanges }) => openChanges.showDuring(change, shown), answered)
      .pipe(tap({ next: () => (isWritten = true), error: end, complete: end }));
  }

  /** The current values of the members that a plain object changes, as pages show them. */
  private knownMembers(entity: object, names: RecordBody, { params }: WriteOptions): RecordBody | undefined {
    const { value } = this.getLastKnownDataSubject({ subPath: this.subPathOf(entity), params });
    const known = value && this.findRecord ? this.findRecord(value, idOf(entity) ?? '') : (value as object | undefined);
    return known && membersOf(known, names);
  }

  /** Reads the record and merges the change into it. Emits the write of the result. */
  private writeOver(entity: object, change: SentChange, options: WriteOptions): Observable<Observable<unknown>> {
    const isPlain = !originalOf(entity);
    return this.reader.readRecord(entity, options).pipe(
      map((stored) => {
        if (!stored) {
          return throwError(() => new HttpErrorResponse({ status: HttpConstants.HTTP_STATUS_NOT_FOUND }));
        }
        const wasSent = isPlain || change.sentOver;
        const latest = isPlain ? membersOf(stored.model, change.after) : bodyOf(stored.model);
        // The first time, a change is sent over the latest record. A plain object has no `before` but what the cloud had.
        const { sentOver = latest, before = sentOver, after, together } = change;
        const withChange = (record: RecordBody) => mergeChanges(before, after, record, together);
        const body = this.fit(mergeChanges(sentOver, latest, withChange(sentOver), together));
        let write: Observable<unknown> = of(stored.record);
        if (!wasSent || !isDeepEqual(body, latest)) {
          Object.assign(change, { sentOver, stored: stored.record });
          write = this.put(entity, options, body);
        } else if (isDeepEqual(latest, this.fit(withChange(latest)))) {
          // The cloud has the change: only the answer was lost.
          this.tellSuccess(options);
        } else {
          // Others have replaced all of the change since it was sent, so the user must be told.
          return throwError(() => new HttpErrorResponse({ status: HttpConstants.HTTP_STATUS_CONFLICT }));
        }
        return write.pipe(tap(() => this.trustsWrites && this.reader.showReply(entity, stored, options)));
      }),
    );
  }

  private put(entity: object, options: WriteOptions, body: RecordBody): Observable<unknown> {
    return this.send('PUT', [segmentOf(entity)], options, body);
  }

  /**
   * Sends a command, which can't be merged with the state of the cloud as a change can. `showEffect` is called once it
   * has succeeded, before the data is read again.
   */
  private command(
    method: 'POST' | 'DELETE',
    segments: (string | undefined)[],
    options: CommandOptions,
    body?: unknown,
    showEffect = () => {},
  ): Observable<unknown> {
    const { siteId = this.selectedSiteId, action, params, changesNothing, inBackground, findOutcome } = options;
    const content = JSON.stringify([method, segments, action, params, body]);
    const isCreation = method === 'POST' && !action && !segments.some(isTruthy);
    const isDeletion = method === 'DELETE' && !findOutcome;
    const show = (answer: unknown) => {
      showEffect();
      if (!changesNothing && this.trustsWrites) {
        const target = this.siteRelated ? siteId : undefined;
        this.openChanges.showAnswer(target, answer, isCreation);
        this.otherReaders.forEach(({ openChanges }) => openChanges.showAnswer(target, answer));
      }
    };
    const request = this.send(method, segments, { ...options, siteId }, body, show).pipe(
      catchError((error) =>
        isDeletion && this.connectivityIssueService.isNotFoundError(error)
          ? of(undefined).pipe(tap(showEffect))
          : throwError(() => error),
      ),
    );
    const recover = (error: unknown) => {
      // Also checked after a refusal: if the connection fails, browsers repeat a call by themselves, and the cloud may
      // refuse the repetition.
      const outcome = findOutcome?.(error)?.pipe(
        tap(() => this.tellSuccess({ siteId })),
        map((answer) => of(answer)),
        catchError(() => EMPTY),
      );
      const repetition = (isDeletion || inBackground) && isAnswerLost(error) ? of(request) : undefined;
      return outcome || repetition ? concat(outcome ?? EMPTY, repetition ?? EMPTY).pipe(take(1)) : undefined;
    };
    return changesNothing
      ? this.delivery.run(request, recover)
      : toItsEnd(
          this.delivery.bring({
            name: this.nameOf(siteId, options.besideOthers ? content : segments.findLast(isTruthy)),
            content,
            request,
            recover,
            inBackground,
          }),
        );
  }

  /** `show` gets the answer before the data is read again, so that pages show it meanwhile. */
  private send(
    method: 'POST' | 'PUT' | 'DELETE',
    segments: (string | undefined)[],
    { action, params, siteId, changesNothing }: CommandOptions,
    body: unknown,
    show: (answer: unknown) => void = () => {},
  ): Observable<unknown> {
    const request = defer(() => this.getUrl(segments, siteId)).pipe(
      map((url) => (action ? `${url}?action=${action}` : url)),
      switchMap((url) => this.http.request(method, url, { ...this.httpOptions, params, body })),
      tap(show),
    );
    return changesNothing ? request : this.runningWrites.track(request, this.siteRelated ? siteId : undefined);
  }

  /** For a write that has succeeded although its answer was lost: data is read again, as after any other write. */
  private tellSuccess({ siteId }: WriteOptions): void {
    this.runningWrites.succeeded.next(this.siteRelated ? siteId : undefined);
  }
}

const bodyOf = (entity: object = {}): RecordBody =>
  ('prepareData' in entity && typeof entity.prepareData === 'function' ? entity.prepareData() : entity) as RecordBody;

/** The members of a record that are also in `names`. */
function membersOf(entity: object, names: RecordBody): RecordBody {
  const body = bodyOf(entity);
  return Object.fromEntries(Object.keys(names).map((name) => [name, structuredClone(body[name])]));
}

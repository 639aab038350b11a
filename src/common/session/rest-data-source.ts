import { HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError, concat, defer, EMPTY, map, type Observable, of, switchMap, take, tap, throwError } from 'rxjs';
import { originalOf, setOriginal } from '@common/vocabulary/clone-of';
import { isDeepEqual } from '@common/vocabulary/deep-equal';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { mergeChanges, type RecordBody } from '@common/vocabulary/merge-changes';
import { isAnswerLost } from './connectivity-issue-service';
import { Delivery, toItsEnd } from './delivery';
import { HttpConstants } from './http-constants';
import { type Change } from './open-changes';
import { idOf, type RecordOptions, ResourceReader, segmentOf } from './resource-reader';

export interface WriteOptions extends RecordOptions {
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
  /** Whose replies hold the records that are written here. */
  protected readonly reader: Pick<ResourceReader<unknown>, 'openChanges' | 'readRecord' | 'showWritten'> = this;
  /** Whether pages show a written record at once. False where a write is repeated until a read confirms it. */
  protected readonly trustsWrites: boolean = true;
  /** Groups of members that depend on each other: a change of one writes all members of its group. */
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
   * Writes a record. Of a clone, only the changed members are written; the others stay as the cloud has them by then. After
   * that the clone counts as unchanged, so a page can go on editing it. To write a member even if it was not changed, pass
   * a plain object with it.
   *
   * This is how a change gets into the cloud:
   * 1. It is opened: from now on, `openChanges` merges it into whatever pages read.
   * 2. `delivery` waits until the write before it has ended, reads the record anew and writes it with the change.
   * 3. If the answer gets lost, the record is read again: if it lacks the change, that is written once more.
   * 4. The first reply that shows the change closes it. If it is refused, it is dropped, and pages show the old values.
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
}

const bodyOf = (entity: object = {}): RecordBody =>
  ('prepareData' in entity && typeof entity.prepareData === 'function' ? entity.prepareData() : entity) as RecordBody;

/** Those members of a record that are in `names`, too. */
function membersOf(entity: object, names: RecordBody): RecordBody {
  const body = bodyOf(entity);
  return Object.fromEntries(Object.keys(names).map((name) => [name, structuredClone(body[name])]));
}

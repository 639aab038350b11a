import { signal } from '@angular/core';
import {
  catchError,
  debounce,
  defaultIfEmpty,
  EMPTY,
  map,
  merge,
  type Observable,
  of,
  Subject,
  tap,
  timer,
} from 'rxjs';
import { writeInTurn } from '@mobile/components/write-in-turn';

export const DEBOUNCE_MILLIS = 2000;

/** Blocks a category on some networks and allows it on others. The networks are given by their ids. */
type WriteAccess = (blockedNetworkIds: string[], unblockedNetworkIds: string[]) => Observable<unknown>;

/**
 * The networks that allow a category of applications, by their ids. Changes by the user are sent together, after a
 * short pause or when the page is left. If the cloud refuses them, they are undone.
 */
export class CategoryAccess {
  private readonly shown = signal<ReadonlyMap<string, boolean>>(new Map());
  /** The state according to the cloud. */
  private confirmed: ReadonlyMap<string, boolean> = new Map();
  private readonly changes = new Subject<void>();
  private readonly leaving = new Subject<void>();

  constructor(private readonly write: WriteAccess) {
    this.changes
      .pipe(
        debounce(() => merge(timer(DEBOUNCE_MILLIS), this.leaving)),
        writeInTurn(() => this.sendChanges()),
      )
      .subscribe();
  }

  isAllowed(networkId: string): boolean {
    return this.shown().get(networkId) ?? true;
  }

  /** Shows the state that was read from the cloud. */
  show(allowed: ReadonlyMap<string, boolean>): void {
    this.confirmed = allowed;
    this.shown.set(allowed);
  }

  change(networkId: string, isAllowed: boolean): void {
    this.shown.update((shown) => new Map(shown).set(networkId, isAllowed));
    this.changes.next();
  }

  sendNow(): void {
    this.leaving.next();
  }

  /** Sends changes that are still waiting. */
  end(): void {
    this.changes.complete();
  }

  private sendChanges(): Observable<unknown> {
    const sent = [...this.shown()].filter(([id, isAllowed]) => isAllowed !== this.confirmed.get(id));
    if (sent.length === 0) {
      return EMPTY;
    }
    const idsOf = (wanted: boolean) => sent.filter(([, isAllowed]) => isAllowed === wanted).map(([id]) => id);
    return this.write(idsOf(false), idsOf(true)).pipe(
      map(() => true),
      catchError(() => of(false)),
      defaultIfEmpty(false),
      tap((isDone) => (isDone ? this.confirm(sent) : this.takeBack(sent))),
    );
  }

  private confirm(sent: [string, boolean][]): void {
    this.confirmed = new Map([...this.confirmed, ...sent]);
  }

  /** Undoes the changes that were sent. Other changes that the user has made meanwhile stay. */
  private takeBack(sent: [string, boolean][]): void {
    const former = sent.map(([id]): [string, boolean] => [id, this.confirmed.get(id) ?? true]);
    this.shown.update((shown) => new Map([...shown, ...former]));
  }
}

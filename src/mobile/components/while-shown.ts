import { afterNextRender, ElementRef, inject, type Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import {
  delayWhen,
  distinctUntilChanged,
  EMPTY,
  first,
  fromEvent,
  map,
  merge,
  type MonoTypeOperatorFunction,
  type Observable,
  Subject,
  switchMap,
} from 'rxjs';

/**
 * The latest value of `source`, subscribed to only while the page is on screen that calls this or holds the widget that
 * does. Pages stay alive under the pages stacked on them, and must not poll the cloud there.
 */
export function whileShown<T>(source: Observable<T>): Signal<T | undefined> {
  return toSignal(watchShown().pipe(switchMap((shown) => (shown ? source : EMPTY))));
}

/**
 * Whether the page is on screen that calls this or holds the widget that does. What a late answer leads to, such as
 * going back, must not happen to the page after it.
 */
export const isPageShown = (): Signal<boolean> => toSignal(watchShown(), { initialValue: false });

/**
 * Holds values back until the page is on screen that calls this. So what a flow has waited for leads on, but never away
 * from another page that the user has opened meanwhile.
 */
export function onceShown<T>(): MonoTypeOperatorFunction<T> {
  const shown = toObservable(isPageShown());
  return delayWhen(() => shown.pipe(first((isShown) => isShown)));
}

/** For what must happen at once when the page leaves the screen, where signals rest. */
export function watchShown(): Observable<boolean> {
  const host: HTMLElement = inject(ElementRef).nativeElement;
  // Pages nest (a site, its tabs, a list): one of them out of sight hides all that is in it.
  const hiding = new Set<EventTarget>();
  const pageEvent = (name: string) =>
    fromEvent(document, name, { capture: true }).pipe(map(({ target }) => target as HTMLElement));

  const createdInShownPage = new Subject<boolean>();
  afterNextRender(() => {
    const around = host.parentElement?.closest('.ion-page, ion-router-outlet');
    if (around?.matches('.ion-page') && !around.closest('.ion-page-hidden, .ion-page-invisible')) {
      createdInShownPage.next(true);
    }
  });

  return merge(
    createdInShownPage,
    merge(
      pageEvent('ionViewWillEnter').pipe(map((page) => ({ page, entering: true }))),
      pageEvent('ionViewWillLeave').pipe(map((page) => ({ page, entering: false }))),
    ).pipe(
      switchMap(({ page, entering }) => {
        if (!page.contains(host)) {
          return EMPTY;
        }
        if (entering) {
          hiding.delete(page);
        } else {
          hiding.add(page);
        }
        return [hiding.size === 0];
      }),
    ),
  ).pipe(distinctUntilChanged());
}

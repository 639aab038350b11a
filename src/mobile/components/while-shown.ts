import { afterNextRender, computed, ElementRef, inject, type Signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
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
 * A signal with the latest value of `source`. It is subscribed only while the page that contains the caller is on
 * screen: covered pages stay alive, but must not poll the cloud.
 */
export function whileShown<T>(source: Observable<T>): Signal<T | undefined> {
  return toSignal(watchShown().pipe(switchMap((shown) => (shown ? source : EMPTY))));
}

/**
 * Whether the page that contains the caller is on screen, and no other page is being opened. Check it before a late
 * answer opens another page or goes back, since the user may have moved on.
 */
export function isPageShown(): Signal<boolean> {
  const router = inject(Router);
  const isShown = toSignal(watchShown(), { initialValue: false });
  return computed(() => isShown() && !router.currentNavigation());
}

/**
 * Delays values until the page that contains the caller is on screen. Then a step that follows them, such as opening
 * the next page, can't take the user away from another page.
 */
export function onceShown<T>(): MonoTypeOperatorFunction<T> {
  const shown = toObservable(isPageShown());
  return delayWhen(() => shown.pipe(first((isShown) => isShown)));
}

/**
 * Like `isPageShown`, as a stream. Use it for what must happen at once when the page leaves the screen: signals of a
 * covered page are no longer updated.
 */
export function watchShown(): Observable<boolean> {
  const host: HTMLElement = inject(ElementRef).nativeElement;
  // Pages are nested (a site, its tabs, a list). If one of them is hidden, all pages inside it are hidden, too.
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

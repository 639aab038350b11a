/*
 * Checks that a source is subscribed only while the page around the caller is on screen. Two
 * nested elements with the class `ion-page` stand for a site and a list inside it, and the tests
 * send them Ionic's page events by hand. `readers` counts the open subscriptions to `cloud`, so
 * each expected number tells how many callers are reading.
 */
import { Component, CUSTOM_ELEMENTS_SCHEMA, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { Observable } from 'rxjs';
import { beforeEach, describe, expect, it } from 'vitest';
import { isPageShown, whileShown } from './while-shown';

let readers = 0;
/**
 * Never completes, so a subscription ends only by being cancelled, which runs the returned
 * function and lowers the count.
 */
const cloud = new Observable<string>((subscriber) => {
  readers++;
  subscriber.next('answer');
  return () => readers--;
});

@Component({ selector: 'app-badge', template: '{{ value() }}' })
class BadgeComponent {
  readonly value = whileShown(cloud);
}

@Component({
  selector: 'app-page',
  imports: [BadgeComponent],
  template: '{{ value() }} @if (withBadge()) {<app-badge />}',
  host: { class: 'ion-page' },
})
class ListPage {
  readonly value = whileShown(cloud);
  readonly withBadge = signal(false);
  readonly isShown = isPageShown();
}

/**
 * The outlet is the nearest match around `app-page`, so the list doesn't count as shown when
 * created and waits for its first enter event.
 */
@Component({
  selector: 'app-site',
  imports: [ListPage],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  template: '<ion-router-outlet><app-page /></ion-router-outlet>',
  host: { class: 'ion-page' },
})
class SitePage {
  readonly list = viewChild.required(ListPage);
}

describe('whileShown', () => {
  let site: HTMLElement;
  let list: HTMLElement;
  let withBadge: (shown: boolean) => void;
  let isShown: () => boolean;
  // These events don't bubble, but the capturing listeners on the document still receive them.
  const tell = (page: HTMLElement, ...events: ('Enter' | 'Leave')[]) =>
    events.forEach((event) => page.dispatchEvent(new CustomEvent(`ionViewWill${event}`)));

  beforeEach(() => {
    readers = 0;
    // The guard's promise never settles, which keeps the navigation running while the last test
    // looks at it.
    const slowPage = { path: 'slow', children: [], canActivate: [() => new Promise<boolean>(() => {})] };
    TestBed.configureTestingModule({ providers: [provideRouter([slowPage])] });
    const fixture = TestBed.createComponent(SitePage);
    site = fixture.nativeElement;
    // Outside the document, the events would not reach the listeners there.
    document.body.append(site);
    fixture.detectChanges();
    list = site.querySelector('app-page')!;
    isShown = fixture.componentInstance.list().isShown;
    withBadge = (shown) => {
      fixture.componentInstance.list().withBadge.set(shown);
      fixture.detectChanges();
    };
  });

  it('reads from entering to leaving, and again on the way back', () => {
    expect(readers).toBe(0);
    tell(list, 'Enter');
    expect(readers).toBe(1);
    tell(list, 'Leave');
    expect(readers).toBe(0);
    tell(list, 'Enter');
    expect(readers).toBe(1);
  });

  it('pauses while an outer page is hidden, and as long as one of the pages is', () => {
    tell(list, 'Enter');
    tell(site, 'Leave');
    expect(readers).toBe(0);
    tell(site, 'Enter');
    expect(readers).toBe(1);
    tell(list, 'Leave');
    // The site's return clears only its own entry: the list is still marked as hidden, so nothing
    // is read.
    tell(site, 'Leave', 'Enter');
    expect(readers).toBe(0);
  });

  it('reads for a component that is added to a visible page, until it is removed', () => {
    tell(list, 'Enter');
    withBadge(true);
    // One reader is the page's own `value`, the other the badge's, which starts without an enter
    // event.
    expect(readers).toBe(2);
    tell(list, 'Leave');
    expect(readers).toBe(0);
    tell(list, 'Enter');
    withBadge(false);
    expect(readers).toBe(1);
  });

  it('counts a page as left as soon as another one is being opened', () => {
    tell(list, 'Enter');
    expect(isShown()).toBe(true);
    void TestBed.inject(Router).navigateByUrl('/slow');
    expect(isShown()).toBe(false);
  });
});

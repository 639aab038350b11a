/*
 * Replaces the Cordova plugin by a stub that collects the listeners, then fires load events by
 * hand to see what the subscriber receives and when the window closes.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { HiddenBrowser } from './hidden-browser';

afterEach(() => vi.unstubAllGlobals());

it('fails at once when a page cannot be loaded, and not because one leads on to the next', () => {
  const listeners = new Map<string, (event: object) => void>();
  const close = vi.fn();
  const addEventListener = (name: string, listener: (event: object) => void) => listeners.set(name, listener);
  vi.stubGlobal('cordova', { InAppBrowser: { open: () => ({ addEventListener, close }) } });

  const told: unknown[] = [];
  // Addresses and the status of an error land in the same list, so one comparison also shows that
  // -999 has caused no error.
  const note = (what: unknown) => told.push(what);
  TestBed.inject(HiddenBrowser)
    .open('https://sso.test')
    .subscribe({ next: note, error: ({ status }) => note(status) });
  listeners.get('loadstart')!({ url: 'https://sso.test' });
  listeners.get('loaderror')!({ code: -999 });
  listeners.get('loadstart')!({ url: 'https://sso.test/next' });
  expect([told, close.mock.calls.length]).toEqual([['https://sso.test', 'https://sso.test/next'], 0]);
  // Any other code ends the stream with status 0, and that closes the window once.
  listeners.get('loaderror')!({ code: -1009, message: 'offline' });
  expect([told.at(-1), close.mock.calls.length]).toEqual([0, 1]);
});

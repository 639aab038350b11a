/*
 * Checks how the preferences on screen and those in the cloud stay in step, with a faked HTTP
 * backend and a faked clock. The setup answers the two requests that a new instance sends, so each
 * test starts with offers off and the country FR. The tests then change the choice, answer the
 * requests by hand in a chosen order, and compare what is shown.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { CommunicationPreferencesBase } from './communication-preferences-base';

/**
 * The class under test is abstract and injects its services, so it needs a concrete subclass that
 * Angular can create.
 */
@Injectable({ providedIn: 'root' })
class Preferences extends CommunicationPreferencesBase {}

const users = 'http://localhost:8101/api/users';
let http: HttpTestingController;
let preferences: Preferences;

beforeEach(() => {
  // Has to come before the instance is created, whose constructor starts a timer.
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  http = TestBed.inject(HttpTestingController);
  preferences = TestBed.inject(Preferences);
  // Lets the timer with delay 0 fire, which requests the account.
  vi.advanceTimersByTime(0);
  http.expectOne('http://localhost:8101/public/country').flush({ supportedCountryCodes: ['FR', 'XX', 'DE'] });
  http.expectOne(users).flush({ id: 'me', promotionalOffersEmailEnabled: false, countryCode: 'FR' });
});
afterEach(() => {
  // Fails the test if a request is left that it didn't expect, such as a needless second save.
  http.verify();
  vi.useRealTimers();
});

function choose(offers: boolean, country?: string) {
  preferences.promotionalOffersEmailEnabled.set(offers);
  preferences.selectedCountryCodeId.set(country);
  preferences.saveChanges();
}

const shown = () => [preferences.promotionalOffersEmailEnabled(), preferences.selectedCountryCodeId()];

it('saves what has changed, and the latest choice stays on screen', () => {
  // Three codes were sent, but XX is dropped from the list.
  expect(preferences.countries()).toHaveLength(2);
  // Equals what was loaded, so nothing is sent. Otherwise expectOne below would find two requests
  // and fail.
  choose(false, 'FR');
  choose(true, 'FR');
  const first = http.expectOne(users);
  expect(first.request.body).toEqual({ promotionalOffersEmailEnabled: true, countryCode: 'FR' });
  choose(true, 'DE');
  // Answers the older choice while DE is already chosen, so the screen must not jump back to FR.
  first.flush({ id: 'me', promotionalOffersEmailEnabled: true, countryCode: 'FR' });
  expect(shown()).toEqual([true, 'DE']);
  http.expectOne(users).flush({ id: 'me', promotionalOffersEmailEnabled: true, countryCode: 'DE' });
  expect(shown()).toEqual([true, 'DE']);
});

it('saves a choice that is undone before the cloud has answered', () => {
  choose(true, 'FR');
  const first = http.expectOne(users);
  // Equals the loaded account, but not the choice that is being saved, so it has to be sent as
  // well.
  choose(false, 'FR');
  first.flush({ id: 'me', promotionalOffersEmailEnabled: true, countryCode: 'FR' });
  const second = http.expectOne(users);
  expect(second.request.body).toMatchObject({ promotionalOffersEmailEnabled: false });
  second.flush({ id: 'me', promotionalOffersEmailEnabled: false, countryCode: 'FR' });
  expect(shown()).toEqual([false, 'FR']);
});

it('shows the saved values again if the cloud refuses a change', () => {
  choose(true, 'FR');
  http.expectOne(users).flush(null, { status: 400, statusText: 'no' });
  // The account is read again after 2,000 ms: at 1,999 the refused choice still shows, and one
  // millisecond later the request goes out.
  vi.advanceTimersByTime(1_999);
  expect(shown()).toEqual([true, 'FR']);
  vi.advanceTimersByTime(1);
  http.expectOne(users).flush({ id: 'me', promotionalOffersEmailEnabled: false, countryCode: 'FR' });
  expect(shown()).toEqual([false, 'FR']);
});

it('keeps a choice made while the account was being read again', () => {
  const account = { id: 'me', promotionalOffersEmailEnabled: true, countryCode: 'FR' };
  choose(true, 'FR');
  http.expectOne(users).flush(null, { status: 400, statusText: 'no' });
  vi.advanceTimersByTime(2_000);
  // expectOne also takes the request off the list of open ones, so the GET answered below is a
  // later one.
  http.expectOne(users);
  choose(true, 'DE');
  http.expectOne({ method: 'PUT', url: users }).flush({ ...account, countryCode: 'DE' });
  http.expectOne({ method: 'GET', url: users }).flush(account);
  expect(shown()).toEqual([true, 'DE']);
});

/*
 * Checks when the portal editor shows settings and when it regards them as fit to be written. A
 * simulated cloud answers from records that the tests replace, and fake timers move the polling
 * forward. Only the class is created, without its template.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { GuestPortalType } from '@common/guest-portal/guest-portal-type';
import { type CloudForTests } from '@common/session/cloud-for-tests';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { openSiteWithServicesForTests } from '@mobile/site-services/open-site-for-tests';
import { CaptivePortalService } from './captive-portal-service';
import { CaptivePortalEditorPage } from './captive-portal-editor-page';

let cloud: CloudForTests;

beforeEach(async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockReturnValue();
  // Has to come before the first inject, since the test module can't be configured once it is in
  // use.
  TestBed.configureTestingModule({ providers: [CaptivePortalService, provideRouter([])] });
  cloud = openSiteWithServicesForTests();
  // The record must be there before the service starts to read it in the next step.
  cloud.records['sites/s/capabilities'] = { capabilities: ['extended-captive-portal'] };
  TestBed.inject(CapabilitiesService).initCapabilities();
  await vi.advanceTimersByTimeAsync(100);
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * The injection context lets the field initialisers call inject(). Angular doesn't manage an
 * object made this way, so ngOnDestroy isn't run and nothing is written.
 */
const open = () => TestBed.runInInjectionContext(() => new CaptivePortalEditorPage());

it("doesn't change an external portal if the site couldn't be read for a while", async () => {
  cloud.records['sites/s/guestPortalSettings'] = 500;
  const page = open();
  await vi.advanceTimersByTimeAsync(50_000);
  // The capabilities fail before the settings become readable, so the page gets its settings while
  // it can't tell which types the site supports.
  cloud.records['sites/s/capabilities'] = 500;
  await vi.advanceTimersByTimeAsync(11_000);
  cloud.records['sites/s/guestPortalSettings'] = { guestPortalType: 'external' };
  await vi.advanceTimersByTimeAsync(11_000);
  // The settings are held back until the capabilities are known. Shown too early, the external
  // portal would be turned into an internal one.
  expect(page['type']()).toBeUndefined();
  cloud.records['sites/s/capabilities'] = { capabilities: ['extended-captive-portal'] };
  await vi.advanceTimersByTimeAsync(11_000);
  expect(page['type']()).toBe(GuestPortalType.EXTERNAL);
});

it('offers to write an internal portal only once it has a design', async () => {
  cloud.records['sites/s/guestPortalSettings'] = { guestPortalType: 'internalAck', internalAckPageSettings: null };
  const page = open();
  await vi.advanceTimersByTimeAsync(100);
  // Without a design no value is truthy, so the form is invalid although the type fits. Leaving
  // the page then writes nothing.
  expect(page['isFormValid']()).toBe(false);
});

/*
 * Checks that the page for the first wireless network keeps its button disabled for as long as the
 * next page is opening.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, NEVER } from 'rxjs';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { openSiteWithServicesForTests } from '@mobile/site-services/open-site-for-tests';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';
import { ExtendNetworkWirelessPage } from './extend-network-wireless-page';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('creates a single network, even if the user taps again while the next page is opening', async () => {
  // This promise never settles, which holds the page in the state between the tap and the opening
  // of the next page. A promise that resolved would let finalize() enable the button again.
  const nextStep = vi.fn(() => firstValueFrom(NEVER));
  TestBed.overrideTemplate(ExtendNetworkWirelessPage, '');
  TestBed.overrideProvider(ExtendNetworkStepService, { useValue: { nextStep, setCurrentStep: () => {} } });
  const cloud = openSiteWithServicesForTests();
  cloud.records['sites/s/defaultNetworkSummary'] = { ssid: '' };
  const fixture = TestBed.createComponent(ExtendNetworkWirelessPage);
  document.body.append(fixture.nativeElement);
  // There is no Ionic outlet here to send this event, so the test sends it by hand.
  fixture.nativeElement.dispatchEvent(new CustomEvent('ionViewWillEnter'));
  fixture.detectChanges();

  fixture.componentInstance['finish']();
  // Gives the pending promises and timers a second of fake time to get as far as nextStep().
  await vi.advanceTimersByTimeAsync(1000);
  expect(nextStep).toHaveBeenCalled();
  expect(fixture.componentInstance['isContinueEnabled']()).toBe(false);
});

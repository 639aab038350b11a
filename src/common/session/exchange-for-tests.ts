import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { type Observable } from 'rxjs';
import { Site } from '@common/sites/site';
import { SelectedSiteService } from './selected-site-service';

/** Prepares a test of data sources. The site "s" is selected. */
export function openSiteForTests(): void {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  TestBed.inject(SelectedSiteService).setSelected(new Site({ id: 's', name: 'Home', timezoneIana: 'Asia/Kolkata' }));
}

/**
 * Returns what a call of a data source sends (method, path, body), and its answer when the cloud replies with `reply`.
 */
export function exchange<Answer>(call: Observable<Answer>, reply: object) {
  let answer: Answer | undefined;
  call.subscribe((value) => (answer = value));
  const sent = TestBed.inject(HttpTestingController).expectOne(() => true);
  sent.flush(reply);
  const { method, urlWithParams, body } = sent.request;
  return { sent: [method, urlWithParams.split('/api/')[1], body], answer };
}

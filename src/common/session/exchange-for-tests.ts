import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { type Observable } from 'rxjs';
import { Site } from '@common/sites/site';
import { SelectedSiteService } from './selected-site-service';

/** Begins a test of data sources, with the site "s" open. */
export function openSiteForTests(): void {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  TestBed.inject(SelectedSiteService).setSelected(new Site({ id: 's', name: 'Home', timezoneIana: 'Asia/Kolkata' }));
}

/** What a call of a data source sends (method, path, body), and what it answers to the cloud's reply. */
export function exchange<Answer>(call: Observable<Answer>, reply: object) {
  let answer: Answer | undefined;
  call.subscribe((value) => (answer = value));
  const sent = TestBed.inject(HttpTestingController).expectOne(() => true);
  sent.flush(reply);
  const { method, urlWithParams, body } = sent.request;
  return { sent: [method, urlWithParams.split('/api/')[1], body], answer };
}

/*
 * Turns a resource of the simulated server into a stream of model objects, for views that need
 * live data without a session.
 */
import { environment } from '@environment';
import { type Observable, switchMap, timer } from 'rxjs';

/** Polls a resource of a demo site, as its owner. */
export function pollSimulatedSite<Model, Data>(
  resource: string,
  model: new (data: Data) => Model,
  site = 'office',
  account = 'owner@example.com',
): Observable<Model> {
  const headers = { 'x-simulator-account': account, 'x-zyn-api-version': '13' };
  // Asks at once and then every two seconds. A slower answer is dropped when the next request
  // starts, so it can't replace a newer one.
  return timer(0, 2000).pipe(
    switchMap(async () => {
      const answer = await fetch(`${environment.urlRestApi}/api/sites/${site}/${resource}`, { headers });
      return new model((await answer.json()) as Data);
    }),
  );
}

import { type TopologyOrientation } from '@common/monitoring/topology-orientation';
import { catchError, Observable } from 'rxjs';
import { type TopologyLayout, type TopologyShape } from './topology-places';

/** The layout of a large site takes a phone longer than the app may stand still. */
export function layOutInBackground(shape: TopologyShape, orientation: TopologyOrientation): Observable<TopologyLayout> {
  return new Observable<TopologyLayout>((subscriber) => {
    const worker = new Worker(new URL('./topology-layout.worker', import.meta.url), { type: 'module' });
    worker.onmessage = ({ data }: MessageEvent<TopologyLayout>) => {
      subscriber.next(data);
      subscriber.complete();
    };
    worker.onerror = (event) => subscriber.error(event);
    worker.postMessage([shape, orientation]);
    return () => worker.terminate();
  }).pipe(
    // Not every web view lets the app's own scripts run there.
    catchError(async () => (await import('./topology-layout')).layOutTopology(shape, orientation)),
  );
}

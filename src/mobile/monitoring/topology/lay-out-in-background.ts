import { type TopologyOrientation } from '@common/monitoring/topology-orientation';
import { catchError, Observable } from 'rxjs';
import { type TopologyLayout, type TopologyShape } from './topology-places';

/** Calculates the layout in a worker, since it would block the app for too long on a large site. */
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
    // Some web views don't let the app start workers. Then the layout is calculated here.
    catchError(async () => (await import('./topology-layout')).layOutTopology(shape, orientation)),
  );
}

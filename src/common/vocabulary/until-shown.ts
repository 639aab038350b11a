import { EMPTY, expand, type MonoTypeOperatorFunction, switchMap, takeLast, timer } from 'rxjs';

const PAUSE_MS = 1000;
const MOST_REPETITIONS = 5;

/**
 * Reads until what a command has done shows, and answers that: the cloud may answer old records for some seconds. It waits
 * no longer than that, so the last answer may lack it.
 */
export const untilShown =
  <Answer>(isShown: (answer: Answer) => boolean): MonoTypeOperatorFunction<Answer> =>
  (read) =>
    read.pipe(
      expand((answer, index) =>
        isShown(answer) || index === MOST_REPETITIONS ? EMPTY : timer(PAUSE_MS).pipe(switchMap(() => read)),
      ),
      takeLast(1),
    );

import { EMPTY, expand, type MonoTypeOperatorFunction, switchMap, takeLast, timer } from 'rxjs';

const PAUSE_MS = 1000;
const MAX_REPETITIONS = 5;

/**
 * Repeats a read until `isShown` accepts the answer: for some seconds after a command the cloud may still send old
 * records. Gives up after a few reads, and then emits the last answer as it is.
 */
export const untilShown =
  <Answer>(isShown: (answer: Answer) => boolean): MonoTypeOperatorFunction<Answer> =>
  (read) =>
    read.pipe(
      expand((answer, index) =>
        isShown(answer) || index === MAX_REPETITIONS ? EMPTY : timer(PAUSE_MS).pipe(switchMap(() => read)),
      ),
      takeLast(1),
    );

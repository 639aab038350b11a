import { type MonoTypeOperatorFunction, repeat, takeLast, takeWhile } from 'rxjs';

/**
 * Reads until what a command has made shows, and answers that: the cloud may answer old records for some seconds. It waits
 * no longer than that, so the last answer may lack it.
 */
export const untilShown =
  <Answer>(isShown: (answer: Answer) => boolean): MonoTypeOperatorFunction<Answer> =>
  (read) =>
    read.pipe(
      repeat({ count: 6, delay: 1000 }),
      takeWhile((answer) => !isShown(answer), true),
      takeLast(1),
    );

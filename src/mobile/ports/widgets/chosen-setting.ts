import { DestroyRef, inject, linkedSignal, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { type Observable, timer } from 'rxjs';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';

/**
 * A setting that is written with each choice: as the user has chosen it until all writes are over and the cloud answers
 * anew, else as the cloud has it.
 */
export function chosenSetting<Source, Value>(latest: Signal<Source>, valueOf: (answer: Source) => Value) {
  const destroyRef = inject(DestroyRef);
  let writeCount = 0;
  const value = linkedSignal<Source, Value>({
    source: latest,
    computation: (answer, previous) => (writeCount && previous ? previous.value : valueOf(answer)),
  });
  const takeBack = () =>
    timer(AbstractNotificationDisplay.DATA_REFRESH_DELAY)
      .pipe(takeUntilDestroyed(destroyRef))
      .subscribe(() => writeCount || value.set(valueOf(latest())));
  return {
    value: value.asReadonly(),
    choose(choice: Value, write: Observable<unknown>): void {
      value.set(choice);
      writeCount++;
      write.subscribe({ error: takeBack }).add(() => writeCount--);
    },
  };
}

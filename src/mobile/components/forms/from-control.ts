import { type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type AbstractControl } from '@angular/forms';
import { map } from 'rxjs';

/** A signal with what `read` returns for a form or form control. It is updated after each change. */
export function fromControl<Control extends AbstractControl, Found>(
  control: Control,
  read: (control: Control) => Found,
): Signal<Found> {
  return toSignal(control.events.pipe(map(() => read(control))), { initialValue: read(control) });
}

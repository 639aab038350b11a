import { type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type AbstractControl } from '@angular/forms';
import { map } from 'rxjs';

/** What `read` finds in a form or one of its controls, kept up to date for a template. */
export function fromControl<Control extends AbstractControl, Found>(
  control: Control,
  read: (control: Control) => Found,
): Signal<Found> {
  return toSignal(control.events.pipe(map(() => read(control))), { initialValue: read(control) });
}

import { type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type AbstractControl, type ValidationErrors } from '@angular/forms';
import { map } from 'rxjs';

/** What is wrong with a form control now, for a template. */
export function errorsOf(control: AbstractControl): Signal<ValidationErrors | null> {
  return toSignal(control.events.pipe(map(() => control.errors)), { initialValue: control.errors });
}

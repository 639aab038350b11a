import { type AbstractControl, type ValidationErrors, type ValidatorFn } from '@angular/forms';
import { of, type Observable } from 'rxjs';

/** What a rule returns: null if the value is right, else the broken checks by their name. */
export type RuleResult = ValidationErrors | null;

export const errorIf = (failed: boolean, id: string): RuleResult => (failed ? { [id]: true } : null);

export const isEmpty = (value: unknown): boolean => value === null || value === undefined || value === '';

/** For rules whose pattern finds characters that are not allowed. */
export const holds = (value: string | null | undefined, unwanted: RegExp): boolean => unwanted.test(value ?? '');

/** Replaces the rules of a control and checks its value at once. */
export function setValidation(control: AbstractControl, validators: ValidatorFn[]): void {
  control.setValidators(validators);
  control.updateValueAndValidity();
}

/**
 * For a rule that compares several controls and is set on each of them. When one control passes, the other invalid ones
 * are checked again, since their error may be gone, too.
 */
export function checkWithOthers(
  control: AbstractControl,
  others: readonly AbstractControl[],
  failed: boolean,
  errorId: string,
): Observable<RuleResult> {
  if (!failed) {
    others.filter((other) => other !== control && other.invalid).forEach((other) => other.updateValueAndValidity());
  }
  return of(errorIf(failed, errorId));
}

/** The text of the first error in the order of `texts`, not in the order of the control's errors. */
export const firstErrorText = (errors: RuleResult, texts: Readonly<Record<string, string>>): string | undefined =>
  Object.entries(texts).find(([id]) => errors?.[id])?.[1];

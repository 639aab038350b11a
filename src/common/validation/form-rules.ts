import { type AbstractControl, type ValidationErrors, type ValidatorFn } from '@angular/forms';
import { of, type Observable } from 'rxjs';

/** What a rule answers: nothing, or the failed checks by name. */
export type RuleResult = ValidationErrors | null;

export const errorIf = (failed: boolean, id: string): RuleResult => (failed ? { [id]: true } : null);

export const isEmpty = (value: unknown): boolean => value === null || value === undefined || value === '';

/** For a pattern that finds what must not be there. */
export const holds = (value: string | null | undefined, unwanted: RegExp): boolean => unwanted.test(value ?? '');

/** Replaces the rules of a control and checks it by the new ones at once. */
export function setValidation(control: AbstractControl, validators: ValidatorFn[]): void {
  control.setValidators(validators);
  control.updateValueAndValidity();
}

/**
 * For a rule about several controls, each of which carries it: the control that passes has the other invalid ones
 * checked again, so that an error that mirrored its own goes with it.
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

/** The text of the first error in the order of `texts`, whatever their order in the control. */
export const firstErrorText = (errors: RuleResult, texts: Readonly<Record<string, string>>): string | undefined =>
  Object.entries(texts).find(([id]) => errors?.[id])?.[1];

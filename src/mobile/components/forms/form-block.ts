import { ChangeDetectorRef, Directive, inject } from '@angular/core';
import { ValueAccessorBase } from './value-accessor-base';

/** Base of the controls that report each choice of the user to the one form control they are bound to. */
@Directive()
export abstract class FormBlock<T> extends ValueAccessorBase<T> {
  private readonly view = inject(ChangeDetectorRef);
  private report?: (value: T) => void;

  /** When the control is bound to another form control, the former one hears no more of it. */
  override registerOnChange(report: (value: T) => void): void {
    this.report = report;
  }

  protected choose(value: T): void {
    this.innerValue.set(value);
    // Else a form that puts the former value back at once would find it unchanged, and the control keep the user's.
    this.view.detectChanges();
    this.report?.(value);
  }
}

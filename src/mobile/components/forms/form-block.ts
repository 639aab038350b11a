import { ChangeDetectorRef, Directive, inject } from '@angular/core';
import { ValueAccessorBase } from './value-accessor-base';

/** Base of the controls that report the user's choices to a single form control. */
@Directive()
export abstract class FormBlock<T> extends ValueAccessorBase<T> {
  private readonly view = inject(ChangeDetectorRef);
  private report?: (value: T) => void;

  /** If the component is bound to another form control, the previous one gets no more reports. */
  override registerOnChange(report: (value: T) => void): void {
    this.report = report;
  }

  protected choose(value: T): void {
    this.innerValue.set(value);
    // Renders the new value before the form gets it. If the form then sets the previous value at once, the component
    // notices the difference and shows the previous value again.
    this.view.detectChanges();
    this.report?.(value);
  }
}

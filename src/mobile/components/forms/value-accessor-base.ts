import { Directive, forwardRef, type Provider, signal, type Type } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';

/** Registers a control as the value accessor of its own element: `providers: [provideValueAccessor(() => MyControl)]`. */
export function provideValueAccessor(control: () => Type<ControlValueAccessor>): Provider {
  return { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(control), multi: true };
}

/** Base of form controls: holds the value and reports the user's changes to the forms. */
@Directive()
export abstract class ValueAccessorBase<T> implements ControlValueAccessor {
  protected readonly innerValue = signal<T | undefined>(undefined);
  protected readonly changed: ((value: T) => void)[] = [];
  protected readonly touched: (() => void)[] = [];
  valName = '';

  get value(): T | undefined {
    return this.innerValue();
  }

  set value(value: T) {
    if (value !== this.innerValue()) {
      this.innerValue.set(value);
      this.changed.forEach((tell) => tell(value));
    }
  }

  writeValue(value: T): void {
    this.innerValue.set(value);
  }

  registerOnChange(tell: (value: T) => void): void {
    this.changed.push(tell);
  }

  registerOnTouched(tell: () => void): void {
    this.touched.push(tell);
  }

  touch(): void {
    this.touched.forEach((tell) => tell());
  }

  setName(name: string): void {
    this.valName = name;
  }
}

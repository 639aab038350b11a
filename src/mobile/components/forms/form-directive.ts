import { Directive, ElementRef, inject } from '@angular/core';
import { FormGroupDirective } from '@angular/forms';
import { KeyboardService } from '@mobile/shell/platform/keyboard-service';

/**
 * Handles the "go" key of the keyboard in all forms: it moves to the first field with an error, or else closes the
 * keyboard. It doesn't submit, which is done by the page's button. Browsers report the key only if a form with several
 * fields has a submit button, so those forms have a hidden one.
 */
@Directive({ selector: 'form[appForm]', host: { '(submit)': 'onGoKey()' } })
export class FormDirective {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly group = inject(FormGroupDirective);
  private readonly keyboardService = inject(KeyboardService);

  /** Answers whether the form is valid. If not, shows all errors and moves to the first wrong field. */
  verify(): boolean {
    if (this.group.valid) {
      return true;
    }
    this.group.form.markAllAsDirty();
    this.element.querySelector<HTMLElement>('app-input-field.ng-invalid input')?.focus();
    return false;
  }

  protected onGoKey(): void {
    if (this.verify()) {
      void this.keyboardService.hide();
    }
  }
}

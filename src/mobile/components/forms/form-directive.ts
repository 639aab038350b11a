import { Directive, ElementRef, inject } from '@angular/core';
import { FormGroupDirective } from '@angular/forms';
import { KeyboardService } from '@mobile/shell/platform/keyboard-service';

/**
 * What the go key of the keyboard does in every form: it leads to the first field that has an error, or else puts the
 * keyboard away. Sending is left to the page's button. A form of several fields needs a hidden submit button for it.
 */
@Directive({ selector: 'form[appForm]', host: { '(submit)': 'onGoKey()' } })
export class FormDirective {
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly group = inject(FormGroupDirective);
  private readonly keyboardService = inject(KeyboardService);

  /** Whether all is filled in well. If not, the errors show, and the first such field gets the focus. */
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

import { booleanAttribute, Directive, input, output } from '@angular/core';
import { FormBlock } from './form-block';
import { chevronDown } from 'ionicons/icons';

/** Base of the drop-downs: the texts of the dialog, and the id of the chosen item as the value. */
@Directive()
export abstract class DropDown extends FormBlock<unknown> {
  readonly label = input('');
  readonly selectTitle = input('');
  readonly okText = input('popup-confirm.button-ok');
  readonly cancelText = input('popup-confirm.button-cancel');
  readonly readonly = input(false, { transform: booleanAttribute });
  /** The chosen id. */
  readonly valueChange = output<unknown>();

  protected readonly arrow = chevronDown;

  override writeValue(value: unknown): void {
    super.writeValue(value ?? '');
  }

  protected onChange(id: unknown): void {
    this.choose(id);
    this.valueChange.emit(id);
  }
}

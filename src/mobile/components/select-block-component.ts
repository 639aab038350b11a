/*
 * A drop-down form control whose choices come as items with an id and a text, or as enum members.
 * Values from the form enter through writeValue, while a choice goes through onChange to the base
 * class and then to the output.
 */
import { booleanAttribute, Component, input, output } from '@angular/core';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronDown } from 'ionicons/icons';
import { FormBlock } from '@common/components/form-block';
import { provideValueAccessor } from '@common/components/value-accessor-base';
import { type BaseEnum } from '@common/vocabulary/base-enum';

/** A choice shown by its text as it stands. */
export interface SelectItem<Id = unknown> {
  id: Id;
  value: string;
}

/** A labelled drop-down. */
@Component({
  selector: 'app-select-block',
  imports: [IonSelect, IonSelectOption, TranslatePipe],
  providers: [provideValueAccessor(() => SelectBlockComponent)],
  templateUrl: './select-block-component.html',
  styleUrl: './select-block-component.scss',
})
export class SelectBlockComponent extends FormBlock<unknown> {
  readonly label = input('');
  readonly labelClass = input('');
  readonly selectItems = input<SelectItem[]>([]);
  readonly selectEnumItems = input<BaseEnum[]>([]);
  readonly selectTitle = input('');
  readonly okText = input('popup-confirm.button-ok');
  readonly cancelText = input('popup-confirm.button-cancel');
  readonly placeholder = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly valueChange = output<unknown>();

  protected readonly arrow = chevronDown;

  override writeValue(value: unknown): void {
    // Null and undefined become an empty string; other values, such as 0 or false, pass unchanged.
    super.writeValue(value ?? '');
  }

  protected onChange(id: unknown): void {
    this.choose(id);
    // Emitted after the value is chosen. Values written by the form do not pass here, so they
    // cause no valueChange.
    this.valueChange.emit(id);
  }
}

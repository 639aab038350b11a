/*
 * Declares what a page can set on the drop-down and registers it as a form control. The value
 * handling is inherited from `DropDown`.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { provideValueAccessor } from './value-accessor-base';
import { type BaseEnum } from '@common/vocabulary/base-enum';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { DropDown } from './drop-down';

/** An option. Its text is shown as it is, not translated. */
export interface SelectItem<Id = unknown> {
  id: Id;
  /**
   * The text of the option, whereas `id` identifies it and can be of any type.
   */
  value: string;
}

/** A drop-down with a label. */
@Component({
  selector: 'app-select-block',
  imports: [IonSelect, IonSelectOption, TranslatePipe],
  providers: [provideValueAccessor(() => SelectBlockComponent)],
  templateUrl: './select-block-component.html',
  styleUrl: './select-block-component.scss',
})
export class SelectBlockComponent extends DropDown {
  readonly labelClass = input('');
  readonly selectItems = input<SelectItem[]>([]);
  /**
   * Members bring their own ids and texts, so they need no `SelectItem` around them.
   */
  readonly selectEnumItems = input<BaseEnum[]>([]);
  readonly placeholder = input('');
  /**
   * The bare attribute `disabled` counts as true.
   */
  readonly disabled = input(false, { transform: booleanAttribute });
}

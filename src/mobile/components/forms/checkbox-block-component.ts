import { booleanAttribute, Component, input, linkedSignal, output } from '@angular/core';
import { FormBlock } from './form-block';
import { provideValueAccessor } from './value-accessor-base';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';

/** The position of the box beside a label of several lines. */
export enum CheckboxAlign {
  TOP = 'checkbox-align-top',
  MIDDLE = 'checkbox-align-middle',
}

/** A check box with its label. Content inside the tag shows under the label. */
@Component({
  selector: 'app-checkbox-block',
  imports: [IonCheckbox, TranslatePipe],
  providers: [provideValueAccessor(() => CheckboxBlockComponent)],
  templateUrl: './checkbox-block-component.html',
  styleUrl: './checkbox-block-component.scss',
})
export class CheckboxBlockComponent extends FormBlock<boolean> {
  readonly label = input('');
  readonly checkboxAlign = input(CheckboxAlign.MIDDLE);
  readonly isCheckboxAfterLabel = input(false, { transform: booleanAttribute });
  readonly labelBold = input(false, { transform: booleanAttribute });
  /** Has no effect any more: the rows of a card always have lines between them. */
  readonly allowLines = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly valueChange = output<boolean>();

  protected readonly CheckboxAlign = CheckboxAlign;
  protected readonly isDisabled = linkedSignal(() => this.disabled());

  override writeValue(value: unknown): void {
    super.writeValue(!!value);
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  protected onChange(checked: boolean): void {
    this.choose(checked);
    this.valueChange.emit(checked);
  }
}

import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, computed, contentChild, input, output, TemplateRef } from '@angular/core';
import { type BaseEnum } from '@common/vocabulary/base-enum';
import { FormBlock } from './form-block';
import { provideValueAccessor } from './value-accessor-base';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { TranslatePipe } from '@ngx-translate/core';

/** An option. Its texts are translation keys. */
export interface RadioItem<Value = unknown> {
  /** The element id. */
  id: string;
  value: Value;
  label: string;
  labelIcon?: string;
  descriptiveLabel?: string;
  descriptiveEmphasisLabel?: string;
  descriptiveLabelArray?: string[];
  disabled?: boolean;
}

/** Options for the members of an enumeration. Their values are the ids of the members. */
export const radioItemsOf = (members: readonly BaseEnum[], idPrefix = ''): RadioItem[] =>
  members.map((member) => ({
    id: `${idPrefix}${member.getId()}`,
    value: member.getId(),
    label: member.getStr(),
    descriptiveLabel: member.getDescription(),
  }));

/** A list of radio buttons. A template inside the tag shows under the chosen option, with the option as its context. */
@Component({
  selector: 'app-radio-group-block',
  imports: [IonRadio, IonRadioGroup, NgTemplateOutlet, TranslatePipe],
  providers: [provideValueAccessor(() => RadioGroupBlockComponent)],
  templateUrl: './radio-group-block-component.html',
  styleUrl: './radio-group-block-component.scss',
})
export class RadioGroupBlockComponent extends FormBlock<unknown> {
  readonly radioItems = input<RadioItem[]>([]);
  readonly enableLabelColorSelector = input(true, { transform: booleanAttribute });
  readonly disableItems = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly radioChange = output<unknown>();

  protected readonly additionalContent = contentChild(TemplateRef);
  protected readonly chosenItem = computed(() => this.radioItems().find(({ value }) => value === this.value));

  override writeValue(value: unknown): void {
    super.writeValue(value ?? '');
  }

  protected onIonChange({ currentTarget, detail, target }: CustomEvent<{ value: unknown }>): void {
    // Ignores changes of controls inside the chosen option, which bubble up with the same event name.
    if (target === currentTarget) {
      this.onChange(detail.value);
    }
  }

  private onChange(value: unknown): void {
    this.choose(value);
    this.radioChange.emit(value);
  }

  protected isDescribed(item: RadioItem): boolean {
    return !!(item.descriptiveLabel || item.descriptiveEmphasisLabel || item.descriptiveLabelArray?.length);
  }
}

import { booleanAttribute, Component, input, output } from '@angular/core';
import { IonSelect, IonSelectOption } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { chevronDown } from 'ionicons/icons';
import { FormBlock } from '@common/components/form-block';
import { provideValueAccessor } from '@common/components/value-accessor-base';
import { type SelectItem } from './select-block-component';

/** The quiet band under a page's header: a label, or a drop-down that shows it. */
@Component({
  selector: 'app-sub-banner',
  imports: [IonSelect, IonSelectOption, TranslatePipe],
  providers: [provideValueAccessor(() => SubBannerComponent)],
  template: `
    @if (selectItems(); as items) {
      <ion-select
        class="select-item"
        interface="alert"
        justify="start"
        [toggleIcon]="arrow"
        [aria-label]="label() | translate"
        [interfaceOptions]="{ header: selectTitle() | translate }"
        [okText]="okText() | translate"
        [cancelText]="cancelText() | translate"
        [selectedText]="label() | translate"
        [disabled]="readonly()"
        [value]="value"
        (ionChange)="onChange($event.detail.value)"
      >
        @for (item of items; track item.id) {
          <ion-select-option [value]="item.id">{{ item.value | translate }}</ion-select-option>
        }
      </ion-select>
    } @else {
      <span class="sub-banner-label">{{ label() | translate }}</span>
    }
  `,
  styleUrl: './sub-banner-component.scss',
})
export class SubBannerComponent extends FormBlock<unknown> {
  readonly label = input('');
  readonly okText = input('popup-confirm.button-ok');
  readonly cancelText = input('popup-confirm.button-cancel');
  readonly selectTitle = input('');
  /** Their texts are translation keys here. */
  readonly selectItems = input<SelectItem[]>();
  readonly readonly = input(false, { transform: booleanAttribute });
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

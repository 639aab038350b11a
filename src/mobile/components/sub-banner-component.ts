import { Component, input } from '@angular/core';
import { provideValueAccessor } from '@mobile/components/forms/value-accessor-base';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe } from '@ngx-translate/core';
import { DropDown } from '@mobile/components/forms/drop-down';
import { type SelectItem } from '@mobile/components/forms/select-block-component';

/** The quiet band below a page's toolbar. It shows a label or a drop-down. */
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
        [aria-label]="selectTitle() | translate"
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
export class SubBannerComponent extends DropDown {
  /** Here, the texts of the items are translation keys. */
  readonly selectItems = input<SelectItem[]>();
}

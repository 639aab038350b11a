import { booleanAttribute, Component, effect, inject, input, type OnInit } from '@angular/core';
import { FormControl, ReactiveFormsModule, type ValidatorFn } from '@angular/forms';
import { CustomValidators } from '@common/validation/custom-validators';
import { escapeHtml } from '@common/vocabulary/escape-html';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { PopupService } from '@mobile/components/popups/popup-service';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FormBlock } from './form-block';
import { fromControl } from './from-control';
import { InputFieldComponent } from './input-field-component';
import { provideValueAccessor } from './value-accessor-base';

/**
 * Edits a short list of texts, such as addresses. New entries are typed into a field below the list; the user is asked
 * before an entry is removed.
 */
@Component({
  selector: 'app-inline-edit-list',
  imports: [InputFieldComponent, ReactiveFormsModule, TranslatePipe],
  providers: [provideValueAccessor(() => InlineEditListComponent)],
  templateUrl: './inline-edit-list-component.html',
  styleUrl: './inline-edit-list-component.scss',
})
export class InlineEditListComponent extends FormBlock<string[]> implements OnInit {
  /** The name of an entry, such as "IP address". */
  readonly placeholder = input('');
  readonly listMaxSize = input(Infinity);
  /** In bytes of UTF-8. */
  readonly itemValueMaxLength = input(1000);
  /** An additional check for new entries. */
  readonly validatorFn = input<ValidatorFn>();
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly inputmode = input('url');

  protected readonly newValue = new FormControl('', { nonNullable: true });
  protected readonly errorText = fromControl(this.newValue, ({ errors }) => CustomValidators.getErrorStr(errors));
  protected readonly canAdd = fromControl(this.newValue, ({ value, valid }) => !!value && valid);

  private readonly popupService = inject(PopupService);
  private readonly translateService = inject(TranslateService);

  constructor() {
    super();
    // Checks the field again when the page passes another validator, because something that it depends on has changed.
    effect(() => {
      this.validatorFn();
      this.newValue.updateValueAndValidity();
    });
  }

  ngOnInit(): void {
    this.newValue.setValidators([
      CustomValidators.validateBasicCharsetControl,
      CustomValidators.maxSize(this.itemValueMaxLength()),
      (control) => this.validatorFn()?.(control) ?? null,
    ]);
  }

  override writeValue(value: unknown): void {
    if (value) {
      super.writeValue(Array.isArray(value) ? value : []);
    }
  }

  protected addValue(): void {
    if (!this.canAdd()) {
      return;
    }
    const list = this.value ?? [];
    list.push(this.newValue.value);
    this.newValue.reset();
    this.choose(list);
  }

  protected async deleteValue(index: number): Promise<void> {
    const list = this.value ?? [];
    const entry = list[index];
    const question = this.translateService.instant('popup-confirm.delete-confirm') as string;
    await this.popupService.ask({
      title: 'popup-confirm.title',
      message: new ReplacePipe().transform(question, { item: escapeHtml(entry) }) as string,
      buttonItems: [
        { text: 'popup-confirm.button-cancel' },
        {
          text: 'popup-confirm.button-delete',
          handler: () => {
            list.splice(index, 1);
            this.choose(list);
          },
        },
      ],
    });
  }
}

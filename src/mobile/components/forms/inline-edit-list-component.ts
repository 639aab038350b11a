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

/** A short list of texts, such as addresses: entries come in through a field below them and go after a question. */
@Component({
  selector: 'app-inline-edit-list',
  imports: [InputFieldComponent, ReactiveFormsModule, TranslatePipe],
  providers: [provideValueAccessor(() => InlineEditListComponent)],
  templateUrl: './inline-edit-list-component.html',
  styleUrl: './inline-edit-list-component.scss',
})
export class InlineEditListComponent extends FormBlock<string[]> implements OnInit {
  /** What an entry is, such as "IP address". */
  readonly placeholder = input('');
  readonly listMaxSize = input(Infinity);
  /** In bytes of UTF-8. */
  readonly itemValueMaxLength = input(1000);
  /** The caller's check of a new entry. */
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
    // The caller gives another check when something else has changed that it looks at.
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

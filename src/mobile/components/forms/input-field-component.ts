import {
  type AfterContentChecked,
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  numberAttribute,
  type OnInit,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { NgControl } from '@angular/forms';
import { FormBlock } from './form-block';
import { provideValueAccessor } from './value-accessor-base';
import { KeyboardService } from '@mobile/shell/platform/keyboard-service';
import { TranslatePipe } from '@ngx-translate/core';

const VALIDATION_COUNT_HIDDEN_CLASS = 'validation-count-hidden';
const VALIDATION_COUNT_ERROR_CLASS = 'validation-count-error';
const ICON_SHOW_CLASS = 'kob-view';
const ICON_HIDE_CLASS = 'kob-hide';
const FLASH_CLASS = 'flashit';
const FLASH_DURATION_MS = 500;

let fields = 0;

/** The one-line text input of every form. */
@Component({
  selector: 'app-input-field',
  imports: [TranslatePipe],
  providers: [provideValueAccessor(() => InputFieldComponent)],
  templateUrl: './input-field-component.html',
  styleUrl: './input-field-component.scss',
})
export class InputFieldComponent extends FormBlock<string> implements OnInit, AfterContentChecked {
  readonly label = input('');
  /** Read out by screen readers after the label, if several fields have the same label. */
  readonly labelDetail = input('');
  /** The longest text in UTF-16 units. The counter shows it, too. */
  readonly maxCount = input(1000, { transform: numberAttribute });
  /** Shortens a text that is too long by leaving out unimportant characters. Only what is still too long is cut. */
  readonly condense = input((text: string) => text);
  readonly errorMsg = input('');
  readonly type = input('text');
  readonly inputmode = input('text');
  /** The kind of value that the phone may fill in, such as "username" or "one-time-code". */
  readonly autocomplete = input('off');
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly readonly = input(false, { transform: booleanAttribute });
  readonly bytesCounter = input(true, { transform: booleanAttribute });

  // eslint-disable-next-line @angular-eslint/no-output-native -- the native event of this name ends at the input
  readonly change = output<string>();
  readonly focusIn = output<boolean>();
  readonly keyboardShown = outputFromObservable(inject(KeyboardService).keyboardShown);

  /** The length that the counter shows, in bytes or characters. */
  readonly count = computed(() => {
    const text = this.innerValue() ?? '';
    return this.bytesCounter() ? new TextEncoder().encode(text).length : Array.from(text).length;
  });
  readonly isValid = computed(() => this.count() <= this.maxCount());

  protected readonly errorId = `input-field-error-${++fields}`;
  protected readonly focus = signal(false);
  protected readonly detailClass = signal('');
  protected readonly shownType = linkedSignal(() => this.type());
  /**
   * The type that the field was created with. Only password fields set a maximum length on the native input, since
   * phones that suggest passwords read it there. All other texts are cut by this component.
   */
  protected initType = '';
  protected readonly isHidden = computed(() => this.shownType() === 'password');
  protected readonly iconShowClass = computed(() => (this.isHidden() ? ICON_SHOW_CLASS : ICON_HIDE_CLASS));
  protected readonly keyboard = computed(() => (this.inputmode() === 'ip-address' ? 'decimal' : this.inputmode()));
  protected readonly countClass = computed(() => {
    if (!this.focus()) {
      return VALIDATION_COUNT_HIDDEN_CLASS;
    }
    return this.isValid() ? '' : VALIDATION_COUNT_ERROR_CLASS;
  });
  protected readonly showsError = computed(() => !!this.errorMsg() && !this.pristine());

  private readonly injector = inject(Injector);
  private readonly nativeInput = viewChild.required<ElementRef<HTMLInputElement>>('nativeInput');
  private readonly pristine = signal(false);
  private formControl: NgControl | null = null;
  private flashTimer?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.flashTimer));
  }

  ngOnInit(): void {
    this.initType = this.type();
    // The form control can't be injected in the constructor: it needs this component itself.
    this.formControl = this.injector.get(NgControl, null, { self: true, optional: true });
  }

  /** Read here, since the form assigns its control to a new field only shortly before. */
  ngAfterContentChecked(): void {
    this.pristine.set(!!this.formControl?.pristine);
  }

  /**
   * Forms may write back the text that they were given, without blanks at its ends. Such a text is ignored, so that the
   * blank that the user has just typed stays.
   */
  override writeValue(value: unknown): void {
    const text = value ? String(value) : '';
    const shown = this.innerValue();
    if (shown === undefined || text !== this.trim(shown)) {
      super.writeValue(text);
    }
  }

  override registerOnChange(report: (text: string) => void): void {
    super.registerOnChange((text) => report(this.trim(text)));
  }

  setFocus(): void {
    this.nativeInput().nativeElement.focus();
  }

  /** Selects the text, so that typing replaces it. */
  selectText(): void {
    this.setFocus();
    this.nativeInput().nativeElement.select();
  }

  setBlur(): void {
    this.nativeInput().nativeElement.blur();
  }

  /** While a text is being composed (`isComposing`), it isn't shortened: にほん is longer than the 日本 that it becomes. */
  protected onInput(isComposing = false): void {
    const field = this.nativeInput().nativeElement;
    const text = isComposing ? field.value : this.correct(field.value);
    if (field.value !== text) {
      const behindCaret = this.countBehindCaret();
      field.value = text;
      const caret = Math.max(text.length - behindCaret, 0);
      field.setSelectionRange(caret, caret);
    }
    this.choose(text);
    if (this.count() < this.maxCount()) {
      // Clears the warning here, since many phones don't report which key was pressed, such as Backspace.
      this.flashWhenFull(false);
    }
    this.change.emit(text);
  }

  protected onCompositionEnd(): void {
    const { value } = this.nativeInput().nativeElement;
    if (value !== this.correct(value)) {
      this.onInput();
    }
  }

  /** Some phones report a password that they have filled in only by this event. */
  protected onNativeChange(event: Event): void {
    event.stopPropagation();
    if (this.nativeInput().nativeElement.value !== this.innerValue()) {
      this.onInput();
    }
  }

  protected onKey(event: KeyboardEvent): void {
    this.flashWhenFull(event.key !== 'Backspace');
  }

  protected onPaste(): void {
    setTimeout(() => this.flashWhenFull());
  }

  protected onFocus(focus: boolean): void {
    if (!focus && !this.pristine()) {
      this.innerValue.update((text = '') => this.trim(text));
    }
    this.focus.set(focus);
    this.focusIn.emit(focus);
  }

  protected toggleType(): void {
    this.shownType.set(this.isHidden() ? 'text' : 'password');
  }

  /** Removes blanks at the ends, which phones add after suggested words. A blank can be part of a password, though. */
  private trim(text: string): string {
    // Authenticator apps show codes in two halves.
    if (this.autocomplete() === 'one-time-code') {
      return text.replace(/\s/g, '');
    }
    return this.type() === 'password' ? text : text.trim();
  }

  /** Shortens a text that is too long, beginning with the least important characters. */
  private correct(typed: string): string {
    const text = this.inputmode() === 'ip-address' ? typed.replaceAll(',', '.') : typed;
    const steps = [(long: string) => this.trim(long), this.condense(), (long: string) => this.cut(long)];
    return steps.reduce((shorter, step) => (shorter.length > this.maxCount() ? step(shorter) : shorter), text);
  }

  /**
   * Removes characters in front of the caret, where the latest input ends. Never splits a character of two UTF-16
   * units.
   */
  private cut(text: string): string {
    const behindCaret = Math.min(this.countBehindCaret(), this.maxCount());
    const start = text.slice(0, this.maxCount() - behindCaret).replace(/[\uD800-\uDBFF]$/, '');
    return start + text.slice(text.length - behindCaret);
  }

  private countBehindCaret(): number {
    const { selectionEnd, value } = this.nativeInput().nativeElement;
    return value.length - (selectionEnd ?? value.length);
  }

  private flashWhenFull(grows = true): void {
    clearTimeout(this.flashTimer);
    const isFull = grows && this.count() >= this.maxCount();
    this.detailClass.set(isFull ? FLASH_CLASS : '');
    if (isFull) {
      this.flashTimer = setTimeout(() => this.detailClass.set(''), FLASH_DURATION_MS);
    }
  }
}

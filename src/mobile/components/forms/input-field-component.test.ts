/*
 * Checks what the text field makes of typed text: what stays in the native input, what the form
 * control gets, and what the counter and the error show. Each test first calls `show`, which
 * builds a host with the options of the case, and then changes the native input by script and
 * fires the events that a browser would send. From there the text runs through the field's
 * shortening to the form and on to the `change` output, which the host collects in `changes`.
 */
import { Component, viewChild } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideTranslateService } from '@ngx-translate/core';
import { InputFieldComponent } from './input-field-component';

@Component({
  imports: [InputFieldComponent, ReactiveFormsModule],
  template: `
    <app-input-field
      errorMsg="Wrong"
      [formControl]="control"
      [maxCount]="maxCount"
      [condense]="condense"
      [bytesCounter]="bytesCounter"
      [inputmode]="inputmode"
      [type]="type"
      (change)="changes.push($event)"
    />
  `,
})
class HostComponent {
  readonly control = new FormControl<unknown>(null);
  readonly field = viewChild.required(InputFieldComponent);
  readonly changes: string[] = [];
  maxCount = 32;
  bytesCounter = true;
  condense = (text: string) => text;
  inputmode = 'text';
  type = 'text';
}

let fixture: ComponentFixture<HostComponent>;
let host: HostComponent;
/**
 * Typed as an input for convenience. Other selectors return other elements, of which the tests use
 * only what all elements have.
 */
const find = (selector: string) => (fixture.nativeElement as HTMLElement).querySelector<HTMLInputElement>(selector);

async function show(options: Partial<HostComponent> = {}): Promise<void> {
  fixture = TestBed.createComponent(HostComponent);
  // The options are plain fields, not signals, so they have to be in place before the first
  // rendering. The field also reads its initial type at that time, in `ngOnInit`.
  host = Object.assign(fixture.componentInstance, options);
  await fixture.whenStable();
}

async function type(text: string): Promise<void> {
  const input = find('input')!;
  // Without the focus, the counter has its hidden class instead of the error class that a test
  // looks for.
  input.focus();
  // Setting the value puts the caret at the end, so a text that is too long loses its last
  // characters.
  input.value = text;
  input.dispatchEvent(new Event('input'));
  // Bubbles as in a browser. The field has to stop this event, or else the host's `(change)` would
  // add the event itself to `changes`, after the text.
  input.dispatchEvent(new Event('change', { bubbles: true }));
  await fixture.whenStable();
}

beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
});

// The counter may count bytes, but cutting goes by UTF-16 units. 17 times "é" are 34 bytes but
// only 17 units, so with a limit of 32 the text stays whole and is merely invalid. "abc😀" has 5
// units; cut to 4, it would end in half an emoji, so that half goes too and 3 characters remain.
it.each([
  { what: 'bytes up to the limit', options: {}, text: 'é'.repeat(16), kept: 'é'.repeat(16), count: '32/32' },
  { what: 'more bytes than the limit', options: {}, text: 'é'.repeat(17), kept: 'é'.repeat(17), count: '34/32' },
  {
    what: 'characters beyond the limit',
    options: { maxCount: 10, bytesCounter: false },
    text: 'fifteen letters',
    kept: 'fifteen le',
    count: '10/10',
  },
  {
    what: 'a character cut in half',
    options: { maxCount: 4, bytesCounter: false },
    text: 'abc😀',
    kept: 'abc',
    count: '3/4',
  },
  { what: 'commas', options: { inputmode: 'ip-address' }, text: '10,0,0,1', kept: '10.0.0.1', count: '8/32' },
])('takes $what', async ({ options, text, kept, count }) => {
  await show(options);
  await type(text);
  expect(find('input')!.value).toBe(kept);
  expect(host.control.value).toBe(kept);
  expect(host.changes).toEqual([kept]);
  expect(find('.validation-count')!.textContent.trim()).toBe(count);
  const isTooLong = text === 'é'.repeat(17);
  expect(host.field().isValid()).toBe(!isTooLong);
  expect(find('.validation-count-error') !== null).toBe(isTooLong);
});

it.each([
  ['text', ' Lobby '],
  ['text', '  '],
  ['password', ' secret '],
])('leaves out the blanks around a %s unless they may belong to it', async (type_, text) => {
  const kept = type_ === 'password' ? text : text.trim();
  await show({ type: type_ });
  await type(text);
  // While the field has the focus, the blanks stay visible and only the form gets the trimmed
  // text. Leaving the field then trims what is shown, too.
  expect([find('input')!.value, host.control.value]).toEqual([text, kept]);
  find('input')!.blur();
  await fixture.whenStable();
  expect(find('input')!.value).toBe(kept);
});

it('keeps a blank at the end if the form writes the value back', async () => {
  await show();
  // Writes "My" back while the field shows "My ". The field compares it with its own trimmed text,
  // finds them equal and ignores it.
  host.control.valueChanges.subscribe((text) => host.control.setValue(text, { emitEvent: false }));
  await type('My ');
  expect([find('input')!.value, host.control.value]).toEqual(['My ', 'My']);
  host.control.setValue('Other');
  await fixture.whenStable();
  expect(find('input')!.value).toBe('Other');
});

// The steps of shortening stop as soon as the text fits. With a limit of 9, " TVAP-1001" has 10
// characters and fits once the blank is gone, so `condense` isn't called and the hyphen stays. In
// "abXcd" with the caret at 3, the 2 characters behind the caret are kept and 4 - 2 = 2 in front
// of it, which drops the X.
it.each([
  { what: 'the blanks around it', options: { maxCount: 8 }, text: ' 10.0.0.1\n', kept: '10.0.0.1' },
  {
    what: 'what the page can do without',
    options: { maxCount: 8, condense: (text: string) => text.replaceAll('-', '') },
    text: 'TV-AP-1001',
    kept: 'TVAP1001',
  },
  {
    what: 'no more than it must',
    options: { maxCount: 9, condense: (text: string) => text.replaceAll('-', '') },
    text: ' TVAP-1001',
    kept: 'TVAP-1001',
  },
  { what: 'what was just typed', options: { maxCount: 4 }, text: 'abXcd', caret: 3, kept: 'abcd', caretAfter: 2 },
])('leaves out of a text that is too long $what', async ({ options, text, caret, kept, caretAfter }) => {
  await show(options);
  const input = find('input')!;
  input.value = text;
  // The caret must be placed between setting the value and firing the event, which is why `type`
  // isn't used here.
  input.setSelectionRange(caret ?? text.length, caret ?? text.length);
  input.dispatchEvent(new Event('input'));
  await fixture.whenStable();
  expect([input.value, host.control.value]).toEqual([kept, kept]);
  expect(input.selectionStart).toBe(caretAfter ?? kept.length);
});

it('cuts a text only once it is composed', async () => {
  await show({ maxCount: 3 });
  const input = find('input')!;
  input.value = 'aにほん';
  input.dispatchEvent(new InputEvent('input', { isComposing: true }));
  await fixture.whenStable();
  expect(input.value).toBe('aにほん');
  input.dispatchEvent(new CompositionEvent('compositionend'));
  // Nothing is awaited, since the field corrects the native input and reports to the form within
  // the event handler.
  expect([input.value, host.control.value]).toEqual(['aにほ', 'aにほ']);
});

it('flashes the counter when a full field is typed into, but not when something is taken away', async () => {
  await show({ maxCount: 3 });
  await type('abc');
  const isFlashingAfter = async (key: string) => {
    // The key event doesn't change the text, so the field is full both times and only the key
    // makes the difference. Backspace ends the flashing at once, without waiting for its timer.
    find('input')!.dispatchEvent(new KeyboardEvent('keydown', { key }));
    await fixture.whenStable();
    return find('.flashit') !== null;
  };
  expect(await isFlashingAfter('d')).toBe(true);
  expect(await isFlashingAfter('Backspace')).toBe(false);
});

it('shows an error only once the user has changed the field or the page says so', async () => {
  await show();
  expect(find('input')!.value).toBe('');
  // The host always passes an error text, so only the dirty state decides whether it shows. A
  // value set by the page leaves the control pristine.
  host.control.setValue('x');
  await fixture.whenStable();
  expect(find('[role=alert]')).toBeNull();
  expect(host.changes).toEqual([]);

  host.control.markAsDirty();
  await fixture.whenStable();
  expect(find('[role=alert]')!.textContent).toBe('Wrong');
  expect(find('input')!.getAttribute('aria-invalid')).toBe('true');
});

it('shows and hides a password', async () => {
  await show({ type: 'password' });
  const eye = find('button')!;
  // The icon stands for what a click will do: `kob-view` while the password is hidden, `kob-hide`
  // while it can be read.
  expect([find('input')!.type, find('button i')!.className]).toEqual(['password', 'kob-view']);
  eye.click();
  await fixture.whenStable();
  expect([find('input')!.type, find('button i')!.className]).toEqual(['text', 'kob-hide']);
});

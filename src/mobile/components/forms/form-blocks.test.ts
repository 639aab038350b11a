/*
 * Checks how the form blocks behave in a reactive form: what the form and the page get after a
 * choice, and what is shown when the form itself sets a value. One host component holds the blocks
 * with their controls and collects their outputs in `heard`. It is built anew before each test, so
 * `heard` starts empty and no control is dirty. The tests fire events on the inner elements by
 * hand, wait for `fixture.whenStable()` where rendering matters, and then compare the DOM or
 * `heard`.
 */
import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { CheckboxBlockComponent } from './checkbox-block-component';
import { InputSegmentSelectComponent } from './input-segment-select-component';
import { RadioGroupBlockComponent, type RadioItem } from './radio-group-block-component';
import { SelectBlockComponent } from './select-block-component';
import { SubBannerComponent } from '@mobile/components/sub-banner-component';
import { ToggleBlockComponent } from './toggle-block-component';

/**
 * Two switches are needed: the first is bound to a form control, while the one with the id `free`
 * has just a fixed `checked` and so covers the use without a form.
 */
@Component({
  imports: [
    CheckboxBlockComponent,
    InputSegmentSelectComponent,
    RadioGroupBlockComponent,
    ReactiveFormsModule,
    SelectBlockComponent,
    SubBannerComponent,
    ToggleBlockComponent,
  ],
  template: `
    <app-checkbox-block label="Tick" [formControl]="checkbox" [readonly]="readonly()" (valueChange)="hear($event)" />
    <app-toggle-block label="Switch" [formControl]="toggle" [readonly]="readonly()" (change)="hear($event)" />
    <app-toggle-block id="free" label="Free" [checked]="true" (toggle)="hear($event)" />
    <app-select-block label="Choose" [selectItems]="items" [formControl]="select" (valueChange)="hear($event)" />
    <app-radio-group-block
      [radioItems]="radioItems()"
      [readonly]="readonly()"
      [formControl]="radio"
      (radioChange)="hear($event)"
    >
      <ng-template let-item
        ><em>{{ item.id }}</em></ng-template
      >
    </app-radio-group-block>
    <app-sub-banner [selectItems]="items" [formControl]="filter" (valueChange)="hear($event)" />
    <app-input-segment-select [options]="segments" [formControl]="segment" (onValueChanged)="hear($event)" />
  `,
})
class HostComponent {
  readonly checkbox = new FormControl<unknown>(null);
  readonly toggle = new FormControl<unknown>(null);
  readonly select = new FormControl<unknown>(null);
  /**
   * Starts with a choice, unlike the other controls, so that the read-only test has a label to
   * find.
   */
  readonly radio = new FormControl<unknown>('a');
  readonly filter = new FormControl<unknown>(null);
  readonly segment = new FormControl<unknown>(null);
  readonly readonly = signal(false);
  readonly items = [{ id: 1, value: 'One' }];
  readonly radioItems = signal<RadioItem[]>([
    { id: 'radio-a', value: 'a', label: 'A' },
    { id: 'radio-b', value: 'b', label: 'B' },
  ]);
  readonly segments = [
    { value: 'day', label: 'Day' },
    { value: 'week', label: 'Week' },
  ];
  readonly heard: unknown[] = [];

  /** Records what the forms hold at the time of the output, since pages read their forms in its handler. */
  hear(value: unknown): void {
    // A control becomes dirty when its block reports a choice, not through `setValue`. An entry is
    // therefore `[1, 1]` if the form got the 1 before the output was emitted, but just `[1]` if
    // the output came first. Another control that was changed by mistake would make the entry
    // longer.
    const controls = Object.values(this).filter((field) => field instanceof FormControl);
    this.heard.push([value, ...controls.filter(({ dirty }) => dirty).map((control) => control.value)]);
  }
}

let fixture: ComponentFixture<HostComponent>;
let host: HostComponent;
const find = (selector: string) => (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(selector);

beforeEach(async () => {
  TestBed.configureTestingModule({ providers: [provideIonicAngular(), provideTranslateService()] });
  fixture = TestBed.createComponent(HostComponent);
  host = fixture.componentInstance;
  await fixture.whenStable();
});

it.each([
  { block: 'app-checkbox-block ion-checkbox', detail: { checked: true }, value: true },
  { block: 'app-toggle-block ion-toggle', detail: { checked: true }, value: true },
  { block: 'app-select-block ion-select', detail: { value: 1 }, value: 1 },
  { block: 'app-sub-banner ion-select', detail: { value: 1 }, value: 1 },
  { block: 'app-radio-group-block ion-radio-group', detail: { value: 'b' }, value: 'b' },
])('$block hands a choice to its form, then tells the page', async ({ block, detail, value }) => {
  // The event doesn't alter the element's own state, so the new value can be found only in
  // `detail`.
  find(block)!.dispatchEvent(new CustomEvent('ionChange', { detail }));
  expect(host.heard).toEqual([[value, value]]);
});

it('hands on a chosen segment', () => {
  find('.strip label:last-child input')!.click();
  expect(host.heard).toEqual([['week', 'week']]);
});

it('shows the value of the form if that undoes a choice at once', async () => {
  const toggle = find('app-toggle-block:not(#free) ion-toggle') as HTMLIonToggleElement;
  // Without `emitEvent: false`, this handler would call itself endlessly. The option silences only
  // the events of the control; the switch still gets the `false` through `writeValue`.
  host.toggle.valueChanges.subscribe(() => host.toggle.setValue(false, { emitEvent: false }));
  // An event fired by hand doesn't move the switch, so it is turned on here, as a tap would do.
  // Otherwise it would be off all along and the check below would prove nothing.
  toggle.checked = true;
  toggle.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
  await fixture.whenStable();
  expect(toggle.checked).toBe(false);
});

it('emits nothing if the form changes a switch, and works without a form', async () => {
  host.toggle.setValue(true);
  await fixture.whenStable();
  // Repeats the value that the form has just set, which must not count as a choice of the user.
  find('app-toggle-block ion-toggle')!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
  expect(host.heard).toEqual([]);
  find('#free ion-toggle')!.dispatchEvent(new CustomEvent('ionChange', { detail: { checked: false } }));
  // The entry has one element because no control is dirty: `free` has no form, and `setValue`
  // above doesn't mark its control.
  expect(host.heard).toEqual([[false]]);
});

it('shows only what is chosen when it is read-only', async () => {
  host.readonly.set(true);
  await fixture.whenStable();
  expect(find('app-checkbox-block')!.textContent).toBe('');
  expect(find('app-toggle-block:not(#free) ion-toggle')).toBeNull();
  // This is the label "A", followed by the id that the host's template renders for the item. "B"
  // is missing since it isn't chosen.
  expect(find('app-radio-group-block')!.textContent!.replace(/\s/g, '')).toBe('Aradio-a');

  host.checkbox.setValue(true);
  host.radio.setValue('none of them');
  await fixture.whenStable();
  expect(find('app-checkbox-block')!.textContent!.trim()).toBe('Tick');
  expect(find('app-radio-group-block')!.textContent!.trim()).toBe('');
});

it('keeps the rows of a radio list whose items are read again', async () => {
  const row = find('#radio-a');
  // The copies are new objects with the same ids. Rows that were tracked by object identity would
  // be rendered anew, and the element found before would no longer be the one on the page.
  host.radioItems.update((items) => items.map((item) => ({ ...item })));
  await fixture.whenStable();
  expect(find('#radio-a')).toBe(row);
});

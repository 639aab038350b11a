/*
 * Checks how the date and time picker keeps its wheel and the confirmed value within the allowed
 * range, also when the clocks change. The tests set the limits as inputs, write a planned time,
 * open the picker and then read or confirm the wheel's value.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { afterEach, describe, expect, it } from 'vitest';
import { displayZone } from '@common/vocabulary/display-zone';
import { moment } from '@common/vocabulary/time';
import { DateTimePickerComponent } from './date-time-picker-component';

// The zone is shared by all tests, so the one set for the clock changes must not remain.
afterEach(() => displayZone.next(''));

it.each([
  ['12:36', '12:00'],
  ['08:20', '10:00'],
  ['15:36', '15:00'],
  ['17:00', '15:00'],
])('a wheel of full hours from 10 to 15 begins for %s at %s', (planned, start) => {
  const on = (time: string) => moment(`2026-12-24T${time}`);
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const { componentInstance: picker, componentRef } = TestBed.createComponent(DateTimePickerComponent);
  componentRef.setInput('hideMinutes', true);
  componentRef.setInput('minDate', on('10:00'));
  componentRef.setInput('maxDate', on('15:00'));
  picker.writeValue(on(planned));
  picker['open']();
  // 12:36 loses its minutes, 08:20 is raised to the lower limit and 17:00 is lowered to the upper
  // one.
  expect(picker['wheel']().value).toContain(`12-24T${start}`);
});

it('refuses the only time on the wheel if none is in range', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const { componentInstance: picker, componentRef } = TestBed.createComponent(DateTimePickerComponent);
  componentRef.setInput('minDate', moment('2026-12-24T10:00'));
  // The end lies before the start, so no time can fit.
  componentRef.setInput('maxDate', moment('2026-12-24T09:00'));
  picker.writeValue(moment('2026-12-24T09:20'));
  picker['open']();
  const { value, min, max } = picker['wheel']();
  expect([min, max]).toEqual([value, value]);
  picker['confirm'](value);
  expect(picker['isOutOfRange']()).toBe(true);
  // The refused time leaves the picker open, so that the user sees why.
  expect(picker['isOpen']()).toBe(true);
});

describe('when the clocks change', () => {
  const openBetween = (min: string, max: string) => {
    displayZone.next('Europe/Paris');
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const { componentInstance: picker, componentRef } = TestBed.createComponent(DateTimePickerComponent);
    componentRef.setInput('hideMinutes', true);
    componentRef.setInput('minDate', moment(min));
    componentRef.setInput('maxDate', moment(max));
    picker.writeValue(moment(min));
    picker['open']();
    return picker;
  };
  const chosenIn = (picker: DateTimePickerComponent) => picker.value?.format('D HH:mm');

  it.each([
    ['first', '2026-10-25T00:00:00+02:00', '2026-10-25T02:00:00+02:00'],
    ['second', '2026-10-25T02:00:00+01:00', '2026-10-26T02:00:00+01:00'],
  ])('takes an hour that comes twice, also where only the %s is in range', (_which, min, max) => {
    const picker = openBetween(min, max);
    // The second row already starts at 02:00, so replace() finds no T00 and the value is confirmed
    // unchanged.
    picker['confirm'](picker['wheel']().value!.replace('T00', 'T02'));
    expect(chosenIn(picker)).toBe('25 02:00');
  });

  it('shows the next hour for one that is left out, before it is taken', () => {
    const picker = openBetween('2026-03-29T01:00:00+01:00', '2026-03-30T01:00:00+02:00');
    // On this day the clocks in Paris go from 02:00 straight to 03:00, so T02 doesn't exist. The
    // first confirmation only moves the wheel and keeps 01:00 as the value. The second one takes
    // 03:00.
    picker['confirm'](picker['wheel']().value!.replace('T01', 'T02'));
    expect(chosenIn(picker)).toBe('29 01:00');
    expect(picker['wheel']().value).toContain('T03:00');
    picker['confirm'](picker['wheel']().value);
    expect(chosenIn(picker)).toBe('29 03:00');
  });
});

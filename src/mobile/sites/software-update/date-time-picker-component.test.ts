import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { expect, it } from 'vitest';
import { moment } from '@common/vocabulary/time';
import { DateTimePickerComponent } from './date-time-picker-component';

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
  expect(picker['wheel']().value).toContain(`12-24T${start}`);
});

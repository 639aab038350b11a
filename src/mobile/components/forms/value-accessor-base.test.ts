/*
 * Checks which ways of setting a value reach the registered callbacks.
 */
import { ValueAccessorBase } from './value-accessor-base';

class ListControl extends ValueAccessorBase<number[]> {}

it('reports new values once to each form, but not those that the form has set', () => {
  const control = new ListControl();
  const told: string[] = [];
  control.registerOnChange((value) => told.push(`first ${value}`));
  control.registerOnChange((value) => told.push(`second ${value}`));

  control.writeValue([1]);
  expect(told).toEqual([]);

  const list = [1, 2];
  control.value = list;
  control.value = list;
  expect(told).toEqual(['first 1,2', 'second 1,2']);

  // Equal content, but another array. Values are compared by identity, so both callbacks run
  // again: 2 + 2 = 4.
  control.value = [1, 2];
  expect(told).toHaveLength(4);
});

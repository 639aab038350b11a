/*
 * Checks equality and cloning of models with a small model that holds an array, a nested object,
 * an enum member, a moment and a map.
 */
import { describe, expect, it } from 'vitest';
import { ModelBase } from './model-base';
import { Netmask } from './netmask';
import { moment } from './time';

class Box extends ModelBase {
  tags = ['1', '2', '3'];
  size: { width?: number; depth: number } = { width: 1, depth: 9 };
  readonly mask = Netmask.LENGTH_24;
  readonly opening = moment('2024-02-29T09:00');
  readonly lids = new Map([['top', { isOpen: false }]]);

  constructor(readonly id: string) {
    super();
  }

  get width(): number | undefined {
    return this.size.width;
  }

  /**
   * Leaves out `id`, so boxes with different ids can be equal.
   */
  prepareData() {
    return { tags: this.tags, width: this.width };
  }
}

describe('ModelBase', () => {
  it('compares what would be written', () => {
    const box = new Box('a');
    const other = new Box('b');
    expect(box.isEqual(other)).toBe(true);
    other.tags.reverse();
    expect(box.isEqual(other)).toBe(false);
  });

  it('clones what is there now, also what was taken away, and shares nothing that can change', () => {
    const box = new Box('a');
    box.tags = ['7'];
    // The constructor would set 1 here; the clone must have the present value, not the initial
    // one.
    box.size.width = undefined;
    const clone = box.clone();
    expect(clone).toEqual(box);
    // Enum members are compared by identity, so the clone must keep the same `Netmask` object.
    expect([clone.width, clone.mask === box.mask]).toEqual([undefined, true]);
    // Each change goes into the clone at a different depth; the box must still show its old
    // values.
    clone.tags.push('8');
    clone.size.depth = 5;
    clone.opening.add(1, 'hour');
    clone.lids.get('top')!.isOpen = true;
    expect([box.tags, box.size.depth, box.opening.hour(), box.lids.get('top')]).toEqual([
      ['7'],
      9,
      9,
      { isOpen: false },
    ]);
  });
});

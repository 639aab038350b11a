import { describe, expect, it } from 'vitest';
import { ModelBase } from './model-base';

interface BoxData {
  id: string;
  tags: string[];
  size: { width: number; depth?: number };
}

class Box extends ModelBase {
  tags: string[];
  width: number;

  constructor(readonly data: BoxData) {
    super();
    this.tags = [...data.tags];
    this.width = data.size.width;
  }

  prepareData() {
    return { tags: this.tags, size: { width: this.width, depth: undefined } };
  }

  clone(): Box {
    return new Box(ModelBase.mergeForClone(this.data, this.prepareData()));
  }
}

describe('ModelBase', () => {
  const record: BoxData = { id: 'a', tags: ['1', '2', '3'], size: { width: 1, depth: 9 } };

  it('compares what would be written', () => {
    const box = new Box(record);
    const other = new Box({ ...record, id: 'b' });
    expect(box.isEqual(other)).toBe(true);
    other.tags.reverse();
    expect(box.isEqual(other)).toBe(false);
  });

  it('clones with the current lists and the members it does not write, and shares nothing', () => {
    const box = new Box(record);
    box.tags = ['7'];
    const clone = box.clone();
    expect(clone.data).toEqual({ id: 'a', tags: ['7'], size: { width: 1, depth: 9 } });
    clone.data.size.width = 5;
    clone.tags.push('8');
    expect(record.size.width).toBe(1);
    expect(box.tags).toEqual(['7']);
  });
});

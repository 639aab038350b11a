/*
 * Checks BaseEnum through three small enumerations, each set up to show another rule. Colour has
 * members with and without ids, ranks and labels, Size names a fallback, and Shape names a member
 * for absent values. The members are shared by the tests, which compare them by identity where
 * they use toBe.
 */
import { describe, expect, it } from 'vitest';
import { BaseEnum, type MemberItem } from './base-enum';

class Colour extends BaseEnum<MemberItem<'red' | 'green'>> {
  /**
   * Static fields are initialised from top to bottom, so the list has to stand before the first
   * addMember call.
   */
  static readonly members: Colour[] = [];
  static readonly NONE = this.addMember({ id: 'none', str: 'none' });
  static readonly RED = this.addMember({ apiId: 'red', str: 'red', label: 'Red!', sortRank: 2 });
  static readonly DARK_RED = this.addMember({ id: 'darkRed', apiId: 'red', sortRank: 1 });
  static readonly GREEN = this.addMember({ id: '', apiId: 'green', svgIcon: 'alert' as never });
}

class Size extends BaseEnum {
  static readonly members: Size[] = [];
  static readonly SMALL = this.addMember({ apiId: 'small' });
  static readonly LARGE = this.addMember({ apiId: 'large' });
  /**
   * Makes 'huge' and undefined resolve to LARGE below.
   */
  static readonly fallback = this.LARGE;
}

class Shape extends BaseEnum {
  static readonly members: Shape[] = [];
  static readonly ROUND = this.addMember({ apiId: 'round' });
  static readonly ANY = this.addMember({ id: 'any' });
  static readonly ofAbsent = this.ANY;
}

describe('BaseEnum', () => {
  it('keeps one list per enumeration, in the order of declaration', () => {
    expect(Colour.members).toEqual([Colour.NONE, Colour.RED, Colour.DARK_RED, Colour.GREEN]);
    expect(Size.members).toEqual([Size.SMALL, Size.LARGE]);
  });

  it('finds members exactly, the first one first', () => {
    expect(Colour.fromApiId('red')).toBe(Colour.RED);
    expect(Colour.fromApiId('Red')).toBeUndefined();
    expect(Colour.fromApiId(null)).toBeUndefined();
    // RED was declared without an id, so its wire value serves as one.
    expect(Colour.fromId('red')).toBe(Colour.RED);
    expect(Colour.fromId('darkRed')).toBe(Colour.DARK_RED);
    expect(Colour.fromId('green')).toBe(Colour.GREEN);
  });

  it('answers the fallback of an enumeration for unknown and absent wire values', () => {
    expect(['small', 'huge', undefined].map((size) => Size.fromApiId(size))).toEqual([
      Size.SMALL,
      Size.LARGE,
      Size.LARGE,
    ]);
  });

  it('keeps what it does not know for the cloud, and lists it nowhere', () => {
    // Has to run before the lookups below: fromId finds 'square' afterwards, while fromApiId still
    // does not.
    const square = Shape.fromStoredApiId('square');
    expect([square?.getApiId(), square?.getStr(), Shape.fromId('square'), Shape.fromApiId('square')]).toEqual([
      'square',
      '',
      square,
      undefined,
    ]);
    expect([Shape.fromStoredApiId('round'), Shape.fromStoredApiId(null)]).toEqual([Shape.ROUND, Shape.ANY]);
    expect(Shape.members).toHaveLength(2);
  });

  it('orders by rank and answers empty texts for missing ones', () => {
    expect(Colour.DARK_RED.compareTo(Colour.RED)).toBe(-1);
    // NONE has no rank, so it counts as equal to RED with rank 2.
    expect(Colour.RED.compareTo(Colour.NONE)).toBe(0);
    expect(Colour.RED.compareTo(undefined)).toBe(-1);
    expect(Colour.GREEN.getStr()).toBe('');
    expect(Colour.GREEN.getSvgIconMap('medium')).toBe('alert');
    expect(`${Colour.RED}`).toBe('Red!');
  });
});

/*
 * Pins down how placeholders are filled in texts and lists, with repeated names, missing values
 * and values that look like placeholders or replacement patterns themselves.
 */
import { describe, expect, it } from 'vitest';
import { ReplacePipe } from './replace-pipe';

describe('ReplacePipe', () => {
  // Taken off its instance, so `transform` must work without `this`.
  const { transform } = new ReplacePipe();

  // `first` puts in "{{second}}", which the next entry then fills, so the order of the values
  // counts.
  it.each([
    ['{{device}} is offline', { device: 'Lobby' }, 'Lobby is offline'],
    ['{{a}} and {{a}}', { a: 1.5 }, '1.5 and 1.5'],
    ['{{price}}', { price: "$$ $& $' $1" }, "$$ $& $' $1"],
    ['{{first}}', { first: '{{second}}', second: 'filled' }, 'filled'],
    ['{{ device }} {{other}}', { device: 'Lobby' }, '{{ device }} {{other}}'],
    ['[{{absent}}]', { absent: undefined }, '[]'],
    ['', { device: 'Lobby' }, ''],
  ])('fills "%s" with %o', (text, values, filled) => expect(transform(text, values)).toBe(filled));

  it('fills each text of a list and leaves the list as it was', () => {
    const texts = ['Restart {{device}}.', 'Call us.'];
    expect(transform(texts, { device: 'Lobby' })).toEqual(['Restart Lobby.', 'Call us.']);
    expect(texts[0]).toBe('Restart {{device}}.');
  });
});

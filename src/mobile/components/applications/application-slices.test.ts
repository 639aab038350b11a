/*
 * Checks which categories get a slice of their own, what falls into the rest, and which labels are
 * left out.
 */
import { ApplicationCategory } from '@common/clients/application-category';
import { ApplicationCategoryUsage } from '@common/clients/application-category-usage';
import { toSlices } from './application-slices';

describe('slices of the donut of applications', () => {
  // Writes the rest with its bytes, other slices with their label only. As the total is 100, bytes
  // and percentages are the same numbers.
  const slicesOf = (shares: number[], total = 100) => {
    const usages = shares.map(
      (share, index) => new ApplicationCategoryUsage(ApplicationCategory.members[index], share, 0, total),
    );
    return toSlices(usages, total).map(({ category, bytes, percentText }) =>
      category === ApplicationCategory.OTHER ? `other ${bytes}: ${percentText}` : percentText,
    );
  };

  // In the second case, 2 is among the first four but not above 3 %, and 8 comes fifth, so both
  // end up in the rest of 10. A share of exactly 3 counts as small, too.
  it.each([
    { shares: [35, 25, 15, 10, 9, 6], slices: ['35 %', '25 %', '15 %', '10 %', 'other 15: 15 %'] },
    { shares: [50, 30, 10, 2, 8], slices: ['50 %', '30 %', '10 %', 'other 10: 10 %'] },
    { shares: [97, 3], slices: ['97 %', 'other 3: '] },
    { shares: [3, 2, 2], slices: ['other 100: 100 %'] },
    { shares: [60, 40], slices: ['60 %', '40 %'] },
    { shares: [], slices: [] },
  ])('are the leading categories and all the rest: $shares', ({ shares, slices }) => {
    expect(slicesOf(shares)).toEqual(slices);
  });

  it('are none without traffic', () => {
    expect(slicesOf([0, 0], 0)).toEqual([]);
  });
});

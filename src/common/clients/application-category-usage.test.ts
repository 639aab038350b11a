/*
 * Checks how a category's status follows from its per-network blocked flags, with and without a
 * chosen network, and what an absent category with no flags and a zero total yields.
 */
import { ApplicationCategory } from './application-category';
import { ApplicationStatus } from './application-status';
import { describe, expect, it } from 'vitest';
import { ApplicationCategoryUsage } from './application-category-usage';

describe('ApplicationCategoryUsage', () => {
  it('knows on which networks it is blocked', () => {
    const blocked = new Map([
      ['Office', true],
      ['Guests', true],
      ['Till', false],
    ]);
    const usage = new ApplicationCategoryUsage(ApplicationCategory.GAMING, 300, 200, 1000, blocked);
    // Changes the shared `usage`, so each call replaces the status that the previous one set.
    const statusOf = (network?: string) => {
      usage.setApplicationStatus(network);
      return usage.getStatus();
    };
    expect(usage.getStatus()).toBe(ApplicationStatus.SOME_BLOCKED);
    expect(['Office', 'Till', 'None such', undefined].map(statusOf)).toEqual([
      ApplicationStatus.ALL_BLOCKED,
      ApplicationStatus.ALLOWED,
      ApplicationStatus.ALLOWED,
      ApplicationStatus.SOME_BLOCKED,
    ]);
    // 300 down plus 200 up is 500 of 1000 bytes, whichever network was chosen last.
    expect(usage.getUsagePercent()).toBe(50);
  });

  it('can be empty, for unknown data and for no traffic', () => {
    const usage = new ApplicationCategoryUsage(undefined, 1, 1, 0);
    expect([usage.getId(), usage.getStatus(), usage.getUsagePercent()]).toEqual([
      'unknown',
      ApplicationStatus.UNDEFINED,
      0,
    ]);
  });
});

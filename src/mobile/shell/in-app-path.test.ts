/*
 * Checks which addresses from outside are opened and which are replaced by the list of sites.
 */
import { expect, it } from 'vitest';
import { inAppPath } from './in-app-path';

// The row with a line break needs the `s` flag of the pattern: without it, `.` stops at the break
// and misses the `//` behind it.
it.each([
  '',
  'site/1/home',
  '//evil.test',
  '/site//evil.test',
  '/\\evil.test',
  'https://evil.test/site/1',
  'javascript:alert(1)',
  '/site/1\n//evil.test',
])('opens the site list for "%s"', (url) => expect(inAppPath(url)).toBe('/site-list'));

it('opens a page of the app as it is', () => {
  expect(inAppPath('/site/a%2Fb/alert-details/7?from=push')).toBe('/site/a%2Fb/alert-details/7?from=push');
});

/*
 * Checks that angle brackets and ampersands are escaped while double quotes stay.
 */
import { expect, it } from 'vitest';
import { escapeHtml } from './escape-html';

it('escapeHtml turns markup into text', () => expect(escapeHtml('<b>"R&D"</b>')).toBe('&lt;b&gt;"R&amp;D"&lt;/b&gt;'));

/*
 * Checks how RadiusServer turns its fields into a record, when that record is null, and what
 * counts as equal.
 */
import { describe, expect, it } from 'vitest';
import { RadiusServer } from './radius-server';

describe('RadiusServer', () => {
  it('writes numbers out of range as their defaults', () => {
    // The timeout is exactly at its maximum and stays, while the null and the missing ports give
    // defaults.
    const server = new RadiusServer({ serverHost: '10.0.0.9', sharedSecret: 's3', timeout: 30, retryCount: null });
    const body = {
      serverHost: '10.0.0.9',
      sharedSecret: 's3',
      timeout: 30,
      retryCount: 3,
      authPort: 1812,
      accountingPort: 1813,
    };
    expect(server.prepareData()).toEqual(body);
    // 31 and 65536 are one above their maximum and 0 is one below its minimum, so these three fall
    // back. Port 1 is the minimum and stays.
    Object.assign(server, { timeout: 31, retryCount: 0, authPort: 65536, accountingPort: 1 });
    expect(server.prepareData()).toEqual({ ...body, timeout: 5, accountingPort: 1 });
    // Only the record gets the default; the field keeps what was typed.
    expect(server.timeout).toBe(31);
    // Input fields turn the numbers into texts.
    const typed = Object.assign(new RadiusServer(body), { timeout: '30', retryCount: '' });
    expect([typed.prepareData(), typed.equals(new RadiusServer(body))]).toEqual([body, true]);
  });

  it('is none without host or secret', () => {
    expect(new RadiusServer({ serverHost: '10.0.0.9', sharedSecret: '' }).prepareData()).toBeNull();
    expect(new RadiusServer(null).prepareData()).toBeNull();
  });

  it('equals another one in every field', () => {
    const server = new RadiusServer({ serverHost: 'h', sharedSecret: 's' });
    const snapshot = new RadiusServer(server);
    expect(server.equals(snapshot)).toBe(true);
    server.sharedSecret = 't';
    expect(server.equals(snapshot)).toBe(false);
    server.copy(snapshot);
    expect(server.equals(snapshot)).toBe(true);
    // Empty texts and missing ones give the same record.
    expect(new RadiusServer({ serverHost: '', sharedSecret: '' }).equals(new RadiusServer(null))).toBe(true);
  });
});

/*
 * Checks the two outputs of the logger: `write`, which gets every message, and the console, which
 * gets those from `logLevel` up. A subclass collects the lines passed to `write`, and mocks record
 * the console calls.
 */
import { HttpErrorResponse, HttpHeaders } from '@angular/common/http';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { LoggerService } from './logger-service';

/**
 * Uses the hook `write` as a kept log would, and so sees messages that the console doesn't show.
 */
class KeepingLogger extends LoggerService {
  readonly lines: string[] = [];

  protected override write(levelWord: string, text: string): void {
    this.lines.push(`${levelWord} ${text}`);
  }
}

describe('LoggerService', () => {
  const printed = vi.fn();
  const logger = new KeepingLogger();

  beforeEach(() => {
    // One mock takes the calls of all four console methods, with the method's name first, so that
    // their order can be checked, too.
    for (const way of ['log', 'info', 'warn', 'error'] as const) {
      vi.spyOn(console, way).mockImplementation((text) => printed(way, text));
    }
  });
  afterEach(() => {
    vi.restoreAllMocks();
    // All tests share one logger, so its list is emptied in place.
    logger.lines.length = 0;
  });

  it('keeps every line and prints those from debug up', () => {
    // Below the default `LOG_DEBUG`, so it is kept but not printed.
    logger.trace('quiet');
    logger.debug({ answer: 42 });
    logger.warning('careful');
    expect(logger.lines).toEqual(['TRACE quiet', 'DEBUG {"answer":42}', 'WARNING careful']);
    expect(printed.mock.calls).toEqual([
      ['log', '{"answer":42}'],
      ['warn', 'careful'],
    ]);
  });

  it('tells of a failed call what support needs, and nothing secret', () => {
    const error = new HttpErrorResponse({
      url: 'https://sso.test/as/token.oauth2?code=secret',
      status: 400,
      headers: new HttpHeaders({ authorization: 'Bearer secret' }),
      error: { error: 'invalid_grant', error_description: 'secret' },
    });
    logger.error({ during: 'sign-in', error });
    expect(logger.lines).toEqual([
      'ERROR {"during":"sign-in","error":{"path":"/as/token.oauth2","status":400,"code":"invalid_grant"}}',
    ]);
  });

  // An absent `cause` is undefined and drops out of the JSON. The circle makes `JSON.stringify`
  // throw, and `undefined` has no JSON; both end in `String(value)`.
  it('copes with any value', () => {
    const circle: Record<string, unknown> = {};
    circle['self'] = circle;
    logger.info(new TypeError('no such port'));
    logger.info(circle);
    logger.info(undefined);
    expect(logger.lines).toEqual([
      'INFO {"name":"TypeError","message":"no such port"}',
      'INFO [object Object]',
      'INFO undefined',
    ]);
  });
});

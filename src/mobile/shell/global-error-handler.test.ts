/*
 * Checks the text that the handler logs for errors whose stack has or lacks the message, and for a
 * thrown value that isn't an error.
 */
import { TestBed } from '@angular/core/testing';
import { LoggerService } from '@common/vocabulary/logger-service';
import { expect, it, vi } from 'vitest';
import { GlobalErrorHandler } from './global-error-handler';

/**
 * Replaces the stack, whose format depends on the engine, but returns the same object, so
 * `instanceof Error` still holds.
 */
const withStack = (error: Error, stack?: string) => Object.assign(error, { stack });

// The message is put in front only if the stack lacks it: the Android row already contains 'Error:
// no page' and stays as it is.
it.each([
  ['of a plug-in', withStack(new Error('no camera'), 'Error\n  at bridge'), 'Error: no camera\nError\n  at bridge'],
  [
    'on an iPhone',
    withStack(new TypeError('not a function'), 'open@main.js'),
    'TypeError: not a function\nopen@main.js',
  ],
  ['on an Android', withStack(new Error('no page'), 'Error: no page\n  at main.js'), 'Error: no page\n  at main.js'],
  ['that is a text', 'no cloud', 'no cloud'],
])('logs what has happened before where: an error %s', (_, error, text) => {
  const log = vi.spyOn(TestBed.inject(LoggerService), 'error').mockReturnValue();
  TestBed.inject(GlobalErrorHandler).handleError(error);
  expect(log).toHaveBeenCalledExactlyOnceWith(text);
});

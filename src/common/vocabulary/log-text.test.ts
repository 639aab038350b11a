/*
 * Checks what `logText` tells of a failed call: the path without its query, the status and the
 * code, but no password.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { expect, it } from 'vitest';
import { logText } from './log-text';

it('says which call has failed, also where only its consequence is known, and nothing that is secret', () => {
  const call = new HttpErrorResponse({
    url: 'https://cloud.test/api/sites?key=secret',
    status: 502,
    error: { code: 'busy', password: 'secret' },
  });
  const told = '{"path":"/api/sites","status":502,"code":"busy"}';
  expect(logText(call)).toBe(told);
  // `JSON.stringify` also visits the members of what the replacer returns, so the cause is
  // shortened in the same way.
  expect(logText(new Error('ACTION_FAILED', { cause: call }))).toBe(
    `{"name":"Error","message":"ACTION_FAILED","cause":${told}}`,
  );
});

import { HttpErrorResponse } from '@angular/common/http';

/**
 * A value as JSON for the log. Of a failed call, only the path, the status and the service's error code: the query,
 * headers and bodies may be confidential.
 */
export function logText(value: unknown): string {
  try {
    const text: string | undefined = JSON.stringify(value, (_key, part) =>
      part instanceof Error || isFailedCall(part) ? tellError(part) : part,
    );
    return text ?? String(value);
  } catch {
    return String(value);
  }
}

const isFailedCall = (value: unknown): value is HttpErrorResponse => value instanceof HttpErrorResponse;

function tellError(error: Error): object {
  if (!isFailedCall(error)) {
    const { name, message, cause } = error;
    return { name, message, cause };
  }
  const code = error.error?.error ?? error.error?.code;
  return {
    path: error.url && new URL(error.url, location.origin).pathname,
    status: error.status,
    code: typeof code === 'string' || typeof code === 'number' ? code : undefined,
  };
}

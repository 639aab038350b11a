import { Injectable } from '@angular/core';

/** Values that services and pages share without knowing one another; gone at sign-out and when the app ends. */
@Injectable({ providedIn: 'root' })
export class GlobalCache {
  private readonly values = new Map<string, unknown>();

  /** The type is the caller's: whoever reads a key knows what is kept under it. */
  get<Value>(key: string): Value | undefined;
  get<Value>(key: string, defaultValue: Value): Value;
  get(key: string, defaultValue?: unknown): unknown {
    return this.values.has(key) ? this.values.get(key) : defaultValue;
  }

  set(key: string, value: unknown): void {
    this.values.set(key, value);
  }

  /** Answers whether there was a value. */
  delete(key: string): boolean {
    return this.values.delete(key);
  }

  clear(): void {
    this.values.clear();
  }
}

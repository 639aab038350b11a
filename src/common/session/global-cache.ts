import { Injectable } from '@angular/core';

/** Values that services and pages share without depending on each other. Cleared when the user signs out. */
@Injectable({ providedIn: 'root' })
export class GlobalCache {
  private readonly values = new Map<string, unknown>();

  /** The caller must know the type of the value. */
  get<Value>(key: string): Value | undefined;
  get<Value>(key: string, defaultValue: Value): Value;
  get(key: string, defaultValue?: unknown): unknown {
    return this.values.has(key) ? this.values.get(key) : defaultValue;
  }

  set(key: string, value: unknown): void {
    this.values.set(key, value);
  }

  /** Returns whether there was a value. */
  delete(key: string): boolean {
    return this.values.delete(key);
  }

  clear(): void {
    this.values.clear();
  }
}

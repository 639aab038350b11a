import { test as base } from '@playwright/test';

export { expect } from '@playwright/test';

export const test = base.extend<{ errors: string[] }>({
  /** What the app wrote to the console as errors; a test that leaves some fails. */
  errors: [
    async ({ page }, use) => {
      const errors: string[] = [];
      page.on('console', (message) => {
        if (message.type() === 'error') errors.push(`${message.text()} ${message.location().url}`);
      });
      page.on('pageerror', (error) => errors.push(error.message));
      await use(errors);
      base.expect(errors).toEqual([]);
    },
    { auto: true },
  ],
});

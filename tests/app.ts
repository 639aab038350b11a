import { randomBytes } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { expect, type Locator, type Page, type Request, test as base } from '@playwright/test';
import { ScriptTarget, transpile } from 'typescript';
import { demoPassword } from '../simulator/demo-accounts.ts';

export { expect };

/** The code with which the app stores its session in a browser. */
const vault = transpile(readFileSync('src/mobile/shell/platform/browser-vault.ts', 'utf8').replace('export ', ''), {
  target: ScriptTarget.ESNext,
});

/** An address instead of "localhost": without a name server, looking up the name can take seconds. */
const cloud = 'http://127.0.0.1:8101';

/** The number of seconds after which the cloud shows writes, in all tests. */
const lag = Number(process.env['LAG'] ?? 0);

interface Fault {
  path: string;
  method?: string;
  times?: number;
  delayInSeconds?: number;
  status?: number;
  body?: unknown;
  noAnswer?: boolean;
  carriedOut?: boolean;
}

/** Collects all writes from now on. */
export function collectWrites(page: Page) {
  const writes: { path: string; body: Record<string, unknown> }[] = [];
  page.on('request', (request) => {
    if (request.method() === 'PUT') {
      writes.push({ path: new URL(request.url()).pathname, body: request.postDataJSON() });
    }
  });
  return writes;
}

/** Types key by key, as users do, since some pages react to each key. */
export async function typeInto(field: Locator, text: string): Promise<void> {
  await field.clear();
  await field.pressSequentially(text);
}

/**
 * The app as its user sees it, with a cloud of its own. Tests that change the time of the page must call
 * `page.clock.install()` first: it can't control timers that exist already.
 */
export class App {
  readonly page: Page;
  private readonly tag: string;
  /** The calls without an answer yet. */
  private readonly calls = new Set<Request>();

  constructor(page: Page, tag: string) {
    this.page = page;
    this.tag = tag;
    page.on('request', (call) => this.calls.add(call));
    page.on('requestfinished', (call) => this.calls.delete(call));
    page.on('requestfailed', (call) => this.calls.delete(call));
  }

  /** The page on screen. The pages below it are still in the document. */
  get shown(): Locator {
    return this.page.locator('.ion-page:not(.ion-page-hidden, .ion-page-invisible, :has(ion-router-outlet))').last();
  }

  /**
   * Waits until the page with this title is on screen and nothing is loading. Checking the address isn't enough: it
   * changes earlier, while taps still go to the previous page. Text typed under a loading sign is lost.
   */
  async arrive(title: string): Promise<void> {
    await expect(this.shown.getByRole('heading', { name: title, exact: true })).toBeVisible();
    await expect(this.page.locator('ion-loading')).toHaveCount(0);
  }

  /** Waits until the page has gone, since taps would still go to it. */
  async goBack(): Promise<void> {
    const back = this.shown.getByRole('button', { name: 'Back', exact: true });
    const button = await back.elementHandle();
    await back.click();
    await button?.waitForElementState('hidden');
  }

  /** Waits for the tab itself, since the pages of all tabs have the same title. */
  async openTab(tab: Locator): Promise<void> {
    await tab.click();
    await expect(tab).toHaveAttribute('aria-current', 'page');
  }

  /** Moves the time of the page and of the cloud forward, second by second, until the element shows. */
  async passTimeUntil(awaited: Locator, state: 'visible' | 'hidden' = 'visible'): Promise<void> {
    await expect(async () => {
      await this.forward(1);
      await this.page.clock.runFor(1000);
      await this.letCallsEnd();
      await awaited.waitFor({ state, timeout: 100 });
    }).toPass({ intervals: [0] });
  }

  /** On a busy computer, the time of the page would otherwise pass faster than the cloud can answer. */
  private async letCallsEnd(): Promise<void> {
    const isQuiet = () => this.calls.size === 0;
    // Some calls never get an answer.
    await expect
      .poll(isQuiet, { intervals: [10], timeout: 500 })
      .toBe(true)
      .catch(() => {});
  }

  /** The message at the bottom of the screen. */
  get message(): Locator {
    return this.page.locator('ion-toast');
  }

  /** The address of a demo account, such as "owner", in the world of this test. */
  address(account: string): string {
    return `${account}+${this.tag}@example.com`;
  }

  /** Opens the sign-in page from the welcome page and fills it in. */
  async trySignIn(account: string, password: string): Promise<void> {
    await this.page.goto('/');
    await this.shown.getByRole('button', { name: 'Sign in' }).click();
    await this.fillInSignIn(account, password);
  }

  async fillInSignIn(account: string, password = demoPassword): Promise<void> {
    await this.arrive('Sign in to Tovanel');
    await this.shown.getByLabel('Email').fill(this.address(account));
    await this.shown.getByLabel('Password', { exact: true }).fill(password);
    await this.shown.getByRole('button', { name: 'Sign in' }).click();
  }

  /** Starts the app with a user who is signed in already. */
  async signIn(account = 'owner'): Promise<void> {
    const data = { account: this.address(account) };
    const session = await this.page.request.post(`${cloud}/simulator/sessions`, { data });
    const { refresh_token } = await session.json();
    await this.page.goto('/loading.svg');
    await this.page.evaluate(`${vault}
      new BrowserVault().setItem('com.quentatovanel.REFRESH_TOKEN', '${refresh_token}')`);
    await this.page.goto('/');
    await this.page.waitForURL(/\/site/);
  }

  /** Signs out from the list of sites. */
  async signOut(): Promise<void> {
    await this.shown.getByRole('button', { name: 'More actions' }).click();
    await this.page.getByText('Sign out').click();
    await this.arrive('Sign in to Tovanel');
  }

  /** Opens a page as a notification does. */
  async openFromOutside(path: string): Promise<void> {
    const opened = this.page.evaluate((url) => Reflect.get(window, 'navigateToRouteUrl')(url), path);
    await opened.catch((error: Error) => {
      // The navigation may go on although its promise was lost, which is reported as this error.
      if (!error.message.includes('promise was garbage collected')) throw error;
    });
    // The new page exists, but may not be visible yet.
    await expect(this.page.locator('.ion-page-invisible')).toHaveCount(0);
  }

  /** Presses the back key of an Android phone. */
  async pressBackKey(): Promise<void> {
    await this.page.evaluate(() => {
      const handlers: { priority: number; act: (leaveToOthers: () => void) => void }[] = [];
      const register = (priority: number, act: () => void) => handlers.push({ priority, act });
      document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
      // Like the toolkit: the handler with the highest priority comes first, and of equal ones the latest. Each can
      // pass the event on to the next.
      handlers.reverse().sort((one, other) => other.priority - one.priority);
      const passOn = () => handlers.shift()?.act(passOn);
      passOn();
    });
  }

  /** Makes the cloud fail, or answer late, for the next matching calls of the account. */
  async order(account: string, fault: Fault): Promise<void> {
    await this.page.request.post(`${cloud}/simulator/faults`, { data: { account: this.address(account), ...fault } });
  }

  async endTrouble(account: string): Promise<void> {
    const query = new URLSearchParams({ account: this.address(account) });
    await this.page.request.delete(`${cloud}/simulator/faults?${query}`);
  }

  /** Makes the cloud of this test show writes only after this time. */
  async lagBehind(seconds: number): Promise<void> {
    await this.page.request.post(`${cloud}/simulator/lag`, { data: { account: this.address('owner'), seconds } });
  }

  /** Moves the time of this test's cloud forward. Reads that lag behind then show what was written before. */
  async forward(seconds: number): Promise<void> {
    await this.page.request.post(`${cloud}/simulator/clock`, { data: { account: this.address('owner'), seconds } });
  }
}

export const test = base.extend<{ world: string; app: App; otherPhone: App; errors: string[] }>({
  /** A new world for each test, since the cloud keeps the data of earlier runs. */
  world: async ({}, use) => {
    const tag = randomBytes(6).toString('hex');
    if (lag) {
      await fetch(`${cloud}/simulator/lag`, {
        method: 'POST',
        body: JSON.stringify({ account: `owner+${tag}@example.com`, seconds: lag }),
      });
    }
    await use(tag);
  },

  app: async ({ page, world }, use) => {
    await use(new App(page, world));
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  },

  /** A second phone with the same accounts, and a session of its own. */
  otherPhone: async ({ browser, world }, use) => {
    const context = await browser.newContext();
    const page = await context.newPage();
    await use(new App(page, world));
    await context.close();
  },

  /** The errors of the app itself. Calls that the cloud refuses don't count. */
  errors: [
    async ({ page }, use) => {
      const errors: string[] = [];
      page.on('console', (message) => {
        if (message.type() === 'error' && !message.location().url.includes('localhost:8101/')) {
          errors.push(`${message.text()} (${message.location().url})`);
        }
      });
      page.on('pageerror', (error) => errors.push(error.message));
      await use(errors);
      expect(errors).toEqual([]);
    },
    { auto: true },
  ],
});

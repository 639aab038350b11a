import { randomBytes } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { expect, type Locator, type Page, test as base } from '@playwright/test';
import { ScriptTarget, transpile } from 'typescript';
import { demoPassword } from '../simulator/demo-accounts.ts';

export { expect };

/** The code by which the app keeps its session in a browser. */
const vault = transpile(readFileSync('src/mobile/shell/platform/browser-vault.ts', 'utf8').replace('export ', ''), {
  target: ScriptTarget.ESNext,
});

/** By its number: looking for the name can take seconds where there is no name server. */
const cloud = 'http://127.0.0.1:8101';

/** How many seconds the reads of the cloud are behind its writes in all tests. */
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

/** What is written to the cloud from now on. */
export function collectWrites(page: Page) {
  const writes: { path: string; body: Record<string, unknown> }[] = [];
  page.on('request', (request) => {
    if (request.method() === 'PUT') {
      writes.push({ path: new URL(request.url()).pathname, body: request.postDataJSON() });
    }
  });
  return writes;
}

/** Key by key, as people do. Pages that answer each key may change the text under their fingers. */
export async function typeInto(field: Locator, text: string): Promise<void> {
  await field.clear();
  await field.pressSequentially(text);
}

/**
 * The app as its user sees it, with a cloud of its own behind it. Whoever turns the clock of the page calls
 * `page.clock.install()` first of all: it can't stop the timers that started before.
 */
export class App {
  readonly page: Page;
  private readonly tag: string;

  constructor(page: Page, tag: string) {
    this.page = page;
    this.tag = tag;
  }

  /** The page on top; those below it stay in the document. */
  get shown(): Locator {
    return this.page.locator('.ion-page:not(.ion-page-hidden, .ion-page-invisible, :has(ion-router-outlet))').last();
  }

  /**
   * Waits until the page with this title is on top. Its address comes earlier, while taps still go to the last page, and
   * what is typed while a loading sign lies over it gets lost.
   */
  async arrive(title: string): Promise<void> {
    await expect(this.shown.getByRole('heading', { name: title, exact: true })).toBeVisible();
    await expect(this.page.locator('ion-loading')).toHaveCount(0);
  }

  /** Until the page has gone: taps would still go to it. */
  async goBack(): Promise<void> {
    const back = this.shown.getByRole('button', { name: 'Back', exact: true });
    const button = await back.elementHandle();
    await back.click();
    await button?.waitForElementState('hidden');
  }

  /** Pages with the same tabs have the same title, too. */
  async openTab(tab: Locator): Promise<void> {
    await tab.click();
    await expect(tab).toHaveAttribute('aria-current', 'page');
  }

  /** Turns the page's clock on until that shows. Once isn't enough: a timer may be set later than the clock is turned. */
  async passTimeUntil(awaited: Locator, state: 'visible' | 'hidden' = 'visible'): Promise<void> {
    await expect(async () => {
      if (lag) await this.passTimeSlowly();
      else await this.page.clock.runFor(5000);
      await awaited.waitFor({ state, timeout: 500 });
    }).toPass({ intervals: [0] });
  }

  /** With the time of the cloud, and so that reads can end: else the app gives up before anything shows. */
  private async passTimeSlowly(): Promise<void> {
    await this.forward(5);
    for (let second = 0; second < 5; second++) {
      await this.page.clock.runFor(1000);
      await this.page.waitForTimeout(100);
    }
  }

  /** What the app tells at the foot of the screen. */
  get message(): Locator {
    return this.page.locator('ion-toast');
  }

  /** The address of a demo account, such as "owner", in this test's own world. */
  address(account: string): string {
    return `${account}+${this.tag}@example.com`;
  }

  /** Goes from the welcome page to the sign-in page and fills it in. */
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

  /** Starts the app as it starts every day, with the session that it has kept. */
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

  /** From the list of sites. */
  async signOut(): Promise<void> {
    await this.shown.getByRole('button', { name: 'More actions' }).click();
    await this.page.getByText('Sign out').click();
    await this.arrive('Sign in to Tovanel');
  }

  /** As the native side of the app does when a notification is tapped. */
  async openFromOutside(path: string): Promise<void> {
    const opened = this.page.evaluate((url) => Reflect.get(window, 'navigateToRouteUrl')(url), path);
    await opened.catch((error: Error) => {
      // The way there may go on without the promise of its beginning, which then never ends.
      if (!error.message.includes('promise was garbage collected')) throw error;
    });
    // Its page is there, but not yet on top.
    await expect(this.page.locator('.ion-page-invisible')).toHaveCount(0);
  }

  /** That of an Android phone. */
  async pressBackKey(): Promise<void> {
    await this.page.evaluate(() => {
      const handlers: { priority: number; act: (leaveToOthers: () => void) => void }[] = [];
      const register = (priority: number, act: () => void) => handlers.push({ priority, act });
      document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
      // As the toolkit does it: of equal ones the latest comes first, and each may leave it to the next.
      handlers.reverse().sort((one, other) => other.priority - one.priority);
      const passOn = () => handlers.shift()?.act(passOn);
      passOn();
    });
  }

  /** Has the cloud fail, or answer late, for the account's next calls that fit. */
  async order(account: string, fault: Fault): Promise<void> {
    await this.page.request.post(`${cloud}/simulator/faults`, { data: { account: this.address(account), ...fault } });
  }

  async endTrouble(account: string): Promise<void> {
    const query = new URLSearchParams({ account: this.address(account) });
    await this.page.request.delete(`${cloud}/simulator/faults?${query}`);
  }

  /** Has this test's cloud show writes only that much later. */
  async lagBehind(seconds: number): Promise<void> {
    await this.page.request.post(`${cloud}/simulator/lag`, { data: { account: this.address('owner'), seconds } });
  }

  /** Puts the time of this test's cloud forward. */
  async forward(seconds: number): Promise<void> {
    await this.page.request.post(`${cloud}/simulator/clock`, { data: { account: this.address('owner'), seconds } });
  }
}

export const test = base.extend<{ world: string; app: App; otherPhone: App; errors: string[] }>({
  /** A cloud that goes on running keeps what earlier tries have left. */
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

  /** Has the same accounts, and a session of its own. */
  otherPhone: async ({ browser, world }, use) => {
    const context = await browser.newContext();
    const page = await context.newPage();
    await use(new App(page, world));
    await context.close();
  },

  /** What went wrong in the app itself. A refusal by the cloud is no error of the app. */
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

/*
 * Tests the order in which a flow opens its pages, with a small flow of five steps. `Flow`
 * replaces the real navigation: it notes each request in `opened`, and answers with the outcome
 * that the test has prepared. So the tests compare plain lists of texts to see which page was
 * opened, in which direction, and whether it replaced the one before.
 */
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { beforeEach, expect, it } from 'vitest';
import {
  type StepDirection,
  type StepNavigation,
  type StepNavigationExtras,
  WizardNavigatorBase,
  type WizardStep,
} from './wizard-navigator-base';

@Injectable()
class Flow extends WizardNavigatorBase<object> {
  cacheData = {};
  /**
   * This set and the next hold paths such as "/second", while `skipped` holds step names such as
   * "third".
   */
  readonly refused = new Set<string>();
  readonly overtaken = new Set<string>();
  readonly skipped = new Set<string>();
  readonly opened: string[] = [];

  protected clearCache(): void {
    this.cacheData = {};
  }

  protected initSteps(): void {
    for (const step of ['first', 'second', 'third', 'fourth', 'last']) {
      const replaceUrl = step === 'second' || step === 'third';
      this.addStep({ step, text: `${step}.text`, routePath: `/${step}`, routeNavigationExtras: { replaceUrl } });
    }
  }

  protected async skipStep({ step }: WizardStep): Promise<boolean> {
    return this.skipped.has(step);
  }

  protected async routeTo(
    path: string,
    direction: StepDirection,
    extras?: StepNavigationExtras,
  ): Promise<StepNavigation> {
    this.opened.push(`${direction} ${path}${extras?.replaceUrl ? ' in place of this' : ''}`);
    // `delete` returns true only if the path was in the set, so a prepared outcome applies once
    // and the next try succeeds.
    return this.refused.delete(path) ? 'refused' : this.overtaken.delete(path) ? 'overtaken' : 'opened';
  }
}

let flow: Flow;

beforeEach(() => {
  const translateService = { instant: (key: string) => `translated ${key}` };
  TestBed.configureTestingModule({ providers: [Flow, { provide: TranslateService, useValue: translateService }] });
  flow = TestBed.inject(Flow);
  flow.init('first');
});

it('opens all pages from the first to the last', async () => {
  // Five calls open four pages: the last call finds no further step and does nothing.
  for (let step = 0; step < 5; step++) {
    await flow.nextStep();
  }
  // The options come from the page that the user leaves: "second" has `replaceUrl`, so it is
  // "third" that opens in its place.
  expect(flow.opened).toEqual([
    'forward /second',
    'forward /third in place of this',
    'forward /fourth in place of this',
    'root /last',
  ]);
  await flow.goToStep('first');
  // An unknown step has the index -1, and nothing is opened.
  await flow.goToStep('unknown');
  expect(flow.opened.slice(4)).toEqual(['back /first']);
});

it("skips pages that aren't needed, and opens each page with the options of the previous one", async () => {
  flow.refused.add('/second');
  flow.skipped.add('third');
  await flow.nextStep();
  // "fourth" isn't opened in place of a page, although "third" has `replaceUrl`: the user is still
  // on "first", whose options count.
  expect(flow.opened).toEqual(['forward /second', 'forward /fourth']);
  expect(flow.currentStep?.step).toBe('fourth');
});

it('continues from the same page if the user went to another page meanwhile', async () => {
  flow.overtaken.add('/second');
  await flow.nextStep();
  await flow.nextStep();
  // After the first try, the index goes back to "first", so the second try doesn't jump to
  // "third".
  expect(flow.opened).toEqual(['forward /second', 'forward /second']);
});

it('ignores a second tap while the next page is on its way', async () => {
  // The first call marks the flow as moving before it waits for anything, so the second returns at
  // once.
  await Promise.all([flow.nextStep(), flow.nextStep()]);
  expect(flow.opened).toEqual(['forward /second']);
});

it('starts again with new data, and with each step once', () => {
  const { cacheData } = flow;
  // `beforeEach` has already called `init`, so without emptying the list there would be ten steps.
  flow.init('first');
  expect(flow.cacheData).not.toBe(cacheData);
  expect(flow.steps.map(({ text }) => text)).toHaveLength(5);
  expect(flow.steps[0].text).toBe('translated first.text');
});

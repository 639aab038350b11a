import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LoggerService } from '@common/vocabulary/logger-service';

export interface StepNavigationExtras {
  /** The next page replaces this one, so "back" doesn't return to it. */
  replaceUrl?: boolean;
}

/** One page of a flow. */
export interface WizardStep {
  readonly step: string;
  /** A class of the icon font. */
  readonly icon?: string;
  /** A translation key. `addStep` replaces it by the text. */
  text?: string;
  readonly routePath: string;
  /** Used when the user goes on from this page. */
  readonly routeNavigationExtras?: StepNavigationExtras;
  readonly helpRoutePath?: string;
}

export type StepDirection = 'root' | 'back' | 'forward';

/**
 * "refused": a guard has skipped the page, since it isn't needed. "overtaken": the user has gone to another page
 * meanwhile.
 */
export type StepNavigation = 'opened' | 'refused' | 'overtaken';

/** Opens the pages of a flow one after the other, and holds the data that they share. */
export abstract class WizardNavigatorBase<Data extends object> {
  steps: WizardStep[] = [];
  currentStepIndex = 0;
  abstract cacheData: Data;

  protected readonly logger = inject(LoggerService);
  private readonly translateService = inject(TranslateService);
  private isMoving = false;

  get currentStep(): WizardStep | undefined {
    return this.steps[this.currentStepIndex];
  }

  /** Starts the flow from the beginning. */
  init(step: string): void {
    this.steps = [];
    this.clearCache();
    this.initSteps();
    this.setCurrentStep(step);
  }

  addStep(step: WizardStep): void {
    if (step.text) {
      step.text = this.translateService.instant(step.text);
    }
    this.steps.push(step);
  }

  /** Each page calls this with its own step when it opens. */
  setCurrentStep(id: string): void {
    this.currentStepIndex = this.indexOf(id);
  }

  nextStep(): Promise<void> {
    return this.moveOnce(() => this.openStepAfter(this.currentStepIndex, this.currentStep));
  }

  goToStep(id: string): Promise<void> {
    return this.moveOnce(() => this.openStep(this.indexOf(id), this.currentStep));
  }

  goToFirstStep(): Promise<StepNavigation> {
    return this.routeTo(this.steps[0].routePath, 'back');
  }

  isLastStep(): boolean {
    return this.currentStepIndex + 1 === this.steps.length;
  }

  hasHelpSection(): boolean {
    return !!this.currentStep?.helpRoutePath;
  }

  showHelp(): void {
    const { helpRoutePath, step } = this.currentStep ?? {};
    if (helpRoutePath) {
      void this.routeTo(helpRoutePath, 'forward');
    } else {
      this.logger.error(`Step: ${step} does not have a help section defined.`);
    }
  }

  protected abstract initSteps(): void;
  protected abstract clearCache(): void;
  protected abstract skipStep(step: WizardStep): Promise<boolean>;
  protected abstract routeTo(
    path: string,
    direction: StepDirection,
    extras?: StepNavigationExtras,
  ): Promise<StepNavigation>;

  private indexOf(id: string): number {
    return this.steps.findIndex(({ step }) => step === id);
  }

  /** Ignores a second tap while the next page is still loading: it would skip that page. */
  private async moveOnce(move: () => Promise<void>): Promise<void> {
    if (this.isMoving) {
      return;
    }
    this.isMoving = true;
    try {
      await move();
    } finally {
      this.isMoving = false;
    }
  }

  private async openStepAfter(index: number, from?: WizardStep): Promise<void> {
    const next = index + 1;
    if (next < this.steps.length) {
      await ((await this.skipStep(this.steps[next])) ? this.openStepAfter(next, from) : this.openStep(next, from));
    }
  }

  /** Opens a page. If its guard refuses it, the next one is opened instead. */
  private async openStep(index: number, from?: WizardStep): Promise<void> {
    if (index < 0) {
      return;
    }
    const indexBefore = this.currentStepIndex;
    let navigation: StepNavigation = 'overtaken';
    this.setCurrentStep(this.steps[index].step);
    try {
      navigation = await this.openCurrentStep(from);
    } finally {
      // The user is still on the page before.
      if (navigation === 'overtaken' && this.currentStepIndex === index) {
        this.currentStepIndex = indexBefore;
      }
    }
    if (navigation === 'refused') {
      await this.openStepAfter(index, from);
    }
  }

  private openCurrentStep(from?: WizardStep): Promise<StepNavigation> {
    if (this.currentStepIndex === 0) {
      return this.goToFirstStep();
    }
    const { routePath } = this.currentStep!;
    return this.isLastStep()
      ? this.routeTo(routePath, 'root')
      : this.routeTo(routePath, 'forward', from?.routeNavigationExtras);
  }
}

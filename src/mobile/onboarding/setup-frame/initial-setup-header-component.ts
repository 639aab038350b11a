/*
 * Shows close and back buttons, a title, and either help or the number of issues, depending on the
 * inputs. Closing doesn't end the set-up but opens the page that asks about it. The phone's back
 * button is tied to the same `close` method where there is no page to go back to, so both ways out
 * end in the same question.
 */
import { booleanAttribute, Component, DestroyRef, inject, input, output } from '@angular/core';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueDetectedButtonComponent } from '@mobile/components/issue-detected-button-component';
import { PageTitleDirective } from '@mobile/components/page-title-directive';
import { isPageShown } from '@mobile/components/while-shown';
import { PAGE_BACK_BUTTON_PRIORITY } from '@mobile/shell/platform/back-button-priority';
import { StepBaseService } from '../steps/step-base-service';

/** The toolbar of the pages that set up a new site, inside their `ion-header`. */
@Component({
  selector: 'app-initial-setup-header',
  imports: [
    IonBackButton,
    IonButton,
    IonButtons,
    IonTitle,
    IonToolbar,
    IssueDetectedButtonComponent,
    PageTitleDirective,
    TranslatePipe,
  ],
  template: `
    <ion-toolbar>
      @if (!hideBackButton()) {
        <ion-buttons slot="start">
          <ion-button
            [id]="pageName() + '-page-close-button'"
            [attr.aria-label]="'global-common.close' | translate"
            (click)="close()"
          >
            <i class="kob-close" aria-hidden="true"></i>
          </ion-button>
          <ion-back-button />
        </ion-buttons>
      }
      @if (pageHeaderTitle()) {
        <ion-title>{{ pageHeaderTitle() | translate }}</ion-title>
      }
      @if (!hideHelpSection()) {
        <ion-buttons slot="end">
          @if (errorCount()) {
            <app-issue-detected-button
              [id]="pageName() + '-page-show-error-help-button'"
              [numberOfIssues]="errorCount()"
              (click)="showError.emit()"
            />
          } @else if (hasHelpSection) {
            <ion-button
              [id]="pageName() + '-page-show-help-button'"
              [attr.aria-label]="'global-common.help' | translate"
              (click)="stepBaseService.showHelp()"
            >
              <i class="kob-help-circled" aria-hidden="true"></i>
            </ion-button>
          }
        </ion-buttons>
      }
    </ion-toolbar>
  `,
})
export class InitialSetupHeaderComponent {
  /**
   * Prefix of the button ids: 'setup-site' gives 'setup-site-page-close-button'.
   */
  readonly pageName = input.required<string>();
  readonly pageHeaderTitle = input<string>();
  /**
   * With 0, the help button is shown if there is help; with 3, say, the issue button takes its
   * place.
   */
  readonly errorCount = input(0);
  /**
   * The bare attribute counts as true. It also stops the header from handling the phone's back
   * button, which is then left to other handlers.
   */
  readonly hideBackButton = input(false, { transform: booleanAttribute });
  /**
   * Hides the issue button too, whatever `errorCount` is.
   */
  readonly hideHelpSection = input(false, { transform: booleanAttribute });
  /**
   * The header only reports the click; showing the issues is up to the page.
   */
  readonly showError = output();

  protected readonly stepBaseService = inject(StepBaseService);
  /**
   * Asked once, when the header is created, so a later change in the step service doesn't show or
   * hide the button.
   */
  protected readonly hasHelpSection = this.stepBaseService.hasHelpSection();
  private readonly navController = inject(NavController);

  constructor() {
    // Ionic keeps earlier pages alive beneath the current one, each with its own header and
    // handler. Without this check, a hidden page could answer the back button.
    const isShown = isPageShown();
    // Without an outlet, `canGoBack` counts as false and the header asks. On a second page it is
    // true, and the press is passed on.
    const outlet = inject(IonRouterOutlet, { optional: true });
    // On the first page, the phone's back button would leave the set-up without asking. This lets it ask.
    const backButton = inject(Platform).backButton.subscribeWithPriority(PAGE_BACK_BUTTON_PRIORITY, (leaveToOthers) =>
      isShown() && !this.hideBackButton() && !outlet?.canGoBack() ? this.close() : leaveToOthers(),
    );
    // The platform outlives this component, so the handler would stay registered after the page is
    // gone.
    inject(DestroyRef).onDestroy(() => backButton.unsubscribe());
  }

  /**
   * Goes forward, not back, so that the current page stays in the stack and the user can resume
   * it.
   */
  protected close(): void {
    void this.navController.navigateForward('/new-site/setup-cancel');
  }
}

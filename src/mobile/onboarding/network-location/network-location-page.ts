/*
 * Collects the last answers for a new site and has the cloud create it. The form starts from the
 * defaults in the cacheData of the step service, and each change is written back there, so that
 * create() gets one object with the answers of all steps. On success, showSite() records and
 * selects the site and then moves on. On failure, isRefused and errorMessage tell a refusal by the
 * cloud from other errors.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { InitialSetupStep } from '@common/onboarding/initial-setup-step';
import { NewSiteService } from '@common/onboarding/new-site-service';
import { SYSTEM_ERROR } from '@common/session/abstract-connectivity-service';
import { httpStatusOf } from '@common/session/connectivity-issue-service';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { type Site } from '@common/sites/site';
import { CustomValidators } from '@common/validation/custom-validators';
import { CountryCode } from '@common/vocabulary/country-code';
import { fromControl } from '@mobile/components/forms/from-control';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { NotificationDisplayService } from '@mobile/shell/notification-display-service';
import { InitialSetupFrameModule } from '../setup-frame/initial-setup-frame-module';
import { InitialSetupStepService } from '../steps/initial-setup-step-service';

/** Asks for the country and name of the new site, and creates it. */
@Component({
  selector: 'app-network-location',
  imports: [InitialSetupFrameModule],
  templateUrl: './network-location-page.html',
  styles: `
    ion-footer {
      display: flex;
      flex-wrap: wrap;
      gap: 0.8rem;
      align-items: end;
      justify-content: space-between;
    }

    ion-footer > p {
      flex-basis: 100%;
      margin: 0.8rem 0 0;
      text-align: center;
    }

    app-initial-setup-footer {
      margin-inline-start: auto;
    }
  `,
})
export class NetworkLocationPage {
  private readonly destroyRef = inject(DestroyRef);
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly newSiteService = inject(NewSiteService);
  private readonly notificationDisplayService = inject(NotificationDisplayService);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly stepBaseService = inject(InitialSetupStepService);
  /**
   * The service's own object and not a copy, so what is written here is seen by the other steps.
   */
  private readonly setup = this.stepBaseService.cacheData;

  protected readonly maxNameLength = CustomValidators.SITE_NAME_MAX_LENGTH;
  protected readonly countries = this.setup.domainCodes;
  /**
   * The default country may be missing. Its control is then empty, and the required validator
   * keeps the form invalid until the user chooses one.
   */
  protected readonly form = new FormGroup({
    locationNameControl: new FormControl(this.setup.getDefaultSiteName(), {
      nonNullable: true,
      validators: [Validators.required, Validators.maxLength(CustomValidators.SITE_NAME_MAX_LENGTH)],
    }),
    countryControl: new FormControl(this.setup.getDefaultCountry()?.id, {
      nonNullable: true,
      validators: Validators.required,
    }),
  });
  protected readonly isInvalid = fromControl(this.form, ({ invalid }) => invalid);
  protected readonly nameError = fromControl(this.form.controls.locationNameControl, ({ invalid }) =>
    invalid ? 'set-location.error-location-required' : '',
  );
  protected readonly countryError = fromControl(this.form.controls.countryControl, ({ invalid }) =>
    invalid ? 'set-location.error-country-required' : '',
  );
  protected readonly errorMessage = signal('');
  /** Whether the cloud has refused to create the site. The user can then search for other devices. */
  protected readonly isRefused = signal(false);

  constructor() {
    this.stepBaseService.setCurrentStep(InitialSetupStep.LOCATION);
    // Runs as the page is constructed, and so before createSite() can add a site to the ones
    // remembered here.
    this.newSiteService.rememberSites();
    // A refusal concerned the earlier answers, so any change takes it back. takeUntilDestroyed()
    // finds the DestroyRef by itself only in an injection context such as this constructor, so
    // createSite() has to pass it in.
    this.form.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => {
      this.keepAnswers();
      this.isRefused.set(false);
    });
  }

  protected createSite(): void {
    // valueChanges emits on changes only. A user who accepts the defaults as they are never
    // triggers it, and without this call the name and country would be missing from the setup.
    this.keepAnswers();
    this.errorMessage.set('');
    this.loadingSpinnerService
      .cover(this.newSiteService.create(this.setup), 'global-common.loading', 0, true)
      // The user may have left the page meanwhile, by tapping on a notification.
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (site) => this.showSite(site),
        error: (error) => {
          // An error that carries an HTTP status, such as 403, means that the cloud answered and
          // said no. Without a status, as when the connection is lost, it isn't a refusal, and the
          // message is SYSTEM_ERROR.
          this.isRefused.set(!!httpStatusOf(error));
          // Reads the signal set just above, so the two lines can't be swapped.
          this.errorMessage.set(this.isRefused() ? 'set-location.error-refused' : SYSTEM_ERROR);
        },
      });
  }

  /**
   * Returns to the step that finds devices. The name and country stay in the setup, from which a
   * later create() can use them.
   */
  protected searchAgain(): void {
    void this.stepBaseService.goToStep(InitialSetupStep.ADD_DEVICE);
  }

  /**
   * The country control holds only an id, which is turned back into a CountryCode here, because
   * the setup stores the object.
   */
  private keepAnswers(): void {
    const { locationNameControl, countryControl } = this.form.getRawValue();
    this.setup.siteName = locationNameControl;
    this.setup.siteLocation = CountryCode.fromId(countryControl);
  }

  private showSite(site: Site): void {
    // Removes the error message of an earlier attempt, which would stay until the user closes it.
    this.notificationDisplayService.hideNotification(SYSTEM_ERROR);
    // The id and the selection must both be in place before nextStep(), since NetworkCreatedPage
    // reads the name of the selected site just once, while it is being constructed.
    this.setup.siteId = site.id;
    this.selectedSiteService.setSelected(site);
    void this.stepBaseService.nextStep();
  }
}

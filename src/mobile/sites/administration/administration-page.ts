/*
 * Shows the settings of a site and saves its name without a button: leaving the page sends a
 * changed name to the cloud. The administration service holds the shared data, and the name field
 * is a local copy that is overwritten only while the user hasn't touched it. The time zone and
 * software update labels are computed from answers that arrive while the page is shown. Deleting
 * the site runs through a menu and a confirmation, and first resets the field so that leaving
 * sends nothing.
 */
import { Component, computed, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { type ViewWillEnter, type ViewWillLeave } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defaultIfEmpty, finalize, lastValueFrom, map, timer } from 'rxjs';
import { AbstractNotificationDisplay } from '@common/session/abstract-notification-display';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { AdministrationDataSource } from '@common/sites/administration-data-source';
import { MaintenanceDataSource } from '@common/sites/maintenance-data-source';
import { type MaintenanceInfo } from '@common/sites/maintenance-info';
import { SiteDataSource } from '@common/sites/site-data-source';
import { TimezoneDataSource } from '@common/sites/timezone-data-source';
import { CustomValidators } from '@common/validation/custom-validators';
import { DateTimeStringHelper } from '@common/vocabulary/date-time-string-helper';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { type PlaceholderValues, ReplacePipe } from '@common/vocabulary/replace-pipe';
import { TimezoneTable } from '@common/vocabulary/timezone-table';
import { fromControl } from '@mobile/components/forms/from-control';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown, whileShown } from '@mobile/components/while-shown';
import { AdministrationService } from '@mobile/site-services/administration-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { SiteAccountComponent } from './site-account-component';

enum SiteMoreAction {
  DELETE,
}

/** The settings of the site as a whole: its name, its accounts, its time zone and its software. */
@Component({
  selector: 'app-administration',
  imports: [SharedModule, SiteAccountComponent],
  templateUrl: './administration-page.html',
  styleUrl: './administration-page.scss',
})
export class AdministrationPage implements ViewWillEnter, ViewWillLeave {
  private readonly administrationDataSource = inject(AdministrationDataSource);
  private readonly logger = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly siteDataSource = inject(SiteDataSource);
  private readonly siteId = inject(SITE_ID);
  private readonly sitePath = sitePath(this.siteId);
  private readonly translateService = inject(TranslateService);

  protected readonly administrationService = inject(AdministrationService);
  /** The page that the back button opens if this one was opened from outside the app. */
  protected readonly homePath = `${this.sitePath}/home`;
  protected readonly selectedSite = toSignal(this.selectedSiteService.getSelectedObservable());
  /** Whether the site is being deleted. */
  protected readonly loading = signal(false);

  /**
   * As the control isn't nullable, a reset without a value gives an empty text instead of null.
   */
  protected readonly siteName = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.maxLength(CustomValidators.SITE_NAME_MAX_LENGTH)],
  });
  protected readonly administrationForm = new FormGroup({ siteName: this.siteName });
  protected readonly maxNameLength = CustomValidators.SITE_NAME_MAX_LENGTH;
  /**
   * Set when the cloud refuses a name, and cleared by the next change of the field.
   */
  private readonly isNameRefused = signal(false);
  private readonly invalidName = fromControl(this.siteName, ({ errors }) => CustomValidators.getErrorStr(errors));
  /**
   * An error of the validators comes first. The refusal shows only if the name itself is valid,
   * and an empty text means no error.
   */
  protected readonly nameError = computed(
    () => this.invalidName() || (this.isNameRefused() ? 'administration.error-admin-settings' : ''),
  );
  /**
   * Keeps the page from resetting the field when it is entered again during a running save.
   * Nothing on the page is computed from it, so it needn't be a signal.
   */
  private isSavingName = false;

  private readonly isShown = isPageShown();
  private readonly timezone = whileShown(inject(TimezoneDataSource).getPeriodicallyNonNull());
  private readonly maintenance = whileShown(inject(MaintenanceDataSource).getFirstAnswer());
  protected readonly timezoneLabel = computed(() => {
    const name = this.timezone()?.timezoneIana ?? '';
    // A zone that is missing from the table appears under its plain IANA name.
    return TimezoneTable.getTimezones()[name]?.label ?? name;
  });
  /**
   * Stays empty until the maintenance data has arrived.
   */
  protected readonly softwareUpdateLabel = computed(() => {
    const maintenance = this.maintenance();
    return maintenance ? this.describeUpdate(maintenance) : '';
  });

  constructor() {
    // A reset of the field also emits a value, so showing the saved name removes the refusal too.
    this.siteName.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.isNameRefused.set(false));
    // Shows the saved name, unless the user is editing it.
    effect(() => {
      // The effect runs again when the administration data changes, not when the field becomes
      // pristine, since that state isn't tracked. Without the check, a refresh would overwrite a
      // half-typed name.
      if (this.administrationService.administration() && this.siteName.pristine) {
        this.showSavedName();
      }
    });
  }

  ionViewWillEnter(): void {
    // Entering normally discards what was left in the field. During a save the typed name stays,
    // so that a refusal appears beside the name that it concerns.
    if (!this.isSavingName) {
      this.showSavedName();
    }
    this.administrationService.refresh();
  }

  ionViewWillLeave(): void {
    // This also happens on the way to a sub-page, not only when the user goes back.
    this.updateSiteName();
  }

  protected open(page: string): void {
    void this.navController.navigateForward(`${this.sitePath}/administration/${page}`);
  }

  protected async onSiteMoreActions(event: Event): Promise<void> {
    const label = this.translateService.instant('administration.site-more-actions.delete-site');
    const item = await this.popupService.choose(event, [{ id: SiteMoreAction.DELETE, label }]);
    // Tests the item and not its id, because DELETE has the value 0 and would count as false.
    if (item) {
      await this.onDeleteSite();
    }
  }

  private async onDeleteSite(): Promise<void> {
    // Only the delete button has a handler, so cancelling changes nothing.
    await this.popupService.ask({
      title: 'popup-confirm.title',
      message: 'administration.confirm-delete.text',
      buttonItems: [
        { text: 'popup-confirm.button-cancel' },
        { text: 'popup-confirm.button-delete', handler: () => void this.executeDeleteSite() },
      ],
    });
  }

  private async executeDeleteSite(): Promise<void> {
    this.loading.set(true);
    // Resets the field, so that a name that was typed before isn't saved when the page is left.
    this.showSavedName();
    // The result has three values: true after a deletion, false after an error, and undefined if
    // the call ends without an answer. The default is needed because lastValueFrom rejects when a
    // stream completes empty.
    const deletion = this.siteDataSource.delete({ id: this.siteId }).pipe(
      map(() => true),
      catchError((error: unknown) => {
        this.logger.error(`Delete site error: ${logText(error)}`);
        // After an error the result is held back for the delay, so the site list doesn't open
        // before that time has passed.
        return timer(AbstractNotificationDisplay.DATA_REFRESH_DELAY).pipe(map(() => false));
      }),
      // A refused call completes without a value. Another page is opening then.
      defaultIfEmpty(undefined),
    );
    const isDeleted = await lastValueFrom(deletion);
    // If the user has already moved on, the page must not navigate on their behalf.
    if (isDeleted !== undefined && this.isShown()) {
      // If the site still exists and is the user's only one, it opens again, and must still be selected then.
      if (isDeleted) {
        this.selectedSiteService.clearSelected();
      }
      await this.navController.navigateRoot('/site-list');
    }
    // Unless the site still exists, the page is closing, which can take a while.
    this.loading.set(isDeleted !== false);
  }

  private showSavedName(): void {
    // Marks the field as pristine as well, which makes updateSiteName skip it. Without loaded data
    // the field becomes empty.
    this.siteName.reset(this.administrationService.administration()?.siteName);
  }

  private updateSiteName(): void {
    const administration = this.administrationService.administration();
    const siteName = this.siteName.value;
    // Being dirty isn't enough: typing "Home2" and then "Home" again leaves the field dirty, but
    // the name equals the saved one and no call is made.
    const isChanged = this.siteName.dirty && siteName !== administration?.siteName;
    // An invalid name, such as an empty one, is dropped without a message, as the page is already
    // closing.
    if (!administration || !isChanged || this.siteName.invalid) {
      return;
    }
    this.isSavingName = true;
    // Must be read before the next assignment, which changes the shared object in place. The
    // signal isn't notified of that change.
    const nameBefore = administration.siteName;
    // If the page is opened again before the cloud answers, it shows the new name.
    administration.siteName = siteName;
    this.administrationDataSource
      .update({ siteName }, { siteId: this.siteId, inBackground: true })
      .pipe(finalize(() => (this.isSavingName = false)))
      .subscribe({
        next: () => this.logger.debug('Site name successfully saved'),
        error: (error: unknown) => {
          this.logger.error(`Failed to update site name: ${logText(error)}`);
          // Restores the name on the object that was changed above. If a refresh has put another
          // object in its place meanwhile, that one is left alone.
          administration.siteName = nameBefore;
          this.isNameRefused.set(true);
        },
      });
  }

  private describeUpdate(maintenance: MaintenanceInfo): string {
    // A scheduled date takes precedence. Otherwise the text names the recurring day and the start
    // time.
    return maintenance.updateScheduleDateTime
      ? this.fill('software-update-scheduled-description', {
          date: maintenance.plannedInstallationDateSimpleFormat,
          time: maintenance.plannedInstallationTimeSimpleFormat,
        })
      : this.fill('software-update-description', {
          day: this.translateService.instant(maintenance.day?.getPlural() ?? ''),
          time: DateTimeStringHelper.getFormattedTimeFromString(maintenance.startTime),
        });
  }

  private fill(text: string, values: PlaceholderValues): string {
    // Translates first and fills the placeholders afterwards, since they are part of the
    // translated text. For example, "software-update-description" is looked up as
    // "administration.site-settings.software-update-description".
    return this.replacePipe.transform(this.translateService.instant(`administration.site-settings.${text}`), values);
  }
}

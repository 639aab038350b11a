import { Component, computed, inject, type OnDestroy, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { GuestPortalDataSource } from '@common/guest-portal/guest-portal-data-source';
import { type GuestPortalSettings } from '@common/guest-portal/guest-portal-settings';
import { GuestPortalType } from '@common/guest-portal/guest-portal-type';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { cloneOf } from '@common/vocabulary/clone-of';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { NavController } from '@ionic/angular/nav-controller';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';
import { delayWhen, first } from 'rxjs';
import { CaptivePortalService } from './captive-portal-service';
import { ExternalPortalFormComponent } from './external/external-portal-form-component';
import { InternalPortalPreviewComponent, type PortalPart } from './internal-portal-preview-component';

const bodyOf = (settings: GuestPortalSettings): string => JSON.stringify(settings.prepareData());

/**
 * Edits the portal that guests see first. The changes made here and on the sub-pages are written together, when the
 * page is left.
 */
@Component({
  selector: 'app-captive-portal-editor',
  imports: [ExternalPortalFormComponent, FormsModule, InternalPortalPreviewComponent, SharedModule],
  templateUrl: './captive-portal-editor-page.html',
})
export class CaptivePortalEditorPage implements OnDestroy {
  private readonly captivePortalService = inject(CaptivePortalService);
  private readonly guestPortalDataSource = inject(GuestPortalDataSource);
  private readonly capabilities = inject(CapabilitiesService);
  private readonly navController = inject(NavController);
  private readonly route = inject(ActivatedRoute);
  private readonly siteId = inject(SITE_ID);
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();
  protected readonly pathBefore = `${sitePath(this.siteId)}/network/network-list`;
  protected readonly GuestPortalType = GuestPortalType;

  /**
   * The settings from the cloud as a request body, to find out what has changed. Contains the secrets of RADIUS
   * servers, so it must never be logged.
   */
  private initGuestPortalSettingsData?: string;
  private readonly settingsUnderEdit = signal<GuestPortalSettings | undefined>(undefined);
  protected readonly guestPortalSettings = computed(
    () => {
      // Reading the shared settings updates this value when they change. Their value isn't used, since they may already
      // be those of another site.
      this.captivePortalService.getGuestPortalSettings();
      return this.settingsUnderEdit();
    },
    { equal: () => false },
  );
  /** A copy: sub-pages change the settings in place, but the preview is updated only if it gets another object. */
  protected readonly internalPage = computed(() => ({ ...this.guestPortalSettings()?.internalAckPageSettings }));
  protected readonly guestPortalTypeOptions = signal<{ id: string; value: string }[] | undefined>(undefined);
  protected readonly type = computed(() => this.guestPortalSettings()?.guestPortalType);
  protected readonly isExternalFormValid = signal(false);
  protected readonly isFormValid = computed(() =>
    this.type() === GuestPortalType.EXTERNAL
      ? this.isExternalFormValid()
      : this.type() === GuestPortalType.INTERNAL_ACKNOWLEDGED && Object.values(this.internalPage()).some(isTruthy),
  );

  constructor() {
    // The types of portal that a site can have depend on its capabilities. Waits for the latest ones, since those known
    // before may be out of date.
    this.guestPortalDataSource
      .getFirstAnswer()
      .pipe(
        delayWhen(() => this.capabilities.isCapabilitiesInitializedObservable().pipe(first())),
        takeUntilDestroyed(),
      )
      .subscribe((settings) => this.show(settings));
  }

  ngOnDestroy(): void {
    const settings = this.guestPortalSettings();
    const isChanged = settings && bodyOf(settings) !== this.initGuestPortalSettingsData;
    if (isChanged && this.isAdministrator && this.isFormValid()) {
      this.guestPortalDataSource
        .update(settings, { siteId: this.siteId, inBackground: true })
        .subscribe({ error: () => {} });
    }
  }

  protected onGuestPortalTypeChanged(id: unknown): void {
    const settings = this.guestPortalSettings();
    if (settings) {
      settings.guestPortalType = GuestPortalType.fromId(String(id));
      this.captivePortalService.setGuestPortalSettings(settings);
    }
  }

  protected onEdit(part: PortalPart | 'nas-ip'): void {
    void this.navController.navigateForward([`captive-portal-edit-${part}`], { relativeTo: this.route });
  }

  private show(settings: GuestPortalSettings): void {
    this.initGuestPortalSettingsData = bodyOf(settings);
    const settingsUnderEdit = cloneOf(settings);
    const isExtended = this.capabilities.isExtendedCaptivePortalSupported;
    const types = GuestPortalType.members.filter(
      (type) => isExtended && (type !== GuestPortalType.FACEBOOK || settings.guestPortalType === type),
    );
    const offered = types.length ? types : [GuestPortalType.INTERNAL_ACKNOWLEDGED];
    this.guestPortalTypeOptions.set(offered.map((type) => ({ id: type.getId()!, value: type.getStr() })));
    if (!isExtended) {
      settingsUnderEdit.guestPortalType = GuestPortalType.INTERNAL_ACKNOWLEDGED;
    }
    this.settingsUnderEdit.set(this.captivePortalService.setGuestPortalSettings(settingsUnderEdit));
  }
}

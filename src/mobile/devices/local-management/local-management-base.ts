import { Directive, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { type Observable } from 'rxjs';
import { type DeviceEntity } from '@common/devices/device-entity';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { escapeHtml } from '@common/vocabulary/escape-html';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { PopupService } from '@mobile/components/popups/popup-service';
import { isPageShown } from '@mobile/components/while-shown';
import { LoadingSpinnerService } from '@mobile/shell/loading-spinner-service';
import { SITE_ID } from '@mobile/site-services/site-id';

const OVERLAY_DURATION_MS = 5000;
/** Time for the cloud to start the change, before the list of devices opens. */
const LEAVE_DELAY_MS = 500;

/**
 * Base of the pages that remove a device or a stack from the site, so that it is managed locally instead of by the
 * cloud.
 */
@Directive()
export abstract class LocalManagementBase {
  private readonly capabilitiesService = inject(CapabilitiesService);
  private readonly isShown = isPageShown();
  private readonly loadingSpinnerService = inject(LoadingSpinnerService);
  private readonly navController = inject(NavController);
  private readonly popupService = inject(PopupService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly translateService = inject(TranslateService);
  protected readonly inventoryPath = `${sitePath(inject(SITE_ID))}/tabs/inventory`;

  protected abstract readonly deviceEntity: DeviceEntity;

  protected abstract switchToLocallyManaged(): Observable<unknown>;

  protected async onActionClick(): Promise<void> {
    const question = this.translateService.instant(
      'device-details.actions.switch-to-local-management.popup.details',
    ) as string;
    await this.popupService.ask({
      message: this.replacePipe.transform(question, { deviceName: escapeHtml(this.deviceEntity.name) }),
      buttonItems: [
        { text: 'popup-confirm.button-cancel', id: 'button-cancel' },
        {
          text: 'device-details.actions.switch-to-local-management.button-label',
          id: 'switch-to-local-management',
          handler: () => void this.switch(),
        },
      ],
    });
  }

  private async switch(): Promise<void> {
    await this.loadingSpinnerService.present('global-common.loading', OVERLAY_DURATION_MS);
    // If it fails, the user has been told.
    this.switchToLocallyManaged().subscribe({ error: () => {} });
    setTimeout(() => {
      // The capabilities of the site depend on its devices.
      this.capabilitiesService.forceRefresh();
      if (this.isShown()) {
        void this.navController.navigateRoot(this.inventoryPath);
      }
    }, LEAVE_DELAY_MS);
  }
}

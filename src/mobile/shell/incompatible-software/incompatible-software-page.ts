import { Component, inject } from '@angular/core';
import { type ViewWillEnter } from '@ionic/angular';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { SharedModule } from '@mobile/components/shared-module';
import { AppUpdateService } from '@mobile/shell/app-update-service';
import { ThemingService } from '@mobile/shell/platform/theming-service';
import { AccountMenu } from '../account-menu';

/** Tells that this version of the app is too old for the cloud, or for the site that the user wants to open. */
@Component({
  selector: 'app-incompatible-software',
  imports: [SharedModule],
  templateUrl: './incompatible-software-page.html',
  styles: `
    .store {
      display: block;
      margin: 0 auto;

      img {
        display: block;
        height: 5.6rem;
      }
    }
  `,
})
export class IncompatibleSoftwarePage implements ViewWillEnter {
  protected readonly accountMenu = inject(AccountMenu);
  protected readonly appUpdateService = inject(AppUpdateService);
  private readonly themingService = inject(ThemingService);

  /** If only a site needs a newer app, the user can go on to other sites. */
  protected readonly showMenu = !!inject(SelectedSiteService).getSelected();
  protected readonly texts = this.showMenu ? 'incompatible-site' : 'incompatible-software';
  protected readonly appStoreImage = this.appUpdateService.getAppStoreImage();

  ionViewWillEnter(): void {
    this.themingService.enableLightTheme();
  }
}

/*
 * Chooses the theme by the edition of the app each time the page is entered, and reads the version
 * once when it is created. `isLightTheme` tells the template which look to use; `open()` resets it
 * before it leaves for one of the two next pages.
 */
import { Component, inject, signal } from '@angular/core';
import { type ViewWillEnter } from '@ionic/angular';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { WhiteLabelBrand } from '@common/vocabulary/white-label-brand';
import { LoggerService } from '@common/vocabulary/logger-service';
import { environment } from '@environment';
import { ButtonSquareComponent } from '@mobile/components/button-square-component';
import { HelpButtonComponent } from '@mobile/components/help-button-component';
import { AppInformation } from '@mobile/shell/platform/app-information';
import { PlatformService } from '@mobile/shell/platform/platform-service';
import { ThemingService } from '@mobile/shell/platform/theming-service';

/**
 * The first page for new users: create an account or sign in. It is part of the first chunk, so it imports only what it
 * needs and not `SharedModule`.
 */
@Component({
  selector: 'app-welcome',
  imports: [
    ButtonSquareComponent,
    HelpButtonComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonToolbar,
    ReplacePipe,
    TranslatePipe,
  ],
  templateUrl: './welcome-page.html',
  styleUrl: './welcome-page.scss',
})
export class WelcomePage implements ViewWillEnter {
  private readonly appInformation = inject(AppInformation);
  private readonly logger = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly platformService = inject(PlatformService);
  private readonly themingService = inject(ThemingService);

  readonly version = signal('');
  readonly isLightTheme = signal(false);

  constructor() {
    // Not awaited: the page can show at once, and the version appears when it is known. Failures
    // are handled inside.
    void this.readVersion();
  }

  ionViewWillEnter(): void {
    // Just this one brand gets the light theme. The signal and the theming service must agree, so
    // both are set from the same value on each entry.
    const isPartnerEdition = environment.whiteLabellingName === WhiteLabelBrand.VANTOR.getId();
    this.isLightTheme.set(isPartnerEdition);
    if (isPartnerEdition) {
      this.themingService.enableLightTheme();
    } else {
      this.themingService.enableDarkTheme();
    }
  }

  open(path: '/create-account' | '/login'): void {
    // Takes back the light look first. The navigation waits for a later task, so that Angular can
    // update the page before the animation begins. Entering the page again restores the look.
    this.isLightTheme.set(false);
    // Setting a new root has no animation of its own in Ionic, so it is asked for here.
    setTimeout(() => this.navController.navigateRoot(path, { animated: true, animationDirection: 'forward' }));
  }

  private async readVersion(): Promise<void> {
    if (this.platformService.isMobileOnBrowser) {
      this.version.set('Version not available, running out of the web');
      return;
    }
    try {
      this.version.set(await this.appInformation.getVersion());
    } catch (error) {
      // The version stays empty then; the page remains usable without it.
      this.logger.error(`Could not retrieve version code for mobile page: ${error}`);
    }
  }
}

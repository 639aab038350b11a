/*
 * Forms the frame around the pages of one site and hands them that site's services from an
 * injector that SiteInjectorHolder supplies. While it exists, it writes each new state of the
 * selected site back to SelectedSiteService, so that readers of the selection see current data.
 */
import { Component, DestroyRef, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { SiteDataSource } from '@common/sites/site-data-source';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { type ViewWillEnter } from '@ionic/angular';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { fromEvent, switchMap, take } from 'rxjs';
import { AppUpdateService } from '@mobile/shell/app-update-service';
import { ThemingService } from '@mobile/shell/platform/theming-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { SiteInjectorHolder } from '@mobile/site-services/site-injector-holder';
import { siteServices } from '@mobile/site-services/site-services';

/** Contains all pages of an open site, and provides the site's services to them. */
@Component({
  selector: 'app-site',
  imports: [IonRouterOutlet],
  providers: [SITE_ID, ...siteServices].map((token) => ({
    provide: token,
    // Forwards each token to the site's injector instead of creating a second instance here. It
    // needs the finished component, so the constructor and fields of SiteComponent must not inject
    // these tokens themselves: that would be a circular dependency.
    useFactory: () => inject(SiteComponent).injector.get(token),
  })),
  template: '<ion-router-outlet [swipeGesture]="false" />',
})
export class SiteComponent implements ViewWillEnter {
  readonly injector = inject(SiteInjectorHolder).takeOver(inject(DestroyRef));
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly themingService = inject(ThemingService);

  constructor() {
    // Injected now, since the callback below runs after construction, when inject() no longer
    // works.
    const inventoryFormatterService = inject(InventoryFormatterService);
    // The names of the devices are loaded after the first page, since that is mostly the home page, which doesn't need
    // them.
    fromEvent(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement, 'ionViewDidEnter')
      .pipe(
        take(1),
        switchMap(() => inventoryFormatterService.initSiteSubscription()),
        takeUntilDestroyed(),
      )
      .subscribe();
    inject(SiteDataSource)
      .getPeriodicallyNonNull()
      .pipe(takeUntilDestroyed())
      .subscribe((sites) => {
        // If the new list lacks the selected site, the last known state of the selection is kept.
        const site = sites.getEntity(this.selectedSiteService.getSelectedId() ?? '');
        if (site) {
          this.selectedSiteService.setSelected(site);
        }
      });
    inject(AppUpdateService).checkSiteAppUpdate();
  }

  ionViewWillEnter(): void {
    this.themingService.enableLightTheme();
  }
}

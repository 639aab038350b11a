import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { delay, filter, map, merge, skip, switchMap } from 'rxjs';
import { ConnectivityStatus } from '@common/session/abstract-connectivity-service';
import { HealthCheckDataSource } from '@common/session/health-check-data-source';
import { type HealthStatus } from '@common/session/health-status';
import { RestDataSource } from '@common/session/rest-data-source';
import { LocaleHelper } from '@common/vocabulary/locale-helper';
import { SharedModule } from '@mobile/components/shared-module';
import { ConnectivityService } from '@mobile/shell/connectivity-service';
import { Theme, ThemingService } from '@mobile/shell/platform/theming-service';

/** Shows the cloud's message during an outage. When the cloud works again, the app continues by itself. */
@Component({
  selector: 'app-zyn-service-unavailable',
  imports: [SharedModule],
  template: `
    <ion-header id="zyn-service-unavailable-page-header">
      <app-plain-toolbar hideBackButton [text]="displayPageTitle() ? 'title.main' : ''" />
    </ion-header>
    <ion-content id="zyn-service-unavailable-page-content">
      @if (serviceUnavailableMessage(); as paragraphs) {
        <app-notice icon="kob-cloud" title="service-unavailable.title-mobile">
          @for (paragraph of paragraphs; track $index) {
            <p>{{ paragraph }}</p>
          }
        </app-notice>
      }
    </ion-content>
  `,
})
export class ZynServiceUnavailablePage {
  private readonly healthCheckDataSource = inject(HealthCheckDataSource);
  private readonly connectivityService = inject(ConnectivityService);
  private readonly navController = inject(NavController);
  private readonly theme = toSignal(inject(ThemingService).theme);
  private readonly healthStatus = signal<HealthStatus | undefined>(
    inject(Router).currentNavigation()?.extras.state?.['health'],
  );

  protected readonly displayPageTitle = computed(() => this.theme() === Theme.LightTheme);
  protected readonly serviceUnavailableMessage = computed(() =>
    this.healthStatus()?.getMessages(LocaleHelper.getLocaleName()),
  );

  constructor() {
    const onReturnToTheApp = RestDataSource.appIsPaused.pipe(
      skip(1),
      filter((isPaused) => !isPaused),
      switchMap(() => this.healthCheckDataSource.getOnce()),
    );
    const onRecovery = this.connectivityService.getConnectivityStatusObservable().pipe(
      filter((status) => status === ConnectivityStatus.ONLINE),
      // The cloud may be back before this page has opened. Navigation must wait for that.
      delay(0),
      map(() => undefined),
    );
    merge(onReturnToTheApp, onRecovery)
      .pipe(takeUntilDestroyed())
      .subscribe((health) => this.update(health));
  }

  private update(health: HealthStatus | undefined): void {
    if (health?.isPortalInOutage) {
      this.healthStatus.set(health);
    } else {
      void this.navController.navigateRoot('/site-list');
    }
  }
}

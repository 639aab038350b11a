import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { whileShown } from './while-shown';
import { CombinedAlertDataSource } from '@common/monitoring/combined-alert-data-source';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { AlertType } from '@common/monitoring/alert-type';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';

/** The number of active alerts, in the colour of the most severe one. It is in the toolbar of nearly every page. */
@Component({
  selector: 'app-alerts-button',
  imports: [IonButton, TranslatePipe],
  template: `
    @if (shownCount() > 0) {
      <ion-button
        [attr.aria-label]="'alerts-button.alerts' | translate: { count: shownCount() }"
        (click)="showAlerts()"
      >
        <i class="kob-notification" aria-hidden="true"></i>
        <span class="badge alerts-badge" [class]="[digitsClass(), severity()?.getBadgeColorClass()]">{{
          shownCount()
        }}</span>
      </ion-button>
    }
  `,
  styleUrl: './alerts-button-component.scss',
})
export class AlertsButtonComponent {
  private readonly navController = inject(NavController);
  private readonly selectedSite = toSignal(inject(SelectedSiteService).getSelectedObservable());
  private readonly alerts = whileShown(inject(CombinedAlertDataSource).getPeriodicallyNonNull());
  private readonly count = computed(() => this.alerts()?.activeAlertsTotalCount ?? 0);

  /** Outside a site, the alert about a new version of the app isn't counted. */
  protected readonly shownCount = computed(() =>
    !this.selectedSite() && this.findActive(AlertType.NEW_APP_AVAILABLE) ? this.count() - 1 : this.count(),
  );
  protected readonly severity = computed(() => this.alerts()?.highestAlertSeverity);
  protected readonly digitsClass = computed(() => (this.count() < 10 ? 'single-digit' : 'double-digit'));

  /**
   * Opens the request of a provider to take over sites, if there is one. Otherwise opens the list of the site's alerts.
   */
  protected showAlerts(): void {
    const site = this.selectedSite();
    const takeover = this.findActive(AlertType.MSP_TAKEOVER_REQUEST);
    if (site && takeover) {
      void this.navController.navigateForward(['/site', site.id, 'alert-details', takeover.id]);
    } else if (takeover) {
      void this.navController.navigateForward(['/administration', 'msp-takeover']);
    } else if (site) {
      void this.navController.navigateForward(['/site', site.id, 'alerts-list']);
    }
  }

  private findActive(type: AlertType) {
    return this.alerts()
      ?.getSortedAlertList()
      .find((alert) => alert.type === type && alert.isActive());
  }
}

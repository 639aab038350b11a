import { Component, computed, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { map } from 'rxjs';
import { type Alert } from '@common/monitoring/alert';
import { AlertFormatterService } from '@common/monitoring/alert-formatter-service';
import { CombinedAlertDataSource } from '@common/monitoring/combined-alert-data-source';
import { sitePath } from '@common/session/site-path';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { SITE_ID } from '@mobile/site-services/site-id';
import { openedAlertFilter, StackAlertFilter } from '../stack-alert-filter';

/** The alerts of the site, or the active ones of one of its stacks. */
@Component({
  selector: 'app-alerts-list',
  imports: [SharedModule],
  templateUrl: './alerts-list-page.html',
  styles: '.title { font-weight: 600; }',
})
export class AlertsListPage {
  private readonly navController = inject(NavController);
  private readonly sitePath = sitePath(inject(SITE_ID));
  private readonly alertFilterDef = openedAlertFilter();

  protected readonly alertFormatterService = inject(AlertFormatterService);
  protected readonly homePath = `${this.sitePath}/home`;
  protected readonly alertFilter = this.alertFilterDef && new StackAlertFilter(this.alertFilterDef);
  protected readonly alerts: () => Alert[] | undefined = whileShown(
    inject(CombinedAlertDataSource)
      .getPeriodicallyNonNull()
      .pipe(
        map((container) => container.getSortedAlertList()),
        map((alerts) => this.alertFilter?.applyFilter(alerts) ?? alerts),
        map((alerts) => keepInPlace(this.alerts() ?? [], alerts)),
      ),
  );
  /** What is over stands apart from what is not. */
  protected readonly groups = computed(() => {
    const alerts = this.alerts() ?? [];
    const active = alerts.filter((alert) => alert.isActive());
    return [active, alerts.filter((alert) => alert.isCleared)].filter(({ length }) => length > 0);
  });

  protected alertSelected({ id }: Alert): void {
    const state = this.alertFilterDef && { alertFilter: this.alertFilterDef };
    void this.navController.navigateForward(`${this.sitePath}/alert-details/${encodeURIComponent(id)}`, { state });
  }
}

/** Rows don't move under the finger while the same alerts only change their severity. */
export function keepInPlace(shown: Alert[], fresh: Alert[]): Alert[] {
  const freshById = new Map(fresh.map((alert) => [alert.id, alert]));
  const isSame = shown.length === fresh.length && shown.every(({ id, title }) => freshById.get(id)?.title === title);
  return isSame ? shown.map(({ id }) => freshById.get(id)!) : fresh;
}

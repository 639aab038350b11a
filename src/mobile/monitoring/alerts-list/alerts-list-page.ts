/*
 * Combines the alerts that are read periodically with an optional stack filter and passes the
 * result through keepInPlace, which compares it with the rows on screen. The filter is a signal,
 * so replacing it builds the list again from the latest alerts without waiting for the next
 * reading. A tap on a row hands the same filter to the details page.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { combineLatest, map } from 'rxjs';
import { type Alert } from '@common/monitoring/alert';
import { AlertFormatterService } from '@common/monitoring/alert-formatter-service';
import { CombinedAlertDataSource } from '@common/monitoring/combined-alert-data-source';
import { sitePath } from '@common/session/site-path';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { SITE_ID } from '@mobile/site-services/site-id';
import { onReopening } from '../on-reopening';
import { openedAlertFilter, StackAlertFilter } from '../stack-alert-filter';

/** The alerts of the site, or the active alerts of one of its stacks. */
@Component({
  selector: 'app-alerts-list',
  imports: [SharedModule],
  templateUrl: './alerts-list-page.html',
  styles: '.title { font-weight: 600; }',
})
export class AlertsListPage {
  private readonly navController = inject(NavController);
  private readonly sitePath = sitePath(inject(SITE_ID));
  private readonly alertFilterDef = signal(openedAlertFilter());

  protected readonly alertFormatterService = inject(AlertFormatterService);
  protected readonly homePath = `${this.sitePath}/home`;
  protected readonly alertFilter = computed(() => {
    const alertFilter = this.alertFilterDef();
    return alertFilter && new StackAlertFilter(alertFilter);
  });
  protected readonly alerts: () => Alert[] | undefined = whileShown(
    combineLatest([inject(CombinedAlertDataSource).getPeriodicallyNonNull(), toObservable(this.alertFilter)]).pipe(
      map(([container, alertFilter]) => {
        const alerts = container.getSortedAlertList();
        return alertFilter?.applyFilter(alerts) ?? alerts;
      }),
      map((alerts) => keepInPlace(this.alerts() ?? [], alerts)),
    ),
  );
  /** Active alerts and cleared ones, as two groups. */
  protected readonly groups = computed(() => {
    const alerts = this.alerts() ?? [];
    const active = alerts.filter((alert) => alert.isActive());
    // Empty groups are dropped: three active alerts and no cleared one make a single group, and an
    // empty list makes none.
    return [active, alerts.filter((alert) => alert.isCleared)].filter(({ length }) => length > 0);
  });

  constructor() {
    // Injected here because the callback runs later, outside the injection context.
    const router = inject(Router);
    // Removes the filter if a notification opens the page again.
    onReopening(() => this.alertFilterDef.set(openedAlertFilter(router)));
  }

  protected alertSelected({ id }: Alert): void {
    const alertFilter = this.alertFilterDef();
    // Undefined without a filter; the details page then shows slides for all alerts of the site.
    const state = alertFilter && { alertFilter };
    void this.navController.navigateForward(`${this.sitePath}/alert-details/${encodeURIComponent(id)}`, { state });
  }
}

/** Keeps the order of the rows as long as the list contains the same alerts, also if their severities change. */
export function keepInPlace(shown: Alert[], fresh: Alert[]): Alert[] {
  const freshById = new Map(fresh.map((alert) => [alert.id, alert]));
  // An id that is no longer listed yields no title and so breaks the match. With a and b shown,
  // the fresh list b, a is put back into the order a, b, while c, a is taken as it is. The rows
  // get the fresh objects in both cases.
  const isSame = shown.length === fresh.length && shown.every(({ id, title }) => freshById.get(id)?.title === title);
  return isSame ? shown.map(({ id }) => freshById.get(id)!) : fresh;
}

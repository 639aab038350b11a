/*
 * Shows alerts as slides side by side, opens at the one whose id is in the route and runs the
 * actions that the user can take on an alert. The lists that are read periodically pass through
 * the stack filter, then through findNamedAlert until there is a list to show, and then through
 * refreshInPlace, which keeps the slides in their first order. Answers to an alert go through
 * answer(), which disables its buttons and refreshes the list at the end. The data source holds
 * whether its periodic reading is suspended: onAcknowledge suspends it, and the end of a command,
 * a change of slide or the destruction of the page resumes it.
 */
import {
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import {
  concat,
  concatMap,
  EMPTY,
  filter,
  finalize,
  map,
  NEVER,
  type Observable,
  of,
  retry,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { MspTakeoverDataSource } from '@common/account/msp-takeover-data-source';
import { DeviceStackDataSource } from '@common/devices/device-stack-data-source';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { type Alert } from '@common/monitoring/alert';
import { type AlertContainer } from '@common/monitoring/alert-container';
import { AlertFormatterService } from '@common/monitoring/alert-formatter-service';
import { AlertDetailsView, AlertType } from '@common/monitoring/alert-type';
import { CombinedAlertDataSource } from '@common/monitoring/combined-alert-data-source';
import { ConnectivityIssueService, ConnectivityIssueType } from '@common/session/connectivity-issue-service';
import { RestDataSource } from '@common/session/rest-data-source';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { escapeHtml } from '@common/vocabulary/escape-html';
import { isTruthy } from '@common/vocabulary/is-truthy';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { goingBack } from '@mobile/components/going-back';
import { PluralService } from '@mobile/components/plural-service';
import { SharedModule } from '@mobile/components/shared-module';
import { type TextLink } from '@mobile/components/text-with-links-component';
import { isPageShown, whileShown } from '@mobile/components/while-shown';
import { AppUpdateService } from '@mobile/shell/app-update-service';
import { SystemBrowser } from '@mobile/shell/platform/system-browser';
import { GoneNotice } from '@mobile/site-services/gone-notice';
import { SITE_ID } from '@mobile/site-services/site-id';
import { onReopening } from '../on-reopening';
import { openedAlertFilter, StackAlertFilter } from '../stack-alert-filter';

/** Explains the alerts of the list and what to do about them, with a slide for each alert. */
@Component({
  selector: 'app-alert-details',
  imports: [SharedModule],
  templateUrl: './alert-details-page.html',
  styleUrl: './alert-details-page.scss',
})
export class AlertDetailsPage {
  private readonly appUpdateService = inject(AppUpdateService);
  private readonly combinedAlertDataSource = inject(CombinedAlertDataSource);
  private readonly connectivityIssueService = inject(ConnectivityIssueService);
  private readonly deviceStackDataSource = inject(DeviceStackDataSource);
  private readonly goneNotice = inject(GoneNotice);
  private readonly mspTakeoverDataSource = inject(MspTakeoverDataSource);
  private readonly navController = inject(NavController);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly selectedSiteService = inject(SelectedSiteService);
  private readonly systemBrowser = inject(SystemBrowser);
  private readonly translateService = inject(TranslateService);
  private readonly goingBack = goingBack();
  private readonly isShown = isPageShown();
  private readonly siteId = inject(SITE_ID);
  private readonly sitePath = sitePath(this.siteId);
  private readonly initialId = inject(ActivatedRoute).snapshot.paramMap.get('id');

  protected readonly AlertType = AlertType;
  protected readonly alertFormatterService = inject(AlertFormatterService);
  protected readonly homePath = `${this.sitePath}/home`;
  private readonly alertFilterDef = openedAlertFilter();
  /**
   * Stays undefined if the page was opened without a filter. listAlerts then returns the sorted
   * list as it is.
   */
  protected readonly alertFilter = this.alertFilterDef && new StackAlertFilter(this.alertFilterDef);
  protected readonly appStoreImage = this.appUpdateService.getAppStoreImage();
  protected readonly isUserAdministratorOnSite = this.selectedSiteService.isUserAdministratorOnSite();
  protected readonly headerCause = inject(PluralService).createPluralMapping('alert-details.header-cause');
  protected readonly headerAction = inject(PluralService).createPluralMapping('alert-details.header-action');

  /** The alerts in the order in which they were when the page was opened, so that the slides don't move. */
  protected readonly alertList: () => Alert[] | undefined = whileShown(
    this.combinedAlertDataSource.getPeriodicallyNonNull().pipe(
      map((container) => this.listAlerts(container)),
      concatMap((alerts) => (this.alertList()?.length ? of(alerts) : this.findNamedAlert(alerts))),
      map((alerts) => refreshInPlace(this.alertList() ?? [], alerts)),
    ),
  );
  /**
   * Serves findGateway. Until the first inventory has arrived no gateway is found, so
   * hasAdditionalSolution is false for the time being.
   */
  private readonly devices = whileShown(inject(InventoryDataSource).getPeriodicallyNonNull());
  /**
   * Reduced to the id, since a computed signal doesn't notify when its value stays equal. A
   * refresh of the list with the same takeover alert therefore doesn't read the request again.
   */
  private readonly takeoverAlertId = computed(
    () => this.alertList()?.find(({ type }) => type === AlertType.MSP_TAKEOVER_REQUEST)?.id,
  );
  /**
   * Nothing is read as long as no takeover alert is listed. After a failure, retry waits for one
   * period and subscribes again; toObservable then replays the latest id, which starts a new read.
   */
  private readonly mspTakeover = whileShown(
    toObservable(this.takeoverAlertId).pipe(
      filter(isTruthy),
      switchMap(() => this.mspTakeoverDataSource.getOnce({ ignoreNotFoundError: true })),
      retry({ delay: RestDataSource.defaultPeriodMs }),
    ),
  );

  protected readonly solutionsLinks: TextLink<Alert>[] = [
    this.createLink('linkTroubleshooting', 'alert-details.link-troubleshooting', () => this.open('/help/help-lights')),
    this.createLink('linkContactSupport', 'alert-details.link-support', () =>
      this.systemBrowser.open(this.translateService.instant('contact-support-url')),
    ),
  ];
  protected readonly additionalSolutionLinks: TextLink<Alert>[] = [
    this.createLink('linkReplace', 'alert-details.link-replace', (alert) => this.replaceGateway(alert)),
  ];
  protected readonly softwareUpdateLinks: TextLink<Alert>[] = [
    this.createLink('linkSoftwareUpdate', 'alert-details.link-software-update', () =>
      this.open(`${this.sitePath}/administration/software-update`),
    ),
  ];

  /**
   * Undefined until the template has rendered the element. As this is a signal, the effect in the
   * constructor runs again once the element appears.
   */
  private readonly slider = viewChild<ElementRef<HTMLElement>>('slider');
  /**
   * True at first and after each reopening. The effect sets it to false once it has scrolled, so
   * that later renderings leave the position to the user.
   */
  private readonly mustShowNamedAlert = signal(true);
  protected readonly currentIndex = signal(0);
  /** The ids of the alerts that the user has answered. Their buttons are disabled. */
  protected readonly answeredIds = signal<readonly string[]>([]);

  constructor() {
    // Runs after rendering because the offsets of the slides can be measured only when they are in
    // the DOM. With the alerts a, b and c and the initial id b, the index is 1 and the slider
    // jumps to the offset of the second slide.
    afterRenderEffect(() => {
      const slides = this.slider()?.nativeElement;
      if (slides && this.isShown() && this.mustShowNamedAlert()) {
        this.mustShowNamedAlert.set(false);
        // The named alert is in the list: findNamedAlert lets no list through without it, and
        // refreshInPlace drops no alert that is shown. An index of -1 would make positionOf fail.
        const index = this.alertList()!.findIndex(({ id }) => id === this.initialId);
        this.currentIndex.set(index);
        slides.scrollLeft = positionOf(slides, index);
      }
    });
    onReopening(() => this.mustShowNamedAlert.set(true));
    // A suspension by onAcknowledge must not outlast the page, because the list of alerts reads
    // from the same kind of data source.
    inject(DestroyRef).onDestroy(() => this.resumeAlertsRefresh());
  }

  protected onScroll({ currentTarget }: Event): void {
    const slides = currentTarget as HTMLElement;
    // Takes the slide whose position is nearest to the current one. With slides at 0, 300 and 600
    // and a scroll position of 340, the distances are 340, 40 and 260, which gives index 1.
    // Halfway between two slides, indexOf picks the first of them.
    const distances = [...slides.children].map((_, each) => Math.abs(positionOf(slides, each) - slides.scrollLeft));
    const index = distances.indexOf(Math.min(...distances));
    // A swipe fires many scroll events, but the signal and the data source are touched only when
    // another slide has become the nearest.
    if (index !== this.currentIndex()) {
      this.currentIndex.set(index);
      this.resumeAlertsRefresh();
    }
  }

  protected isCausesAndActionsView({ type }: Alert): boolean {
    return type?.getView() === AlertDetailsView.causesAndActions;
  }

  protected isAppUpdateView({ type }: Alert): boolean {
    return type?.getView() === AlertDetailsView.appUpdate;
  }

  protected isFirmwareUpdate({ type }: Alert): boolean {
    return type === AlertType.NEW_SOFTWARE_AVAILABLE;
  }

  /** Whether the alert has an additional solution. The only one is to replace the gateway. */
  protected hasAdditionalSolution(alert: Alert): boolean {
    // Uses the same lookup as replaceGateway, so the link is offered only while there is a gateway
    // to replace.
    return (
      this.selectedSiteService.isUserAdministratorOnSite() &&
      alert.isActive() &&
      !!this.findGateway(alert) &&
      !!alert.type?.getAdditionalSolution()
    );
  }

  /**
   * A firmware alert gets a placeholder named after the link id in softwareUpdateLinks, and braces
   * aren't special characters in HTML, so it is still there after escaping. A takeover alert needs
   * the two names from a request that is read separately, and its text is empty as long as that
   * request is missing.
   */
  protected getDescription(alert: Alert): string {
    if (this.isFirmwareUpdate(alert)) {
      return escapeHtml(this.alertFormatterService.getDescription(alert, '{{linkSoftwareUpdate}}'));
    }
    if (alert.type !== AlertType.MSP_TAKEOVER_REQUEST) {
      return this.alertFormatterService.getDescription(alert);
    }
    const request = this.mspTakeover();
    const names = request && { mspName: request.mspName, mspUserName: request.mspUserName };
    return names ? this.alertFormatterService.getDescription(alert, undefined, names) : '';
  }

  /** Escaped, since the texts are shown with links in them. */
  protected getSolutions({ minimumInputPowerInWatts, solutions }: Alert): string[] {
    // The value is put in before the escaping, so that the finished text is escaped as a whole.
    return this.replacePipe.transform(this.getTexts(solutions), { minimumInputPowerInWatts }).map(escapeHtml);
  }

  protected getTexts(key: string | undefined): string[] {
    // The key must lead to a list in the translations. The cast would hide a single text, on which
    // the map in getSolutions would fail.
    return key ? (this.translateService.instant(key) as string[]) : [];
  }

  /** Acknowledges a change in the wiring of a stack: the current wiring becomes the expected one. */
  protected onAcknowledge(alert: Alert): void {
    // Stops the periodic reading before the command begins. The finalize in answer() resumes it,
    // whether the command succeeds or fails.
    this.combinedAlertDataSource.suspendPeriodical();
    const command = this.deviceStackDataSource.getOnce().pipe(
      tap((stacks) => {
        // A missing stack is reported as a failed update. If no stack has this alert id either,
        // the filter below lets nothing through and the command completes without a value, which
        // answer() treats as not done: the buttons are enabled again.
        if (!stacks.findStack(alert.stackId)) {
          this.connectivityIssueService.connectivityIssueDetected(ConnectivityIssueType.UPDATE_FAILED);
        }
      }),
      map((stacks) => stacks.findStackByAlertId(alert.id)?.clone()),
      filter(isTruthy),
      switchMap((stack) => {
        // Set on the clone, so that the stack that the data source delivered isn't changed before
        // the cloud has accepted the update.
        stack.desiredRedundancyTopology = alert.detectedStackRedundancyTopology;
        return this.deviceStackDataSource.update(stack, { siteId: this.siteId });
      }),
    );
    // answer() already enables the buttons after a failure. Without an error handler, RxJS would
    // report the failure as an unhandled error as well.
    this.answer(alert, command).subscribe({ error: () => {} });
  }

  protected onSiteTakeoverConfirm(alert: Alert): void {
    this.answer(alert, this.mspTakeoverDataSource.acceptMspTakeoverRequest([this.siteId])).subscribe({
      // Accepting leads to the list of sites, but a user who has gone to another page in the
      // meantime isn't pulled away from it.
      next: () => this.isShown() && void this.navController.navigateRoot('/site-list'),
      error: () => {},
    });
  }

  protected onSiteTakeoverDeny(alert: Alert): void {
    // The page is left after a failure too, since finalize runs in both cases. A repeated tap gets
    // NEVER, which doesn't end, and so doesn't leave a second time.
    this.answer(alert, this.mspTakeoverDataSource.denyMspTakeoverRequest())
      .pipe(finalize(() => this.leave()))
      .subscribe({ error: () => {} });
  }

  protected goToAppStore(): void {
    void this.appUpdateService.goToAppStore();
  }

  /**
   * Disables the buttons of the alert from the tap on. They are enabled again only if the command fails. A second answer,
   * tapped before the page shows them disabled, has no effect.
   */
  private answer({ id }: Alert, command: Observable<unknown>): Observable<unknown> {
    // NEVER and not EMPTY: an observable that completes would run the finalize of the caller, and
    // onSiteTakeoverDeny would leave the page while the first command is still running.
    if (this.answeredIds().includes(id)) {
      return NEVER;
    }
    let isDone = false;
    // Happens in the call itself and not on subscription. Callers must subscribe to the result,
    // because only the finalize below can remove the id again.
    this.answeredIds.update((ids) => [...ids, id]);
    // The first value marks the command as done. One that completes without a value counts like a
    // failure, and its alert can be answered again.
    return command.pipe(
      tap(() => (isDone = true)),
      finalize(() => {
        if (!isDone) {
          this.answeredIds.update((ids) => ids.filter((other) => other !== id));
        }
        this.resumeAlertsRefresh();
        this.combinedAlertDataSource.forceRefresh();
      }),
    );
  }

  private leave(): void {
    if (this.isShown()) {
      void this.goingBack(this.homePath);
    }
  }

  private listAlerts(container: AlertContainer | undefined): Alert[] {
    // A missing container counts as an empty list, for which findNamedAlert then reads the alerts
    // again.
    const alerts = container?.getSortedAlertList() ?? [];
    return this.alertFilter?.applyFilter(alerts) ?? alerts;
  }

  /**
   * Finds the alert for which the page was opened. A notification can be about an alert that isn't in the known list
   * yet, so the list is read again. If the alert no longer exists, the list of alerts opens instead.
   */
  private findNamedAlert(known: Alert[]): Observable<Alert[]> {
    // The concatMap in alertList waits for the result of this search before it handles the next
    // list, so a periodic answer doesn't interrupt it.
    const hasNamed = (alerts: Alert[]) => alerts.some(({ id }) => id === this.initialId);
    const list = map((container: AlertContainer | undefined) => this.listAlerts(container));
    // concat starts the second read only if the first one completes without the named alert. The
    // second isn't filtered, so its answer reaches the switchMap even without the alert, which is
    // how a vanished alert is noticed. take(1) skips the second read when the first was enough.
    return hasNamed(known)
      ? of(known)
      : concat(
          // This is enough even if one of the two lists of alerts can't be read.
          this.combinedAlertDataSource.getOnce({ includeGlobalAlertInSite: true }).pipe(list, filter(hasNamed)),
          this.combinedAlertDataSource.getFirstAnswer().pipe(list),
        ).pipe(
          take(1),
          switchMap((fresh) => {
            if (hasNamed(fresh)) {
              return of(fresh);
            }
            // EMPTY keeps this list away from alertList, so no slides of other alerts appear while
            // the list of alerts opens.
            void this.goneNotice.showOn(`${this.sitePath}/alerts-list`, 'gone.alert');
            return EMPTY;
          }),
        );
  }

  /**
   * Looks at the first device of the alert and no other. The result is undefined if the inventory
   * isn't there yet, doesn't know the device or lists it without the gateway role.
   */
  private findGateway(alert: Alert) {
    const device = this.devices()?.getEntity(alert.getFirstDeviceId());
    return device?.hasGatewayRole() ? device : undefined;
  }

  private replaceGateway(alert: Alert): void {
    // Looked up again on the tap, since the inventory may have changed after the link was shown.
    // Without a gateway the tap has no effect.
    const gateway = this.findGateway(alert);
    if (gateway) {
      // Encoded so that a slash or a question mark in the id can't change the route.
      this.open(`${this.sitePath}/inventory/replace-gateway/${encodeURIComponent(gateway.id)}`);
    }
  }

  /**
   * The id is the name by which a text refers to the link, as {{linkSoftwareUpdate}} does in
   * getDescription. The label is translated once, when the page is created.
   */
  private createLink(id: string, textKey: string, onclick: (alert: Alert) => void): TextLink<Alert> {
    return { id, text: this.translateService.instant(textKey), onclick };
  }

  private open(path: string): void {
    void this.navController.navigateForward(path);
  }

  private resumeAlertsRefresh(): void {
    this.combinedAlertDataSource.resumePeriodical();
  }
}

/** Updates the alerts on screen. Alerts that the cloud no longer lists stay as they were. */
export function refreshInPlace(shown: Alert[], fresh: Alert[]): Alert[] {
  // With a and b shown and c and a newer b listed, the result is a as it was and the newer b; c
  // gets no slide. Only an empty screen takes over the fresh list as a whole.
  const freshById = new Map(fresh.map((alert) => [alert.id, alert]));
  return shown.length ? shown.map((alert) => freshById.get(alert.id) ?? alert) : fresh;
}

/** The scroll position at which a slide is shown. */
function positionOf(slides: HTMLElement, index: number): number {
  // offsetLeft counts from the positioned ancestor and not from the first slide, so the offset of
  // the first slide is subtracted: with slides at 16 and 316, the second is shown at 300. The
  // index must be that of an existing slide.
  const [first, slide] = [slides.children[0], slides.children[index]] as HTMLElement[];
  return slide.offsetLeft - first.offsetLeft;
}

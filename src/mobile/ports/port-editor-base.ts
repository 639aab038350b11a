import { computed, Directive, inject, type Signal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { type FormGroup } from '@angular/forms';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, delay, EMPTY, map, type Observable, of, switchMap, takeLast, tap } from 'rxjs';
import { DeviceDetailsDataSource } from '@common/devices/device-details-data-source';
import { type WiredNetwork } from '@common/networks/wired-network';
import { WiredNetworkDataSource } from '@common/networks/wired-network-data-source';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { NetworkRestrictionWarning } from '@common/ports/network-restriction-warning';
import { Port } from '@common/ports/port';
import { type TrunkPort } from '@common/ports/trunk-port';
import { NotificationSeverity } from '@common/session/abstract-notification-display';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { CustomValidators } from '@common/validation/custom-validators';
import { NetworkValidators } from '@common/validation/network-validators';
import { logText } from '@common/vocabulary/log-text';
import { LoggerService } from '@common/vocabulary/logger-service';
import { goingBack } from '@mobile/components/going-back';
import { PopupService } from '@mobile/components/popups/popup-service';
import { isPageShown } from '@mobile/components/while-shown';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { NotificationDisplayService } from '@mobile/shell/notification-display-service';
import { coveredWrite } from '@mobile/site-services/covered-write';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { NetworkService } from '@mobile/site-services/network-service';

const RESTRICTION_TEXTS: Record<NetworkRestrictionWarning, string> = {
  [NetworkRestrictionWarning.MULTIPLE_NETWORKS]: 'restricted-network-not-applied-multiple-network',
  [NetworkRestrictionWarning.LOCKED]: 'restricted-network-not-applied-locked',
  [NetworkRestrictionWarning.MULTIPLE_NETWORKS_AND_LOCKED]: 'restricted-network-not-applied-multiple-network-locked',
};

/**
 * Base of the pages that edit a port or a link aggregation. They edit a copy. "Done" writes it together with its
 * device; going back discards it.
 */
@Directive()
export abstract class PortEditorBase {
  protected readonly inventoryNavigationService = inject(InventoryNavigationService);
  protected readonly inventoryService = inject(InventoryService);
  protected readonly navController = inject(NavController);
  protected readonly logger = inject(LoggerService);
  private readonly networkService = inject(NetworkService);
  private readonly notificationDisplayService = inject(NotificationDisplayService);
  protected readonly popupService = inject(PopupService);
  private readonly wiredNetworkDataSource = inject(WiredNetworkDataSource);
  protected readonly goBack = goingBack();
  private readonly isShown = isPageShown();
  private readonly write = coveredWrite();

  /** The group of the page's texts. */
  protected abstract readonly textKey: string;
  protected abstract readonly portForm: FormGroup;
  protected abstract readonly formEvents: Signal<unknown>;
  protected abstract readonly changeDetected: Signal<boolean>;

  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();
  protected readonly PORT_NAME_MAX_LENGTH = CustomValidators.PORT_NAME_MAX_LENGTH;

  /** The device at the time when the page was opened, so that polls don't change the form. */
  protected readonly device = signal(this.inventoryService.getCurrentDevice()!);
  protected readonly deviceStack = computed(() =>
    this.inventoryService.getDeviceStackContainer().findStackByDeviceId(this.device().id),
  );
  protected readonly devicePath = this.inventoryNavigationService.getDeviceEntityDetailsPathFromDevice(this.device());
  private readonly deviceDetails = toSignal(
    inject(DeviceDetailsDataSource)
      .getOnceByDeviceId(this.device().id)
      .pipe(catchError(() => EMPTY)),
  );

  protected readonly isLoading = signal(true);
  /** Undefined until everything that the form needs has been read. */
  protected readonly wiredNetworkList = signal<WiredNetwork[] | undefined>(undefined);
  private readonly isInProgress = signal(false);
  protected readonly showSaveButton = computed(() => this.changeDetected() && !this.isInProgress());

  /** Reads the networks again. A network that the app doesn't know would be removed from the port when it is saved. */
  protected readWiredNetworks(): Observable<WiredNetwork[]> {
    const known = this.networkService.getWiredNetworkList();
    const firstAnswer = this.wiredNetworkDataSource.getFirstAnswer().pipe(map((networks) => networks.getNetworks()));
    return this.networkService
      .getWiredNetworkListOnce()
      .pipe(catchError(() => (known.length ? of(known) : firstAnswer)));
  }

  /** The key of the message that explains why the access restrictions of the port's networks have no effect. */
  protected getNetworkRestrictionWarning(port: EthernetPort | TrunkPort): string {
    const details = this.deviceDetails();
    if (!details || !this.device().capabilities.wiredNetworkAcl) {
      return '';
    }
    const networks = this.wiredNetworkList() ?? [];
    const isLocked = !!details.getAllowList(port)?.isAllowListEnabled;
    const mapping = port.getAdjustedPortNetworkMapping(networks);
    const warning = Port.getNetworkRestrictionWarning(mapping, isLocked, networks);
    return warning ? `${this.textKey}.${RESTRICTION_TEXTS[warning]}` : '';
  }

  protected isFormInvalid(): boolean {
    this.formEvents();
    return this.portForm.invalid;
  }

  protected getPortFormErrorStr(name: 'name' | 'portNetworkMapping'): string {
    this.formEvents();
    const { errors } = this.portForm.controls[name];
    return CustomValidators.getErrorStr(errors) || (NetworkValidators.getPortNetworkMappingErrorStr(errors) ?? '');
  }

  /** Shows an error message. */
  protected tell(messageKey: string): void {
    this.notificationDisplayService.showNotification({
      severity: NotificationSeverity.ERROR,
      messageKey,
      showClose: true,
      delayedHide: false,
    });
  }

  /** For links that leave the page for good: asks the user whether to discard the changes. */
  protected readonly isAllowedToLeave = async (): Promise<boolean> => {
    if (!this.changeDetected()) {
      return true;
    }
    const leave = { text: 'popup-confirm.button-ok' };
    const answer = await this.popupService.ask({
      message: 'port-editor.changes-lost',
      buttonItems: [{ text: 'popup-confirm.button-cancel' }, leave],
    });
    return answer?.text === leave.text;
  };

  /**
   * Runs the write if the port's networks still exist. If all of them have been deleted since the page was opened,
   * nothing is written and the user has to choose again.
   */
  protected onceNetworksAreThere(port: EthernetPort | TrunkPort, write: Observable<unknown>): Observable<unknown> {
    return this.readWiredNetworks().pipe(
      switchMap((networks) => {
        this.wiredNetworkList.set(networks);
        const { portNetworkMapping } = this.portForm.controls;
        const ids = new Set(networks.map(({ id }) => id));
        if (port.carriedNetworkIds.some((id) => !ids.has(id))) {
          portNetworkMapping.setValue(port.getAdjustedPortNetworkMapping(networks));
        }
        if (!portNetworkMapping.invalid) {
          return write;
        }
        this.tell('port-editor.no-network-left');
        return EMPTY;
      }),
    );
  }

  /**
   * Shows a loading sign until the writes are complete, the devices have had `settlingMs` to apply them, and they have
   * been read again. Then closes the page. The page below may be that of another port, which takes over what was read.
   */
  protected async carryOut(
    writes: Observable<unknown>,
    failureText: string,
    settlingMs: number,
    isShown = () => true,
  ): Promise<void> {
    if (this.isInProgress()) {
      return;
    }
    this.isInProgress.set(true);
    const logged = writes.pipe(
      tap({ error: (error: unknown) => this.logger.error(`${failureText}: ${logText(error)}`) }),
      takeLast(1),
      delay(settlingMs),
      switchMap(() => this.inventoryService.readUntil(isShown)),
    );
    const outcome = await this.write(logged, 'global-common.loading', 0);
    this.isInProgress.set(false);
    if (outcome === false) {
      this.inventoryService.forceRefresh();
    }
    if (outcome !== undefined && this.isShown()) {
      await this.goBack(this.devicePath);
    }
  }
}

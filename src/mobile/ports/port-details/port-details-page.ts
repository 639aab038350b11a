/*
 * Loads a port with its networks and RADIUS settings into a form, keeps the edited copies in step
 * with it, and writes them back on request. Each change of the form runs through updatePort, which
 * alters the port in place and then sets its signal again, so that the change detection is
 * computed anew. The port, the settings and the schedule are shared with the sub-pages through
 * services, and those services also serve the pages of other ports. Entering the page therefore
 * claims and refreshes them, and destroying it clears them only if no other page has claimed them
 * since.
 */
import { Component, computed, DestroyRef, inject, type OnDestroy, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { type AbstractControl } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { type ViewWillEnter } from '@ionic/angular';
import { catchError, finalize, forkJoin, map, type Observable, of, switchMap, tap } from 'rxjs';
import { type EthernetPort } from '@common/ports/ethernet-port';
import { getPortTitle } from '@common/ports/faceplate/port-summary';
import { type PoeSchedule } from '@common/ports/poe-schedule';
import { PortAccessControlSettings } from '@common/ports/port-access-control-settings';
import { PortAccessControlSettingsDataSource } from '@common/ports/port-access-control-settings-data-source';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { logText } from '@common/vocabulary/log-text';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { openingAbove } from '@mobile/components/opening-above';
import { ScheduleSummaryComponent } from '@mobile/components/schedules/schedule-summary-component';
import { ScheduleSummaryService } from '@mobile/components/schedules/schedule-summary-service';
import { SharedModule } from '@mobile/components/shared-module';
import { PortManagementService } from '@mobile/site-services/port-management-service';
import { PowerScheduleService } from '@mobile/site-services/power-schedule-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { PortEditorBase } from '../port-editor-base';
import { LinkedWarningComponent } from '../widgets/linked-warning-component';
import { PortConnectionComponent } from '../widgets/port-connection-component';
import { PortNetworkMappingComponent } from '../widgets/port-network-mapping-component';
import { PortAccessControlComponent } from './port-access-control-component';
import { changePort, createPortForm, showChangesFromBelow, showPort } from './port-form';
import { getManagementVlanMapping, getManagementVlanMode, PortManagementVlanMode } from './port-management-vlan-mode';

/** How long a switch takes to apply the settings of a port. */
const SETTLING_MS = 1000;

/** Edits one port: who can use it, its networks and its power. */
@Component({
  selector: 'app-port-details',
  imports: [
    LinkedWarningComponent,
    PortAccessControlComponent,
    PortConnectionComponent,
    PortNetworkMappingComponent,
    ScheduleSummaryComponent,
    SharedModule,
  ],
  templateUrl: './port-details-page.html',
})
export class PortDetailsPage extends PortEditorBase implements ViewWillEnter, OnDestroy {
  private readonly capabilities = inject(CapabilitiesService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly portAccessControlSettingsDataSource = inject(PortAccessControlSettingsDataSource);
  private readonly portManagementService = inject(PortManagementService);
  private readonly powerScheduleService = inject(PowerScheduleService);
  private readonly route = inject(ActivatedRoute);
  private readonly scheduleSummaryService = inject(ScheduleSummaryService);
  private readonly siteId = inject(SITE_ID);
  private readonly openAbove = openingAbove();

  protected readonly textKey = 'port-details';
  private readonly portNb = Number(this.route.snapshot.params.id);

  /** The port in the latest record of the device, which has its current state. */
  protected readonly devicePort = computed(() => this.device().findEthernetPort(this.portNb));
  /** The copy that this page and its sub-pages edit in place. */
  protected readonly port = signal(this.portManagementService.getEthernetPort()!, { equal: () => false });
  /**
   * The port is edited in place, so finding changes needs a separate clone. startEditing takes it
   * again once the form has been filled.
   */
  private originalPort = this.port().clone();
  /** A copy of the device that contains the edited port. */
  private editedDevice = this.device();
  /**
   * The edited settings and their untouched counterpart. Both are undefined until startEditing has
   * its answers, and methods that run earlier must allow for that.
   */
  private settings?: PortAccessControlSettings;
  private originalSettings?: PortAccessControlSettings;

  /**
   * The schedule can be altered in place and set again as the same object; with the default
   * equality, its readers wouldn't notice.
   */
  protected readonly poeSchedule = signal<PoeSchedule | undefined>(undefined, { equal: () => false });

  /**
   * Networks and settings are passed as functions because neither is loaded yet when the form is
   * created, and both are replaced later.
   */
  protected readonly portForm = createPortForm({
    getNetworks: () => this.wiredNetworkList() ?? [],
    getSettings: () => this.settings,
    isServerByHostnameSupported: this.capabilities.isRadiusServerByHostnameSupported,
  });
  protected readonly formEvents = toSignal(this.portForm.events);

  /**
   * Searches the whole stack if the device belongs to one, and otherwise only the device.
   */
  protected readonly parentTrunkPort = computed(() =>
    (this.deviceStack() ?? this.device()).findTrunkPort(this.devicePort()?.trunkNumber),
  );
  /**
   * Whether the port can be edited by itself. Ports of a link aggregation and the destination of port mirroring can't.
   */
  protected readonly isSinglePort = computed(
    () => !this.parentTrunkPort() && !this.devicePort()?.isDestinationMirroringPort,
  );
  private readonly isOpenToClients = computed(
    () => this.isSinglePort() && !this.devicePort()?.isDirectlyConnectedToDevice,
  );
  /**
   * An uplink is left out here, although it can still count as open to clients for the network
   * mapping.
   */
  protected readonly canShowAuthenticationAndSecuritySection = computed(
    () =>
      this.isOpenToClients() &&
      !this.devicePort()?.isUplink &&
      this.device().hasWiredAuthenticationOrSecurityProtectionsSupport(),
  );
  protected readonly canShowSecurityProtections = computed(
    () =>
      this.capabilities.isNetworkSecurityProtectionsSupported &&
      !!this.device().capabilities.networkSecurityProtections,
  );
  protected readonly canEditNetworkMapping = computed(
    () => this.isOpenToClients() && !!this.devicePort()?.capabilities.editableNetworkMapping,
  );
  protected readonly canEditManagementVlan = computed(
    () => !!this.devicePort()?.capabilities.editableManagementVlanMapping,
  );
  protected readonly canShowManagementVlan = computed(() => this.isOpenToClients() && this.canEditManagementVlan());
  protected readonly isMoreOptionsAvailable = computed(
    () =>
      !!this.devicePort()?.capabilities.editablePoePowerManagement && !this.devicePort()?.isDestinationMirroringPort,
  );
  protected readonly isMoreOptionsExpanded = signal(false);

  /**
   * The original port, the settings and the form aren't signals. This is computed again only
   * because the port signal is set after they change, so code that changes them must set the port
   * last.
   */
  private readonly portConfigChangeDetected = computed(() => {
    const isPortChanged = !this.port().isEqual(this.originalPort);
    return isPortChanged || this.hasPortAccessControlSettingsChanged();
  });
  private readonly poeScheduleChangeDetected = computed(() => {
    const schedule = this.poeSchedule();
    return !!schedule && this.powerScheduleService.hasChangesDetected(schedule);
  });
  /**
   * Stays false for users who aren't administrators, whatever the form contains.
   */
  protected readonly changeDetected = computed(
    () => this.isAdministrator && (this.portConfigChangeDetected() || this.poeScheduleChangeDetected()),
  );

  protected readonly isActive = computed(() => this.port().isActive);

  protected readonly showSecurityProtectionsAllNetworksWarning = computed(
    () => this.port().carriedNetworkIds.length > 1,
  );
  /** The network of the port, if it has exactly one. */
  protected readonly assignedSpecificNetwork = computed(() => {
    // With the ids [5] this finds the network with id 5; with [5, 7] there is a second id, so the
    // result is undefined. An empty list leaves networkId undefined, and no network with an id
    // matches.
    const [networkId, ...others] = this.port().carriedNetworkIds;
    return others.length ? undefined : this.wiredNetworkList()?.find(({ id }) => id === networkId);
  });

  protected readonly portManagementVlanItems: RadioItem[] = [
    {
      id: 'port-management-vlan-untagged',
      value: PortManagementVlanMode.UNTAGGED,
      label: 'port-details.management-vlan.untagged',
    },
    {
      id: 'port-management-vlan-tagged',
      value: PortManagementVlanMode.TAGGED,
      label: 'port-details.management-vlan.tagged',
    },
  ];
  protected readonly portManagementVlanValue = signal(PortManagementVlanMode.UNTAGGED);

  protected readonly scheduleSummaryScheduleStr = computed(() =>
    this.scheduleSummaryService.getSummaryOf(this.poeSchedule()?.schedule),
  );

  constructor() {
    super();
    // Subscribed before startEditing, so that changes made while the form is being filled also
    // reach the port. Without an argument, takeUntilDestroyed works only in an injection context
    // such as this constructor; the later calls pass destroyRef.
    this.portForm.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.updatePort());
    this.startEditing(this.port());
  }

  /** The sub-pages may have changed the port, the RADIUS servers or the schedule. */
  ionViewWillEnter(): void {
    // Marks this page as the current user of the shared services, which ngOnDestroy checks.
    this.portManagementService.openPage = this;
    const heldPort = this.portManagementService.getEthernetPort();
    // Compared by identity: a different object means that another page has selected a port in the
    // meantime, even if it is the same port read afresh.
    if (heldPort && heldPort !== this.port()) {
      this.comeBackFromOtherPort(heldPort);
    } else if (this.settings) {
      // Skipped while the first load is still running, since there are no settings to show yet.
      showChangesFromBelow(this.portForm, this.port(), this.settings);
    }
    this.readPoeSchedule();
  }

  ngOnDestroy(): void {
    // The page below may be that of another port. It uses the shared services again by now, so they must not be
    // cleared.
    if (this.portManagementService.openPage !== this) {
      return;
    }
    this.portManagementService.openPage = undefined;
    this.powerScheduleService.clear();
    // If the service holds another port by now, that selection must survive, and only the access
    // control settings are removed.
    if (this.portManagementService.getPort() === this.port()) {
      this.portManagementService.clear();
    } else {
      this.portManagementService.setPortAccessControlSettings(undefined);
    }
  }

  protected getPortLabel(): string {
    return getPortTitle(this.device(), this.port());
  }

  /**
   * Builds a translation key: an active port with PoE gives "port-details.active.text-active-poe",
   * an inactive one without it "port-details.active.text-inactive".
   */
  protected getActiveToggleDescriptiveLabel(): string {
    const text = this.isActive() ? 'text-active' : 'text-inactive';
    return `port-details.active.${text}${this.devicePort()?.isPoeSupported ? '-poe' : ''}`;
  }

  protected onPortManagementVlanChange(mode: PortManagementVlanMode): void {
    this.portManagementVlanValue.set(mode);
    // Setting the control emits valueChanges, so updatePort carries the new mapping over to the
    // port.
    this.portForm.controls.portNetworkMapping.setValue(getManagementVlanMapping(mode, this.wiredNetworkList() ?? []));
  }

  protected gotoLinkAggregationDetails(trunkNumber: number): void {
    void this.navController.navigateForward(
      this.inventoryNavigationService.getDeviceTrunkPortDetailsPath(this.device().id, trunkNumber),
    );
  }

  /** Opens the list of networks, or one of them. */
  protected async gotoNetworks(networkId?: string): Promise<void> {
    if (!(await this.isAllowedToLeave())) {
      return;
    }
    const path = sitePath(this.siteId);
    const list = `${path}/tabs/networks-list`;
    // For a single network, the list is passed along as well, as the page to go back to. Without
    // an id, the list becomes the new root.
    await (networkId
      ? this.openAbove(list, `${path}/network/network-wired-overview/${encodeURIComponent(networkId)}`)
      : this.navController.navigateRoot(list, { animationDirection: 'forward' }));
  }

  protected modifyPowerManagement(): void {
    this.openSubPage('port-power-management');
  }

  protected gotoPowerSchedule(): void {
    this.openSubPage('port-power-management', 'power-schedule');
  }

  protected async applyChanges(): Promise<void> {
    if (this.poeScheduleChangeDetected()) {
      // The user may have changed here, after editing the schedule, whether the port follows it.
      this.poeSchedule()?.followPort(this.device().id, this.port());
    }
    this.powerScheduleService.savePoeSchedule();
    // If only the schedule has changed, no port needs to be written and the page goes back at
    // once, without the settling time.
    if (this.portConfigChangeDetected()) {
      const write = this.onceNetworksAreThere(this.port(), this.applyPortConfigChanges());
      await this.carryOut(write, 'Update port failed', SETTLING_MS);
    } else {
      await this.goBack(this.devicePath);
    }
  }

  /** If the RADIUS servers can't be saved, the port is saved all the same. */
  private applyPortConfigChanges(): Observable<unknown> {
    // The port is written only after the attempt to save the settings has ended. The result has
    // three values: false with a successful port write tells that the RADIUS servers are missing,
    // true with a failed write tells that only they were saved, and undefined tells nothing in
    // either case.
    return this.saveAccessControlSettings().pipe(
      switchMap((areSettingsSaved) =>
        this.inventoryService.updateDevice(this.editedDevice).pipe(
          tap({
            next: () => areSettingsSaved === false && this.tell('port-details.saved-without-radius'),
            error: () => areSettingsSaved && this.tell('port-details.only-radius-saved'),
          }),
        ),
      ),
    );
  }

  /** Emits whether the settings were saved, or `undefined` if there was nothing to save. */
  private saveAccessControlSettings(): Observable<boolean | undefined> {
    if (!this.settings || !this.hasPortAccessControlSettingsChanged()) {
      return of(undefined);
    }
    return this.portAccessControlSettingsDataSource.update(this.settings, { siteId: this.siteId }).pipe(
      map(() => true),
      catchError((error: unknown) => {
        this.logger.error(`Port access control configuration update failed: ${logText(error)}`);
        // Turning the error into a value keeps the stream going, so the port is still written.
        return of(false);
      }),
    );
  }

  /**
   * The RADIUS servers belong to all ports of the site. They are saved only while they are on screen, so that hidden
   * errors aren't.
   */
  private hasPortAccessControlSettingsChanged(): boolean {
    const { radius } = this.portForm.controls;
    // The group is disabled by checkOnlyWhatIsShown when its fields are hidden, which makes the
    // result false even if the settings differ.
    return radius.enabled && !!this.settings && !this.settings.equals(this.originalSettings);
  }

  private startEditing(port: EthernetPort): void {
    // The port is placed in a clone, so the edits stay out of the device record that the page
    // displays. This clone is what applyPortConfigChanges sends.
    this.editedDevice = this.device().clone();
    this.editedDevice.setEthernetPort(port);
    // Emits once, when both answers are there, and fails if either does. Loading ends in both
    // cases through finalize.
    forkJoin([this.readWiredNetworks(), this.readAccessControlSettings()])
      .pipe(
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: ([networks, settings]) => {
          // Changes made while the answers were on their way take precedence; filling the form now
          // would overwrite them.
          if (this.changeDetected()) {
            return;
          }
          this.wiredNetworkList.set(networks);
          this.port.set(port);
          this.portManagementService.setPort(port);
          // The clone is edited here and by the sub-page, while the answer itself remains as the
          // basis for comparison.
          this.settings = settings.clone();
          this.originalSettings = settings;
          this.portManagementService.setPortAccessControlSettings(this.settings);
          // The settings must be assigned before this, because the form reads them through
          // getSettings and updatePort writes to them.
          showPort(this.portForm, port, settings, networks);
          // The form may adjust some values by itself. They don't count as changes.
          this.originalPort = port.clone();
          // Set a second time because originalPort isn't a signal: this makes the change detection
          // compare with the new original.
          this.port.set(port);
          this.portManagementVlanValue.set(getManagementVlanMode(port, networks));
        },
        // Without a handler, RxJS would report the failure as an unhandled error.
        error: () => {},
      });
  }

  /** Answers with empty settings if the device doesn't support 802.1X. */
  private readAccessControlSettings(): Observable<PortAccessControlSettings> {
    const device = this.device();
    return device.hasWiredAuthenticationFullSupport() || device.hasWiredPortBaseAuthenticationSupportOnly()
      ? this.portAccessControlSettingsDataSource.getFirstAnswer()
      : of(new PortAccessControlSettings());
  }

  /** Called after each change of the form: updates the port and the RADIUS server. */
  private updatePort(): void {
    const port = this.port();
    const { primaryRadiusServerHost, primaryRadiusSharedSecret } = this.portForm.controls.radius.getRawValue();
    if (this.settings) {
      this.settings.radiusServerPrimary.serverHost = primaryRadiusServerHost;
      this.settings.radiusServerPrimary.sharedSecret = primaryRadiusSharedSecret;
    }
    // The order matters: checkOnlyWhatIsShown reads from the port whether it is active and uses
    // access control, so the form's values must be there first. The signal is set last, when the
    // port, the settings and the enabled state of the fields all agree.
    changePort(port, this.portForm, this.device());
    this.checkOnlyWhatIsShown();
    this.port.set(port);
  }

  /** Disables hidden fields, so that their errors don't keep the user from saving. */
  private checkOnlyWhatIsShown(): void {
    const { portNetworkMapping, radius } = this.portForm.controls;
    const { isActive, isAccessControlEnabled } = this.port();
    // Enabling or disabling a control normally emits valueChanges, which would call updatePort
    // again from within itself. With emitEvent false it doesn't.
    const enable = (control: AbstractControl, isShown: boolean) =>
      control[isShown ? 'enable' : 'disable']({ emitEvent: false });
    enable(portNetworkMapping, isActive && this.canEditNetworkMapping());
    enable(radius, isActive && isAccessControlEnabled && this.canShowAuthenticationAndSecuritySection());
  }

  /**
   * Called when the user comes back from the page of another port or of the link aggregation. That page has used the
   * shared services, and may have changed this port.
   */
  private comeBackFromOtherPort(freshPort: EthernetPort): void {
    // Comes first because startEditing clones this device, which may have been updated on the
    // other page.
    this.device.set(this.inventoryService.getCurrentDevice()!);
    this.portManagementService.setPort(this.port());
    this.portManagementService.setPortAccessControlSettings(this.settings);
    this.powerScheduleService.clear();
    const schedule = this.poeSchedule();
    // Without unsaved changes, the page starts over with the fresh port. Otherwise it keeps its
    // own port and settings, put back above, and returns its edited schedule to the service that
    // has just been cleared.
    if (!this.changeDetected()) {
      this.startEditing(freshPort);
    } else if (schedule) {
      this.powerScheduleService.setPoeSchedule(schedule);
    }
  }

  private readPoeSchedule(): void {
    // On this page, the schedule is saved by applyChanges and not by leaving.
    this.powerScheduleService.saveOnLeave = false;
    if (this.port().isPoeConfigurationOrScheduleSupported) {
      this.powerScheduleService
        .readPoeSchedule()
        .pipe(takeUntilDestroyed(this.destroyRef))
        .subscribe((schedule) => this.poeSchedule.set(schedule));
    }
  }

  /**
   * Each argument is one segment below the route of this page, so two of them open a page two
   * levels down.
   */
  private openSubPage(...path: string[]): void {
    void this.navController.navigateForward(path, { relativeTo: this.route });
  }
}

/*
 * Keeps a form and the network held by `WirelessNetworkService` in step. `setFormDefaultValues`
 * copies the network into the controls, and `updateOnFormChanged` copies the controls back, lets
 * the service adapt dependent settings and then fills the form again. The computed labels describe
 * settings that are edited on other pages, as translation keys or as translated text. Validators
 * look at the network's current security level each time they run, so they depend on the network
 * being updated from the form. Saving goes through `updateNetwork`, which may ask for a
 * confirmation first.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormControl, type ValidatorFn, Validators } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { IpAddressingMode } from '@common/networks/ip-addressing-mode';
import { NetworkType } from '@common/networks/network-type';
import { RadiusConfigType } from '@common/networks/radius-config-type';
import { SecurityLevel } from '@common/networks/security-level';
import { type WirelessNetwork } from '@common/networks/wireless-network';
import { NetworkTopology } from '@common/sites/network-topology';
import { CustomValidators } from '@common/validation/custom-validators';
import { NetworkValidators } from '@common/validation/network-validators';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { type SegmentOption } from '@mobile/components/forms/input-segment-select-component';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { whileShown } from '@mobile/components/while-shown';
import { NetworkService } from '@mobile/site-services/network-service';
import { WirelessNetworkService } from '@mobile/site-services/wireless-network-service';
import { NetworkOverviewBase } from '../network-overview/network-overview-base';
import { NetworkTypeComponent } from '../network-overview/network-type-component';
import { getSecurityLabel } from '../security-label';
import { describeSchedule } from './schedule-description';

/**
 * The form holds the id, not the object. `updateOnFormChanged` turns it back with `fromId`.
 */
const toOption = (level: SecurityLevel): SegmentOption<string> => ({ value: level.getId()!, label: level.getLabel() });

/** Creates or changes a wireless network: its type, name and security, with links to all other settings. */
@Component({
  selector: 'app-network-wireless-overview',
  imports: [NetworkTypeComponent, SharedModule],
  templateUrl: './network-wireless-overview-page.html',
})
export class NetworkWirelessOverviewPage extends NetworkOverviewBase<WirelessNetwork> {
  protected readonly networkBaseService = inject(WirelessNetworkService);
  private readonly networkService = inject(NetworkService);
  private readonly popupService = inject(PopupService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly translateService = inject(TranslateService);

  protected readonly RadiusConfigType = RadiusConfigType;
  protected readonly SecurityLevel = SecurityLevel;
  protected readonly NetworkType = NetworkType;
  /**
   * Built once when the page is created, and reads `networkBaseService`, so that field has to be
   * initialized above it.
   */
  protected readonly networkTypeSelectOptions: SegmentOption<string>[] = [
    NetworkType.MAIN,
    ...(this.networkBaseService.canBeForGuests ? [NetworkType.GUEST] : []),
  ].map((type) => ({ value: type.getId()!, label: type.getStr() }));
  protected readonly employeeSecurityLevelOptions = [
    toOption(SecurityLevel.NETWORK_PASSWORD),
    toOption(SecurityLevel.AUTHENTICATION_SERVER),
  ];
  protected readonly guestSecurityLevelOptions = [
    toOption(SecurityLevel.NETWORK_PASSWORD),
    toOption(SecurityLevel.OPEN),
  ];

  /**
   * The keys must match those in `setFormDefaultValues`, because `patchValue` silently skips names
   * it doesn't find. The initial values are replaced there by the network's own.
   */
  private readonly controls = {
    active: new FormControl(false, { nonNullable: true }),
    name: new FormControl('', { nonNullable: true }),
    networkType: new FormControl('', { nonNullable: true }),
    securityLevel: new FormControl('', { nonNullable: true }),
    isWpa3Enabled: new FormControl(false, { nonNullable: true }),
    isGuestPortalEnabled: new FormControl(false, { nonNullable: true }),
    preSharedKey: new FormControl('', { nonNullable: true }),
    primaryRadiusServerHost: new FormControl('', { nonNullable: true }),
    primaryRadiusSharedSecret: new FormControl('', { nonNullable: true }),
  };

  protected readonly isMoreOptionsExpanded = signal(false);

  private readonly inventory = whileShown(inject(InventoryDataSource).getFirstAnswer());
  /**
   * False until the inventory has been read. After that, administrators need just one access point
   * in the site, while others also need one that provides this network.
   */
  protected readonly isWirelessAssignmentAvailable = computed(
    () =>
      !!this.inventory()?.hasAccessPoints() &&
      (this.isAdministrator || this.network.boundAccessPoints.some(({ isBoundToNetwork }) => isBoundToNetwork)),
  );

  /**
   * Inactive takes precedence: a network that is switched off shows as inactive even if its
   * schedule is enabled.
   */
  protected readonly activityDescription = computed(() => {
    if (!this.network.active) {
      return 'network-overview.text-inactive';
    }
    return this.network.schedule?.simpleSchedule.scheduleEnabled
      ? 'network-overview.schedule.text-enabled'
      : 'network-overview.text-active';
  });

  /** A part of the element ids of the guest portal's rows. Undefined if the network can't have a guest portal. */
  protected readonly guestPortalPlace = computed(() => {
    const { securityLevel, type } = this.network;
    if (securityLevel === SecurityLevel.OPEN) {
      return 'open';
    }
    // With a password the type matters too: a guest network gives 'password', a main network
    // `undefined`. An open network has already returned, whatever its type.
    return securityLevel === SecurityLevel.NETWORK_PASSWORD && type === NetworkType.GUEST ? 'password' : undefined;
  });

  /**
   * The first entry is the label, the second the explanation. The WPA3 flag is ignored for an open
   * network, so a flag left over from another level doesn't change its label.
   */
  protected readonly securityDescription = computed(() => {
    const { isWpa3Enabled, securityLevel } = this.network;
    return [
      getSecurityLabel(securityLevel, isWpa3Enabled && securityLevel !== SecurityLevel.OPEN),
      securityLevel?.getDescription() ?? '',
    ];
  });

  /**
   * Names the VLAN or wired network whose addresses are used, if it can be determined. With a
   * wireless topology and VLAN 20 in use, the text is filled with 20. If no case fits, such as a
   * wired network that isn't in the list, the general name of the mode is returned.
   */
  protected readonly ipAddressAssignmentDescription = computed(() => {
    const { ipAddressingMode, useVlan, vlanId, wiredNetworkId } = this.network;
    if (ipAddressingMode === IpAddressingMode.NETWORK) {
      if (this.networkTopology === NetworkTopology.WIRELESS && useVlan && vlanId) {
        return this.fill('network-overview.label-same-as-vlan', { vlanId });
      }
      const wired = this.networkService.getWiredNetworkList().find(({ id }) => id === wiredNetworkId);
      if (this.networkTopology === NetworkTopology.WIRELESS_AND_WIRED && wired) {
        // This `vlanId` hides the outer one on purpose of the label: the text shows the wired
        // network's VLAN, not the one stored in the wireless network.
        const { wiredNetworkName: networkName, vlanId } = wired;
        return this.fill('network-overview.label-same-as-network', { networkName, vlanId });
      }
    }
    return ipAddressingMode?.getStr() ?? '';
  });

  protected readonly scheduleDescriptiveLabel = computed(() => {
    const { schedule } = this.network;
    const pieces = schedule ? describeSchedule(schedule) : [];
    // The pieces mix translation keys with finished text such as times and a dash. By default
    // `instant` returns a text without a translation unchanged, so all can go through it.
    return pieces.map((piece) => this.translateService.instant(piece) as string).join(' ');
  });

  protected readonly bandwidthDescriptiveLabel = computed(() => {
    const { bandwidthLimitMode, isBandwidthLimitEnabled } = this.network;
    return isBandwidthLimitEnabled
      ? (bandwidthLimitMode?.getTitle() ?? '')
      : 'network-bandwidth-usage.unlimited-bandwidth-text';
  });

  /**
   * The allow list is independent of the restriction and adds a second part: with both set, the
   * result is two translated texts joined by a comma.
   */
  protected readonly networkAccessControl = computed(() => {
    const { allowList, isRestrictedAccess } = this.network;
    return [
      isRestrictedAccess ? 'network-access-control.restricted' : 'network-access-control.unrestricted',
      ...(allowList?.isAllowListEnabled ? ['network-access-control.allowed-client-only'] : []),
    ]
      .map((text) => this.translateService.instant(text) as string)
      .join(', ');
  });

  /**
   * False without a network id, so a network that is still being created doesn't show the setting
   * as enabled.
   */
  protected readonly isSharedServicesSupportedAndEnabled = computed(
    () => !!this.networkId && this.capabilities.isSharedServicesSupported && !!this.network.isSharedServicesEnabled,
  );

  constructor() {
    super();
    if (this.networkId) {
      // The titles are chosen once, from the type at the start. Selecting another type in the form
      // later doesn't change them.
      const kind = this.network.type === NetworkType.MAIN ? 'main' : 'guest';
      this.headerLongTitle = `network-overview.title-${kind}-long`;
      this.headerShortTitle = `network-overview.title-${kind}-short`;
    }
    // `setValidators` doesn't run a validation itself, so the rules are attached before `initForm`
    // takes over the controls.
    this.setNetworkValidation();
    this.initForm(this.controls);
  }

  /**
   * Missing values become empty strings because the controls hold no null. `updateOnFormChanged`
   * then writes these strings to the network.
   */
  protected setFormDefaultValues(): void {
    const { network } = this;
    this.networkForm.patchValue({
      active: network.active,
      name: network.ssid,
      networkType: network.type?.getId() ?? '',
      securityLevel: network.securityLevel?.getId() ?? '',
      isWpa3Enabled: network.isWpa3Enabled,
      isGuestPortalEnabled: network.isGuestPortalEnabled,
      preSharedKey: network.preSharedKey,
      primaryRadiusServerHost: network.radiusServerPrimary.serverHost ?? '',
      primaryRadiusSharedSecret: network.radiusServerPrimary.sharedSecret ?? '',
    });
  }

  /**
   * Plain values are written directly. Type and security level are not, because the service has to
   * adapt other settings along with them.
   */
  protected updateOnFormChanged(): void {
    const { controls, network, networkBaseService } = this;
    network.active = controls.active.value;
    network.ssid = controls.name.value;
    network.isWpa3Enabled = controls.isWpa3Enabled.value;
    network.isGuestPortalEnabled = controls.isGuestPortalEnabled.value;
    network.preSharedKey = controls.preSharedKey.value;
    network.radiusServerPrimary.serverHost = controls.primaryRadiusServerHost.value;
    network.radiusServerPrimary.sharedSecret = controls.primaryRadiusSharedSecret.value;
    // The service's methods below take no network, so it needs the one with the new values before
    // they are called.
    networkBaseService.network = network;

    const type = NetworkType.fromId(controls.networkType.value);
    const securityLevel = SecurityLevel.fromId(controls.securityLevel.value);
    // At most one of the two changes is applied per call, and the type goes first. If both differ,
    // the level in the form is not applied but replaced by the one the network has after
    // `changeType`. An id that matches no type or level is skipped.
    if (type && type !== network.type) {
      networkBaseService.changeType(type);
    } else if (securityLevel && securityLevel !== network.securityLevel) {
      networkBaseService.changeSecurityLevel(securityLevel);
    } else {
      networkBaseService.keepWithinLimits();
    }
    // A change of the security can change other values and the required fields.
    this.setFormDefaultValues();
  }

  /**
   * Saves at once unless that would also activate a wired network. In that case the save starts
   * from the popup's second button, and cancelling has no handler, so nothing is saved. The
   * handler doesn't wait for the save, so its result doesn't reach the promise returned here.
   */
  protected async updateNetwork(): Promise<void> {
    if (!this.networkBaseService.activatesWiredNetwork) {
      return this.performNetworkConfiguration();
    }
    await this.popupService.ask({
      message: 'network-overview.text-activate-wireless-warning',
      buttonItems: [
        { text: 'popup-confirm.button-cancel' },
        { text: 'network-overview.button-activate', handler: () => void this.performNetworkConfiguration() },
      ],
    });
  }

  private setNetworkValidation(): void {
    const { name, preSharedKey, primaryRadiusServerHost, primaryRadiusSharedSecret } = this.controls;
    // Read once, so it stays the name from before the edits while the user types. It lets the
    // duplicate check recognize this network's own entry in the list.
    const nameBefore = this.networkBaseService.originalNetwork.ssid;
    NetworkValidators.setNetworkNameValidation(
      name,
      CustomValidators.getCheckForDuplicateValueValidator(
        () => this.networkService.getWirelessNetworkList(),
        ({ ssid }) => ssid === nameBefore,
        ({ ssid }) => ssid,
      ),
    );

    // Ties rules to one security level. The level is read at each validation, so the validators
    // needn't be exchanged when it changes: an empty password is an error with NETWORK_PASSWORD if
    // the rules demand one, but gives null with OPEN. `setFormDefaultValues` makes the controls
    // validate again after a change.
    const validateWith = (level: SecurityLevel, rules: ValidatorFn[]): ValidatorFn => {
      // `compose` returns null for an empty list, so `rules` needs at least one entry.
      const rule = Validators.compose(rules)!;
      return (control) => (this.network.securityLevel === level ? rule(control) : null);
    };
    // Compares the primary host with the secondary one, which isn't a control of this form. An
    // empty host is never a duplicate, nor is any host while the secondary server is disabled. The
    // comparison is exact, so a difference in case counts as a different host.
    const isSecondaryServer: ValidatorFn = ({ value }) => {
      const { isSecondaryRadiusServerEnabled, radiusServerSecondary } = this.network;
      const isSame = isSecondaryRadiusServerEnabled && !!value && value === radiusServerSecondary.serverHost;
      return isSame ? { [NetworkValidators.Errors.RADIUS_HOST_DUPLICATE_SECONDARY]: true } : null;
    };
    const serverRules = NetworkValidators.getRadiusServerValidators(
      this.capabilities.isRadiusServerByHostnameSupported,
      isSecondaryServer,
    );
    const { AUTHENTICATION_SERVER, NETWORK_PASSWORD } = SecurityLevel;
    // The network name has no such condition: its rules hold for every security level.
    preSharedKey.setValidators(validateWith(NETWORK_PASSWORD, NetworkValidators.getPreSharedKeyValidation()));
    primaryRadiusServerHost.setValidators(validateWith(AUTHENTICATION_SERVER, serverRules));
    primaryRadiusSharedSecret.setValidators(
      validateWith(AUTHENTICATION_SERVER, NetworkValidators.getRadiusSharedSecret()),
    );
  }

  /**
   * Translates first, then puts the values into the translated text, so each language can place
   * them where it needs to.
   */
  private fill(text: string, values: Record<string, string | number>): string {
    return this.replacePipe.transform(this.translateService.instant(text) as string, values);
  }
}

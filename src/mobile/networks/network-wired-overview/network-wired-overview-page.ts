/*
 * Connects a form with the wired network under edit. The form is filled from the network, and
 * changes in it are written back to the network and to the service, from which the sub-pages take
 * their copies. The capabilities of the site, the user's role and the state of the network decide
 * which links and fields appear. Saving goes through updateNetwork, which first asks for
 * confirmation if wireless networks would be switched along with this one.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { type WiredNetwork } from '@common/networks/wired-network';
import { Capability } from '@common/sites/capability';
import { CustomValidators } from '@common/validation/custom-validators';
import { NetworkValidators } from '@common/validation/network-validators';
import { escapeHtml } from '@common/vocabulary/escape-html';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { PopupService } from '@mobile/components/popups/popup-service';
import { SharedModule } from '@mobile/components/shared-module';
import { NetworkService } from '@mobile/site-services/network-service';
import { WiredNetworkService } from '@mobile/site-services/wired-network-service';
import { NetworkOverviewBase } from '../network-overview/network-overview-base';
import { NetworkTypeComponent } from '../network-overview/network-type-component';

/** Creates or changes a wired network: its name and VLAN, with links to all other settings. */
@Component({
  selector: 'app-network-wired-overview',
  imports: [NetworkTypeComponent, SharedModule],
  templateUrl: './network-wired-overview-page.html',
})
export class NetworkWiredOverviewPage extends NetworkOverviewBase<WiredNetwork> {
  protected readonly networkBaseService = inject(WiredNetworkService);
  private readonly networkService = inject(NetworkService);
  private readonly popupService = inject(PopupService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly translateService = inject(TranslateService);

  protected readonly reservedVlanRange = {
    reservedVlanRangeMin: NetworkValidators.NETWORK_VLAN_ID_RESERVED_RANGE_MIN_VALUE,
    reservedVlanRangeMax: NetworkValidators.NETWORK_VLAN_ID_RESERVED_RANGE_MAX_VALUE,
  };

  /**
   * These are starting values until the form is filled from the network. The VLAN can also be text
   * or null, because its field may be empty, and updateOnFormChanged deals with that.
   */
  private readonly controls = {
    active: new FormControl(false, { nonNullable: true }),
    name: new FormControl('', { nonNullable: true }),
    vlanId: new FormControl<number | string | null>(null),
    isVoiceNetwork: new FormControl(false, { nonNullable: true }),
  };

  protected readonly isManagement = this.networkBaseService.originalNetwork.isManagement;
  protected readonly isMoreOptionsExpanded = signal(false);
  /**
   * Read once, when the page is made. Switching the network on in the form therefore doesn't bring
   * up the other settings.
   */
  private readonly wasActive = this.networkBaseService.network.active;

  protected readonly canHaveWiredIpAssignment = this.capabilities.isGatewayConfigurationSupported;
  protected readonly canHaveNetworkSecurity = this.capabilities.isNetworkSecurityProtectionsSupported;
  protected readonly canHaveAccessControl = this.capabilities.isWiredNetworkAclSupported;
  protected readonly canHaveNetworkAssignment = this.capabilities.isSwitchingCapabilitySupported;
  protected readonly canHaveWiredOptions = this.capabilities.isMulticastOptimizationSupported;
  /**
   * Needs an id, because the route of that page exists for existing networks but not for new ones.
   */
  protected readonly canHaveSharedServices =
    !!this.networkId &&
    this.capabilities.isSharedServicesSupported &&
    !!this.networkBaseService.network.isSharedServicesEnabled;
  /** A network that was switched off must be switched on and saved before the other settings show. */
  protected readonly isMoreOptionsAvailable =
    this.wasActive &&
    (this.canHaveWiredIpAssignment ||
      this.canHaveNetworkSecurity ||
      this.canHaveAccessControl ||
      this.canHaveNetworkAssignment ||
      this.canHaveWiredOptions ||
      this.canHaveSharedServices);

  /**
   * Administrators see the setting wherever it is supported, so they can switch it on. Operators
   * can't change it, so they see it just for a network that is a voice network. The management
   * network doesn't offer it.
   */
  protected readonly isVoiceNetworkShown = computed(
    () =>
      !this.isManagement &&
      this.capabilities.isVoiceNetworkSupported &&
      (this.isAdministrator || this.network.isVoiceNetwork),
  );
  /** The other voice network of the site. There can be only one. */
  private readonly otherVoiceNetwork = computed(() =>
    this.networkBaseService.originalNetwork.isVoiceNetwork
      ? undefined
      : this.networkService.getWiredNetworkList().find(({ isVoiceNetwork }) => isVoiceNetwork),
  );
  /**
   * An empty text means that no other voice network stands in the way. That is also so if this
   * network was the voice network when it was opened, so the user can switch the setting off and
   * on again before saving. The name is escaped, so that characters such as "<" in it stay plain
   * text if the message is rendered as HTML.
   */
  protected readonly whyNoVoiceNetwork = computed(() => {
    const other = this.otherVoiceNetwork();
    const text = this.translateService.instant('network-overview.voice-network.already-exists-message') as string;
    return other ? this.replacePipe.transform(text, { networkName: escapeHtml(other.wiredNetworkName) }) : '';
  });
  protected readonly voiceFeaturePartiallySupportedText = this.capabilities.hasPartialDeviceSupport(
    Capability.VOICE_NETWORK,
  )
    ? 'wired-network-common.feature-not-applicable-to'
    : '';

  /**
   * The validators are set before initForm receives the controls, so the form has them from the
   * start.
   */
  constructor() {
    super();
    if (this.networkId) {
      this.headerLongTitle = this.headerShortTitle = 'network-overview.title-wired';
    }
    // The network's own entry is in the list too. It is recognized by the name it had when it was
    // opened and not by the name being typed, so a network called "Office" can keep that name.
    const nameBefore = this.networkBaseService.originalNetwork.wiredNetworkName;
    NetworkValidators.setNetworkNameValidation(
      this.controls.name,
      CustomValidators.getCheckForDuplicateValueValidator(
        () => this.networkService.getWiredNetworkList(),
        ({ wiredNetworkName }) => wiredNetworkName === nameBefore,
        ({ wiredNetworkName }) => wiredNetworkName,
      ),
    );
    // The VLAN of the management network gets no validators here. For other networks, the id is
    // passed along so that a network's own VLAN can be told apart from a duplicate.
    if (!this.isManagement) {
      this.controls.vlanId.setValidators([
        ...NetworkValidators.getVlanIdValidation(),
        ({ value }) =>
          CustomValidators.checkForDuplicate(
            this.networkService.getWiredNetworkList(),
            this.networkId,
            'vlanId',
            value,
          ),
      ]);
    }
    this.initForm(this.controls);
  }

  /**
   * The counterpart of updateOnFormChanged. A field added to one must be added to the other, or it
   * is either not shown or not kept. The control "name" stands for wiredNetworkName.
   */
  protected setFormDefaultValues(): void {
    const { active, isVoiceNetwork, vlanId, wiredNetworkName } = this.network;
    this.networkForm.patchValue({ active, name: wiredNetworkName, vlanId, isVoiceNetwork });
  }

  protected updateOnFormChanged(): void {
    const { controls, network } = this;
    network.active = controls.active.value;
    network.wiredNetworkName = controls.name.value;
    // An empty field becomes null, and so does 0. The cast only satisfies the type and converts
    // nothing, so a text such as "20" would stay a text.
    network.vlanId = (controls.vlanId.value || null) as number;
    network.isVoiceNetwork = controls.isVoiceNetwork.value;
    this.networkBaseService.network = network;
  }

  /** Asks the user first if wireless networks will be switched on or off together with this network. */
  protected async updateNetwork(): Promise<void> {
    // The comparison uses the original, because the edited network already has the new state. If
    // the network was on and is now off, with three wireless networks of which two are on, those
    // two are in the changing list.
    const { active: wasActive, wirelessNetworks } = this.networkBaseService.originalNetwork;
    const { active } = this.network;
    const changing = wirelessNetworks.filter((network) => network.active !== active);
    // Saves without asking if the state is as before, or if each wireless network already has the
    // new state.
    if (active === wasActive || !changing.length) {
      return this.performNetworkConfiguration();
    }
    // The last part of the key selects singular or plural: one network gives "=1", three give
    // "other". The message for switching off has a single form.
    const activation = `network-overview.text-activate-wired-warning.${changing.length === 1 ? '=1' : 'other'}`;
    await this.popupService.ask({
      message: active ? activation : 'network-overview.text-deactivate-wired-warning',
      buttonItems: [
        { text: 'popup-confirm.button-cancel' },
        {
          text: active ? 'network-overview.button-activate' : 'network-overview.button-deactivate',
          // Cancel has no handler, so choosing it saves nothing and the edited network stays as it
          // is. The save starts from this button and isn't awaited by updateNetwork.
          handler: () => void this.performNetworkConfiguration(),
        },
      ],
    });
  }
}

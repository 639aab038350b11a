import { computed, DestroyRef, Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { type FormControl, FormRecord } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { type ViewWillEnter } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { tap } from 'rxjs';
import { RadiusServer } from '@common/networks/radius-server';
import { type WiredNetwork } from '@common/networks/wired-network';
import { WirelessNetwork } from '@common/networks/wireless-network';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { NetworkTopology } from '@common/sites/network-topology';
import { NetworkValidators } from '@common/validation/network-validators';
import { goingBack } from '@mobile/components/going-back';
import { isPageShown } from '@mobile/components/while-shown';
import { coveredWrite } from '@mobile/site-services/covered-write';
import { type NetworkBaseService } from '@mobile/site-services/network-base-service';
import { SITE_ID } from '@mobile/site-services/site-id';

/**
 * Base of the pages that create or change a network. The form and the network in the editor are kept the same.
 * Sub-pages (`NetworkSubPageBase`) change that network, too. "Done" writes it; going back discards all changes.
 */
@Directive()
export abstract class NetworkOverviewBase<Network extends WiredNetwork | WirelessNetwork> implements ViewWillEnter {
  protected readonly capabilities = inject(CapabilitiesService);
  protected readonly navController = inject(NavController);
  private readonly destroyRef = inject(DestroyRef);
  private readonly write = coveredWrite();
  private readonly goBack = goingBack();
  private readonly isShown = isPageShown();

  /** Undefined for a new network. */
  protected readonly networkId?: string = inject(ActivatedRoute).snapshot.params.networkId;
  protected readonly networkTopology = this.capabilities.networkTopology;
  protected readonly networkTopologyEnum = NetworkTopology;
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();
  protected readonly networkListPath = `${sitePath(inject(SITE_ID))}/network/network-list`;

  protected abstract readonly networkBaseService: NetworkBaseService<Network>;

  protected headerLongTitle = 'network-overview.title-create-network';
  /** Shown instead of `headerLongTitle` on narrow phones. */
  protected headerShortTitle = this.headerLongTitle;

  protected readonly networkMaxLength = WirelessNetwork.NETWORK_NAME_MAX_LENGTH;
  protected readonly networkPskMaxLength = WirelessNetwork.NETWORK_PSK_MAX_LENGTH;
  protected readonly networkPskMinLength = `${WirelessNetwork.NETWORK_PSK_MIN_LENGTH}`;
  protected readonly networkRadiusServerHostMaxLength = RadiusServer.RADIUS_SERVER_HOST_MAX_LENGTH;
  protected readonly networkRadiusSharedSecretMaxLength = RadiusServer.RADIUS_SHARED_SECRET_MAX_LENGTH;

  protected readonly networkForm = new FormRecord<FormControl>({});
  private readonly formEvents = toSignal(this.networkForm.events);

  private isFollowing = false;
  private isCreating = false;

  private readonly isGivenUp = signal(false);
  protected readonly changeDetected = computed(() => !this.isGivenUp() && this.networkBaseService.hasChanges());
  protected readonly showSaveButton = computed(() => {
    this.formEvents();
    return this.isAdministrator && this.changeDetected() && this.networkForm.valid;
  });

  protected get network(): Network {
    return this.networkBaseService.network;
  }

  /** Updates the form, since a sub-page may have changed the network. */
  ionViewWillEnter(): void {
    this.follow(() => this.setFormDefaultValues());
  }

  /** Copies the values of the network to the form. */
  protected abstract setFormDefaultValues(): void;

  /** Copies the values of the form to the network. */
  protected abstract updateOnFormChanged(): void;

  /** Saves an existing network. May ask the user first. */
  protected abstract updateNetwork(): Promise<void>;

  /** Must be called once by each page. */
  protected initForm(controls: Record<string, FormControl>): void {
    this.networkBaseService.keepNetworkFor(this.destroyRef);
    for (const [name, control] of Object.entries(controls)) {
      this.networkForm.addControl(name, control, { emitEvent: false });
    }
    this.setFormDefaultValues();
    this.networkForm.valueChanges
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.follow(() => this.updateOnFormChanged()));
  }

  /** Changes the form without calling the handler for changes by the user. */
  private follow(act: () => void): void {
    if (!this.isFollowing) {
      this.isFollowing = true;
      act();
      this.isFollowing = false;
    }
  }

  protected async applyChanges(): Promise<void> {
    await (this.networkId ? this.updateNetwork() : this.performNetworkConfiguration());
  }

  /**
   * Saves the network and closes the page. After a failure, the page closes when the user has had time to read the
   * message.
   */
  protected async performNetworkConfiguration(): Promise<void> {
    // The page still gets taps while it closes. They would create a new network again.
    if (this.isCreating) {
      return;
    }
    this.isCreating = !this.networkId;
    const save = this.networkBaseService.saveNetwork().pipe(tap({ error: () => this.isGivenUp.set(true) }));
    const hasSucceeded = await this.write(save, 'network-overview.text-configuring', 0);
    if (hasSucceeded !== undefined && this.isShown()) {
      await this.goBack(this.networkListPath);
    } else {
      this.isCreating = false;
    }
  }

  protected openSubPage(page: string, state?: Record<string, unknown>): void {
    void this.navController.navigateForward(`${this.networkBaseService.overviewPath}/${page}`, { state });
  }

  /** The key of the error message for a control of the form. */
  protected getErrorStr(name: string): string {
    this.formEvents();
    const control = this.networkForm.get(name);
    switch (control && name) {
      case 'preSharedKey':
        return NetworkValidators.getPreSharedKeyErrorStr(control!.errors);
      case 'name':
        return NetworkValidators.getNetworkNameErrorStr(control!.errors);
      case 'primaryRadiusServerHost':
        return NetworkValidators.getRadiusHostErrorStr(control!, this.capabilities.isRadiusServerByHostnameSupported);
      case 'primaryRadiusSharedSecret':
        return NetworkValidators.getRadiusSharedSecretErrorStr(control!.errors);
      case 'vlanId':
        return NetworkValidators.getVlanIdErrorStr(control!.errors);
      default:
        return '';
    }
  }
}

/*
 * Edits the routing of one network and writes it when the user applies the changes. The network
 * comes from the list in NetworkService, fills the form, and is rebuilt from the form after each
 * form event. The rebuilt network is compared with the initial one to decide whether there is
 * anything to save. A write updates the list in NetworkService, waits for the router to settle and
 * then leads back to the page of the router. The field initializers depend on each other, so their
 * order matters: services, network, form, then the original body.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { delay, tap } from 'rxjs';
import { RoutingMode } from '@common/networks/routing-mode';
import { type WiredNetwork } from '@common/networks/wired-network';
import { WiredNetworkDataSource } from '@common/networks/wired-network-data-source';
import { CustomValidators } from '@common/validation/custom-validators';
import { NetworkValidators } from '@common/validation/network-validators';
import { Netmask } from '@common/vocabulary/netmask';
import { radioItemsOf } from '@mobile/components/forms/radio-group-block-component';
import { type SelectItem } from '@mobile/components/forms/select-block-component';
import { goingBack } from '@mobile/components/going-back';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown } from '@mobile/components/while-shown';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { coveredWrite } from '@mobile/site-services/covered-write';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { NetworkService } from '@mobile/site-services/network-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { createRoutingForm, withRouting } from './routing-form';

/**
 * Passed along with a write that already contains the settling time, so it has to be well above
 * SETTLING_MS to leave room for the request.
 */
const OVERLAY_LIMIT_MS = 15_000;
/** How long the router takes to apply the routing of a network. */
const SETTLING_MS = 2000;

/** Chooses whether the site's router is connected to a wired network, and with which address. */
@Component({
  selector: 'app-switch-routing-network',
  imports: [SharedModule],
  templateUrl: './switch-routing-network-page.html',
})
export class SwitchRoutingNetworkPage {
  private readonly goBack = goingBack();
  private readonly isShown = isPageShown();
  private readonly networkService = inject(NetworkService);
  private readonly siteId = inject(SITE_ID);
  private readonly translateService = inject(TranslateService);
  private readonly wiredNetworkDataSource = inject(WiredNetworkDataSource);
  private readonly write = coveredWrite();

  /** The network that the guard has just read. */
  protected readonly wiredNetwork = this.findNetwork(inject(ActivatedRoute).snapshot.paramMap.get('wiredNetworkId'))!;
  protected readonly routerPath = `${inject(InventoryNavigationService).getDeviceEntityDetailsPathFromDeviceEntity(
    inject(InventoryService).getCurrentDeviceEntitySummary()!,
  )}/switch-routing`;

  protected readonly routingForm = createRoutingForm(this.wiredNetwork, this.networkService.getWiredNetworkList());
  /**
   * Form controls are not signals. Reading this signal is what makes the computed values and the
   * template follow the form.
   */
  private readonly formEvents = toSignal(this.routingForm.events);
  protected readonly RoutingMode = RoutingMode;
  protected readonly ipMaxLength = CustomValidators.IPV4_MAX_LENGTH;
  protected readonly routingModeOptions = radioItemsOf(RoutingMode.members);
  protected readonly subnetMaskListSelectionOptions: SelectItem[] = Netmask.getManagementScopeList().map((mask) => ({
    id: mask.getId(),
    value: this.translateService.instant(mask.getStr()) as string,
  }));

  /** The form may adjust some values by itself. They don't count as changes. */
  private readonly originalBody = bodyOf(withRouting(this.wiredNetwork, this.routingForm));
  /**
   * Without the read of formEvents, the first result would be cached and later input ignored.
   */
  private readonly editedNetwork = computed(() => {
    this.formEvents();
    return withRouting(this.wiredNetwork, this.routingForm);
  });
  /**
   * Compares the data and not the steps: switching routing on and off again gives the same string,
   * so the save button disappears.
   */
  protected readonly wiredNetworkChanged = computed(() => bodyOf(this.editedNetwork()) !== this.originalBody);

  protected showSaveButton(): boolean {
    this.formEvents();
    return this.wiredNetworkChanged() && this.routingForm.valid;
  }

  protected isRoutingEnabled(): boolean {
    this.formEvents();
    return this.routingForm.controls.isRoutingEnabled.value;
  }

  /**
   * A disabled address has no errors, so no message is left over after leaving the static mode.
   * The subnet message takes precedence over the general one.
   */
  protected getStaticRoutingIpErrorStr(): string {
    this.formEvents();
    const { errors } = this.routingForm.controls.staticIpAddress;
    return NetworkValidators.getIpSubnetForSwitchRoutingErrorStr(errors) || CustomValidators.getErrorStr(errors);
  }

  protected async applyChanges(): Promise<void> {
    if (!this.showSaveButton()) {
      return;
    }
    // The list is updated as soon as the answer arrives, and only then does the delay start. An
    // error is not delayed.
    const write = this.wiredNetworkDataSource.update(this.editedNetwork(), { siteId: this.siteId }).pipe(
      tap((network) => this.networkService.updateWiredNetwork(network)),
      delay(SETTLING_MS),
    );
    const hasSucceeded = await this.write(write, 'network-overview.text-configuring', OVERLAY_LIMIT_MS);
    // False leads back as well; only undefined keeps the page open. If the user has moved to
    // another page in the meantime, going back would pull them away from it.
    if (hasSucceeded !== undefined && this.isShown()) {
      await this.goBack(this.routerPath);
    }
  }

  /**
   * Undefined for a missing or unknown id. The non-null assertion on wiredNetwork relies on the
   * guard having admitted only an id that exists.
   */
  private findNetwork(wiredNetworkId: string | null): WiredNetwork | undefined {
    return this.networkService.getWiredNetworkList().find(({ id }) => id === wiredNetworkId);
  }
}

/**
 * Declared after the class, which works because it is called only when a page is created, after
 * the module has been evaluated.
 */
const bodyOf = (network: WiredNetwork): string => JSON.stringify(network.prepareData());

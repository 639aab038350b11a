/*
 * Decides which buttons the popup of a node offers and where they lead. A device or stack is first
 * reduced to three things: how to open its details, which id to test and which path to locate. One
 * shared method then turns these into buttons, leaving out those that the state of the node or the
 * capabilities of the site rule out.
 */
import { inject, Injectable } from '@angular/core';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { type SiteGraphTopologyNode } from '@common/monitoring/site-graph-topology';
import { sitePath } from '@common/session/site-path';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { NavController } from '@ionic/angular/nav-controller';
import { type PopupButtonItem } from '@mobile/components/popups/popup-content';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { SITE_ID } from '@mobile/site-services/site-id';
import { TopologyNodeDetailComponent } from './topology-node-detail-component';

/** The buttons for what can be done with a node of the topology now. */
@Injectable()
export class TopologyNodeOptions {
  private readonly capabilities = inject(CapabilitiesService);
  private readonly inventoryNavigationService = inject(InventoryNavigationService);
  private readonly navController = inject(NavController);
  private readonly connectivityTestPath = `${sitePath(inject(SITE_ID))}/connectivity-test`;

  getButtonItems({ device, deviceStack, wiredClient }: SiteGraphTopologyNode): PopupButtonItem[] {
    if (device) {
      return this.getDeviceButtons(device);
    }
    if (deviceStack) {
      return this.getStackButtons(deviceStack);
    }
    // A client gets a single button without a handler. A node with none of the three, such as a
    // plain root, gets no buttons.
    return wiredClient ? [{ id: 'global-common.ok', text: 'global-common.ok' }] : [];
  }

  /** For a member of a stack, the page of the stack opens. */
  private getDeviceButtons(device: Device): PopupButtonItem[] {
    const path = this.inventoryNavigationService.getDeviceEntityDetailsPathFromDevice(device);
    // Unlike the path above, this one is built from the id of the device itself, so that locating
    // concerns this one switch even within a stack.
    const ownPath = this.inventoryNavigationService.getDeviceDetailsPath(device.id);
    // A member of a stack is tested under the id of its stack. Details can be opened in any state,
    // but testing needs an active device and locating one that is up, and both need it to be
    // known.
    return this.toButtons({
      openDetails: () => this.navController.navigateForward(path, { state: { showPortsForDeviceId: device.id } }),
      testedEntityId: device.isActive() && device.isKnown() ? (device.deviceStackId ?? device.id) : undefined,
      locatedPath: device.isUp() && device.isKnown() ? ownPath : undefined,
    });
  }

  private getStackButtons(stack: DeviceStack): PopupButtonItem[] {
    const path = this.inventoryNavigationService.getDeviceStackDetailsPath(stack.id);
    return this.toButtons({
      openDetails: () => this.navController.navigateForward(path),
      testedEntityId: stack.hasActiveMember() ? stack.id : undefined,
      locatedPath: stack.isUp() && stack.isKnown() ? path : undefined,
    });
  }

  /**
   * An id or path left undefined means that the action is not possible now, and its button is left
   * out.
   */
  private toButtons(node: {
    openDetails: () => Promise<unknown>;
    testedEntityId?: string;
    locatedPath?: string;
  }): PopupButtonItem[] {
    const { DETAILS_OPTION, CONNECTIVITY_OPTION, LOCATE_OPTION } = TopologyNodeDetailComponent;
    const canTest = !!node.testedEntityId && this.capabilities.isNetworkDiagnosticsSupported;
    const canLocate = !!node.locatedPath && this.capabilities.isLocatorLedSupported;
    // Runs only from a button that exists only if canTest holds, so the id is set by then. The
    // same goes for locate and its path.
    const test = () =>
      this.navController.navigateForward(this.connectivityTestPath, {
        queryParams: { deviceEntityId: node.testedEntityId },
      });
    const locate = () => this.navController.navigateForward(`${node.locatedPath}/device-action/locate`);
    // Details come first, which makes them the main button of the popup.
    return [
      toButton(DETAILS_OPTION, node.openDetails),
      ...(canTest ? [toButton(CONNECTIVITY_OPTION, test)] : []),
      ...(canLocate ? [toButton(LOCATE_OPTION, locate)] : []),
    ];
  }
}

const toButton = (id: string, open: () => Promise<unknown>): PopupButtonItem => ({
  id,
  text: id,
  // Drops the promise, so the handler returns nothing and the popup does not wait for the
  // navigation.
  handler: () => void open(),
});

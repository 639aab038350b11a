/*
 * Builds the paths of the inventory pages and leaves the navigation to the caller. The methods
 * that take a device, an entity or a port first decide between the page of a device and that of a
 * stack. All paths are put together in one private method, which adds the selected site.
 */
import { inject, Injectable } from '@angular/core';
import { type Device } from '@common/devices/device';
import { type DeviceEntity } from '@common/devices/device-entity';
import { DeviceStack } from '@common/devices/device-stack';
import { EthernetPort } from '@common/ports/ethernet-port';
import { type Port } from '@common/ports/port';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { sitePath } from '@common/session/site-path';

/** The addresses of the pages about a device, stack or port of the open site. */
@Injectable({ providedIn: 'root' })
export class InventoryNavigationService {
  private readonly selectedSiteService = inject(SelectedSiteService);

  getDeviceDetailsPath(deviceId: string): string {
    return this.inInventory('device-details', deviceId);
  }

  getDeviceStackDetailsPath(stackId: string): string {
    return this.inInventory('device-stack-details', stackId);
  }

  /**
   * Extends the path of the device, for example to `.../device-details/d1/ethernet-port/3` for
   * device 'd1' and port 3.
   */
  getDevicePortDetailsPath(deviceId: string, portNumber: number): string {
    return `${this.getDeviceDetailsPath(deviceId)}/ethernet-port/${portNumber}`;
  }

  getDeviceTrunkPortDetailsPath(deviceId: string, trunkNumber: number): string {
    return `${this.getDeviceDetailsPath(deviceId)}/trunk-port/${trunkNumber}`;
  }

  /** For a member of a stack, returns the page of the stack. */
  getDeviceEntityDetailsPath(deviceId: string, stackId?: string | null): string {
    // An empty `stackId` counts as none, just like null.
    return stackId ? this.getDeviceStackDetailsPath(stackId) : this.getDeviceDetailsPath(deviceId);
  }

  getDeviceEntityDetailsPathFromDevice({ id, deviceStackId }: Device): string {
    return this.getDeviceEntityDetailsPath(id, deviceStackId);
  }

  /**
   * A stack has an id of its own here, so the class decides which page it belongs to.
   */
  getDeviceEntityDetailsPathFromDeviceEntity(entity: DeviceEntity): string {
    return entity instanceof DeviceStack
      ? this.getDeviceStackDetailsPath(entity.id)
      : this.getDeviceDetailsPath(entity.id);
  }

  /** The page of the device that is connected to a port. */
  getDeviceEntityDetailsPathFromPort(port: Port): string {
    // Only Ethernet ports are asked for a connected stack; for other ports, the page of the device
    // is returned.
    const stackId = port instanceof EthernetPort ? port.directlyConnectedStackId : undefined;
    // The `!` checks nothing at run time. Without a stack id, the caller must pass a port that has
    // a connected device, since the id goes into the path as it is.
    return this.getDeviceEntityDetailsPath(port.directlyConnectedDeviceId!, stackId);
  }

  private inInventory(page: string, id: string): string {
    // Read at each call, so a path belongs to the site that is selected at that moment.
    const siteId = this.selectedSiteService.getSelectedId() ?? '';
    // Encoding keeps an id in one segment of the path: 'a/b' becomes 'a%2Fb'.
    return `${sitePath(siteId)}/inventory/${page}/${encodeURIComponent(id)}`;
  }
}

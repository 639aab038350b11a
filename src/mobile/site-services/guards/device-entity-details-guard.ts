import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate, Router } from '@angular/router';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { type DeviceStack } from '@common/devices/device-stack';
import { DeviceStackRole } from '@common/devices/device-stack-role';
import { defaultIfEmpty, map, type Observable, of, switchMap } from 'rxjs';
import { InventoryService } from '../inventory-service';
import { RunningNavigation } from '../running-navigation';
import { SiteInjectorHolder } from '../site-injector-holder';

/** Selects the device or stack whose page opens. */
@Injectable({ providedIn: 'root' })
export class DeviceEntityDetailsGuard implements CanActivate {
  private readonly inventoryDataSource = inject(InventoryDataSource);
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);
  private readonly navigation = inject(RunningNavigation);
  private readonly router = inject(Router);

  canActivate(route: ActivatedRouteSnapshot): Observable<boolean> {
    const id = route.paramMap.get('id') ?? '';
    const inventoryService = this.siteInjectorHolder.get(InventoryService);
    const deviceBefore = inventoryService.getCurrentDevice();
    this.navigation.whenOver((hasTakenPlace) => hasTakenPlace || inventoryService.setSelectedDevice(deviceBefore));
    return inventoryService.initialize().pipe(
      switchMap(() => {
        const stack = inventoryService.getDeviceStackContainer().findStack(id);
        return stack ? of(this.selectMember(inventoryService, stack)) : this.selectDevice(inventoryService, id);
      }),
    );
  }

  /** The stack's page shows the ports of the member that the user came for, or else of the one that was selected last. */
  private selectMember(inventoryService: InventoryService, stack: DeviceStack): boolean {
    const candidates = [
      this.router.currentNavigation()?.extras.state?.showPortsForDeviceId,
      inventoryService.getCurrentDevice()?.id,
      stack.getMemberByRole(DeviceStackRole.CONDUCTOR)?.deviceId,
    ];
    inventoryService.selectDeviceById(candidates.find((id) => stack.findMember(id)) ?? stack.activeConductor.id);
    inventoryService.selectDeviceByStackId(stack.id);
    return true;
  }

  private selectDevice(inventoryService: InventoryService, id: string): Observable<boolean> {
    inventoryService.selectDeviceById(id);
    if (inventoryService.getCurrentDevice()?.id === id) {
      return of(true);
    }
    return this.inventoryDataSource.getOnceByDeviceId(id).pipe(
      map((device) => {
        if (device) {
          inventoryService.setSelectedDevice(device);
        }
        return !!device;
      }),
      defaultIfEmpty(false),
    );
  }
}

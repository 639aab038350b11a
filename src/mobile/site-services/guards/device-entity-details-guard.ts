import { inject, Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate, Router } from '@angular/router';
import { type DeviceStack } from '@common/devices/device-stack';
import { DeviceStackRole } from '@common/devices/device-stack-role';
import { catchError, defaultIfEmpty, map, type Observable, of, switchMap, tap } from 'rxjs';
import { InventoryService } from '../inventory-service';
import { RunningNavigation } from '../running-navigation';
import { SiteInjectorHolder } from '../site-injector-holder';

/** Selects the device or stack whose page opens. If it doesn't exist any more, the user is told so instead. */
@Injectable({ providedIn: 'root' })
export class DeviceEntityDetailsGuard implements CanActivate {
  private readonly siteInjectorHolder = inject(SiteInjectorHolder);
  private readonly navigation = inject(RunningNavigation);
  private readonly router = inject(Router);

  canActivate(route: ActivatedRouteSnapshot): Observable<boolean> {
    const id = route.paramMap.get('id') ?? '';
    const inventoryService = this.siteInjectorHolder.get(InventoryService);
    const deviceBefore = inventoryService.getCurrentDevice();
    this.navigation.whenOver((hasTakenPlace) => hasTakenPlace || inventoryService.setSelectedDevice(deviceBefore));
    return inventoryService.initialize().pipe(
      map(() => this.select(inventoryService, id)),
      // The device may be newer than the last read, so the guard reads again.
      switchMap((isThere) => (isThere ? of(true) : this.readAndSelect(inventoryService, route, id))),
    );
  }

  private readAndSelect(
    inventoryService: InventoryService,
    { routeConfig }: ActivatedRouteSnapshot,
    id: string,
  ): Observable<boolean> {
    const isOfStack = routeConfig?.path === 'device-stack-details/:id';
    return inventoryService.readOnce().pipe(
      map(() => this.select(inventoryService, id)),
      tap((isThere) => isThere || inventoryService.tellGone(isOfStack ? 'gone.stack' : 'gone.device')),
      // The failure has been shown already.
      catchError(() => of(false)),
      defaultIfEmpty(false),
    );
  }

  private select(inventoryService: InventoryService, id: string): boolean {
    const stack = inventoryService.getDeviceStackContainer().findStack(id);
    if (stack) {
      this.selectMember(inventoryService, stack);
    } else {
      inventoryService.selectDeviceById(id);
    }
    return !!(stack ?? inventoryService.findDeviceById(id));
  }

  /**
   * The page of a stack shows the ports of one member: the one that the user has chosen, else the one that was selected
   * before, else the conductor.
   */
  private selectMember(inventoryService: InventoryService, stack: DeviceStack): void {
    const candidates = [
      this.router.currentNavigation()?.extras.state?.showPortsForDeviceId,
      inventoryService.getCurrentDevice()?.id,
      stack.getMemberByRole(DeviceStackRole.CONDUCTOR)?.deviceId,
    ];
    inventoryService.selectDeviceById(candidates.find((id) => stack.findMember(id)) ?? stack.activeConductor.id);
    inventoryService.selectDeviceByStackId(stack.id);
  }
}

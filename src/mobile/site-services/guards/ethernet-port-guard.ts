/*
 * Looks up an Ethernet port on the selected device. Without a selected device the lookup gives
 * `undefined`, and the page is refused like for a missing port.
 */
import { Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate } from '@angular/router';
import { type Observable } from 'rxjs';
import { admitToPort } from './admit-to-port';

@Injectable({ providedIn: 'root' })
export class EthernetPortGuard implements CanActivate {
  canActivate({ params }: ActivatedRouteSnapshot): Observable<boolean> {
    return admitToPort(
      (inventoryService) => inventoryService.getCurrentDevice()?.findEthernetPort(Number(params['id'])),
      'gone.port',
    );
  }
}

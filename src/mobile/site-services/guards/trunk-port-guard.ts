import { Injectable } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivate } from '@angular/router';
import { type Observable } from 'rxjs';
import { admitToPort } from './admit-to-port';

/** Opens the pages of a link aggregation, which may belong to a stack. */
@Injectable({ providedIn: 'root' })
export class TrunkPortGuard implements CanActivate {
  canActivate({ params }: ActivatedRouteSnapshot): Observable<boolean> {
    return admitToPort(
      (inventoryService) => inventoryService.getCurrentDeviceEntitySummary()?.findTrunkPort(Number(params['id'])),
      'gone.link-aggregation',
    );
  }
}

/*
 * Lets the page for the first wireless network open after two checks: the flow's cached devices,
 * then a single read of the site's networks.
 */
import { inject, Injectable } from '@angular/core';
import { type CanActivate } from '@angular/router';
import { NetworkDataSource } from '@common/networks/network-data-source';
import { catchError, defaultIfEmpty, map, type Observable, of } from 'rxjs';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

/** Skips the page unless the site has a new access point but no wireless network yet. */
@Injectable()
export class ExtendNetworkWirelessGuard implements CanActivate {
  private readonly networkDataSource = inject(NetworkDataSource);
  private readonly stepBaseService = inject(ExtendNetworkStepService);

  canActivate(): boolean | Observable<boolean> {
    // Without wireless devices, && stops at false and no networks are read. Otherwise an empty
    // list gives true, and a list of one or more gives false. A read that fails or completes
    // without a value gives false too.
    return (
      this.stepBaseService.cacheData.hasWirelessDevices() &&
      this.networkDataSource.getOnce().pipe(
        map((networks) => !networks.getNetworkList().length),
        catchError(() => of(false)),
        defaultIfEmpty(false),
      )
    );
  }
}

import { Injectable } from '@angular/core';
import { type GuardResult, type MaybeAsync } from '@angular/router';
import { firstValueFrom, from } from 'rxjs';
import { NetworkService } from '../network-service';
import { admitWith } from './admit-with';
import { PollingGuard } from './polling-guard';

/** Opens its pages only when the networks have been read. */
@Injectable({ providedIn: 'root' })
export class NetworkPollingGuard extends PollingGuard {
  protected readonly serviceClass = NetworkService;

  override canActivate(): MaybeAsync<GuardResult> {
    const networkService = this.siteInjectorHolder.get(NetworkService);
    const isKnown = networkService.getWiredNetworkList().length > 0;
    // Subscribes before the base class starts the polling, which may answer at once.
    const answer = firstValueFrom(networkService.getWiredNetworkContainerPeriodically());
    return super.canActivate() && (isKnown || admitWith(from(answer)));
  }
}

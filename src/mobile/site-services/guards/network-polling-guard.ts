import { Injectable } from '@angular/core';
import { type GuardResult, type MaybeAsync } from '@angular/router';
import { firstValueFrom, from } from 'rxjs';
import { NetworkService } from '../network-service';
import { admitWith } from './admit-with';
import { PollingGuard } from './polling-guard';

/** Its pages find the networks there. */
@Injectable({ providedIn: 'root' })
export class NetworkPollingGuard extends PollingGuard {
  protected readonly serviceClass = NetworkService;

  override canActivate(): MaybeAsync<GuardResult> {
    const networkService = this.siteInjectorHolder.get(NetworkService);
    const isKnown = networkService.getWiredNetworkList().length > 0;
    // Listening comes first: the polling may answer at once.
    const answer = firstValueFrom(networkService.getWiredNetworkContainerPeriodically());
    return super.canActivate() && (isKnown || admitWith(from(answer)));
  }
}

/*
 * Reads the provider's request before the route opens and puts it in the shared service, from
 * which the texts of the pages take the provider's names. A read that fails, or that ends without
 * a value, keeps the route closed.
 */
import { inject, Injectable } from '@angular/core';
import { type CanActivate } from '@angular/router';
import { catchError, defaultIfEmpty, map, type Observable, of, tap } from 'rxjs';
import { MspTakeoverDataSource } from '@common/account/msp-takeover-data-source';
import { MspTakeoverService } from './msp-takeover-service';

/** Reads the request of a provider. Opens the page only if there is one. */
@Injectable({ providedIn: 'root' })
export class SiteTakeoverGuard implements CanActivate {
  private readonly mspTakeoverDataSource = inject(MspTakeoverDataSource);
  private readonly mspTakeoverService = inject(MspTakeoverService);

  canActivate(): Observable<boolean> {
    // The request is stored before true is emitted, so the service is filled by the time the
    // router goes on.
    return this.mspTakeoverDataSource.getOnce().pipe(
      tap((request) => this.mspTakeoverService.mspTakeover.set(request)),
      map(() => true),
      catchError(() => of(false)),
      defaultIfEmpty(false),
      tap((isActivated) => console.debug(`[SiteTakeoverGuard:canActivate] Route activated: ${isActivated}`)),
    );
  }
}

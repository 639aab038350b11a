/*
 * Reads the leases of one wired network, either once or again and again, as a container of
 * `IpReservation` models. Both methods put the encoded network id into the sub path, so a
 * network's leases are requested separately from those of others.
 */
import { Injectable } from '@angular/core';
import { type Observable } from 'rxjs';
import { IpReservation, type IpReservationData } from './ip-reservation';
import { type ListReply, modelsOf } from '@common/vocabulary/list-reply';
import { RestDataSource } from '@common/session/rest-data-source';

export class DhcpLeasesContainer {
  readonly dhcpLeases: IpReservation[];

  constructor(reply: ListReply<IpReservationData>) {
    // Leases use the same model as reservations, so code that handles one can take the other.
    this.dhcpLeases = modelsOf(reply, (lease) => new IpReservation(lease));
  }
}

/** The addresses that the clients and devices of a wired network use now. */
@Injectable({ providedIn: 'root' })
export class DhcpLeasesDataSource extends RestDataSource<DhcpLeasesContainer> {
  protected readonly resourcePath = 'dhcpLeases';
  protected readonly objectType = DhcpLeasesContainer;

  getOnceByWiredNetworkId(wiredNetworkId: string): Observable<DhcpLeasesContainer> {
    return this.getOnceWithSubPath(encodeURIComponent(wiredNetworkId));
  }

  /**
   * For views that must follow changes; `getOnceByWiredNetworkId` serves a single look.
   */
  getPeriodicallyByWiredNetworkId(wiredNetworkId: string): Observable<DhcpLeasesContainer> {
    return this.getPeriodicallyNonNull({ subPath: encodeURIComponent(wiredNetworkId) });
  }
}

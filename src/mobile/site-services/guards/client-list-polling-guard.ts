/*
 * Ties the start and stop logic of `PollingGuard` to the service behind the client list.
 */
import { Injectable } from '@angular/core';
import { ClientListService } from '../client-list-service';
import { PollingGuard } from './polling-guard';

@Injectable({ providedIn: 'root' })
export class ClientListPollingGuard extends PollingGuard {
  protected readonly serviceClass = ClientListService;
}

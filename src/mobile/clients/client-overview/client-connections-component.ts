/*
 * Supplies the cards of a client's connections with the devices and the settings, so that these
 * are read once for all cards instead of by each. It also keeps track of the card in view:
 * onScroll derives its index from the scroll position, and show scrolls to a card without setting
 * the index itself.
 */
import { Component, type ElementRef, inject, input, signal, viewChild } from '@angular/core';
import { catchError, EMPTY, map } from 'rxjs';
import { ApplicationsConfigDataSource } from '@common/clients/applications-config-data-source';
import { type ClientDetails } from '@common/clients/client-details';
import { InventoryDataSource } from '@common/devices/inventory-data-source';
import { whileShown } from '@mobile/components/while-shown';
import { ClientConnectionComponent } from './client-connection-component';

/** The connections of a client, as cards side by side. */
@Component({
  selector: 'app-client-connections',
  imports: [ClientConnectionComponent],
  templateUrl: './client-connections-component.html',
  styleUrl: './client-connections-component.scss',
})
export class ClientConnectionsComponent {
  readonly client = input.required<ClientDetails>();

  protected readonly devices = whileShown(
    inject(InventoryDataSource)
      .getFirstAnswer()
      .pipe(map((inventory) => inventory.getDevicesByDeviceIdMap())),
  );
  /**
   * An error ends the polling quietly instead of reaching the signal.
   */
  protected readonly applicationsConfig = whileShown(
    inject(ApplicationsConfigDataSource)
      .getPeriodicallyNonNull()
      .pipe(catchError(() => EMPTY)),
  );

  protected readonly current = signal(0);
  private readonly track = viewChild<ElementRef<HTMLElement>>('track');

  protected onScroll(): void {
    const { scrollLeft, scrollWidth } = this.track()!.nativeElement;
    // Assumes cards of equal width. With 3 connections, a scroll width of 1200 and a position of
    // 390, the result is 0.975, rounded to card 1.
    this.current.set(Math.round((scrollLeft / scrollWidth) * this.client().clientConnections.length));
  }

  protected show(index: number): void {
    // The cards must be direct children of the track, in the order of the connections. "nearest"
    // avoids vertical scrolling if the card is already fully visible in that direction.
    this.track()!.nativeElement.children[index].scrollIntoView({ block: 'nearest', inline: 'start' });
  }
}

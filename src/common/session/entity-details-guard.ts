/*
 * Decides whether a details page may open, then keeps its entity current. The id is looked up in
 * data that is already known, and requested if it isn't there. After a positive verdict, periodic
 * replies go to the selection service until the selection is cleared or the service calls
 * `entityLost`.
 */
import { type ActivatedRouteSnapshot } from '@angular/router';
import { catchError, defaultIfEmpty, filter, map, type Observable, of, Subscription, switchMap, take, tap } from 'rxjs';
import { HttpConstants } from './http-constants';
import { httpStatusOf } from './connectivity-issue-service';
import { type RestDataSource } from './rest-data-source';
import { type Entity, type EntityContainer, type SelectedEntityService } from './selected-entity-service';

/**
 * Base of the guards for pages about one item of a list. Selects the item with the "id" of the route, updates it while
 * it is selected, and leaves the page when the item no longer exists.
 */
export abstract class EntityDetailsGuard<Item extends Entity, Container extends EntityContainer<Item>> {
  protected abstract readonly entityDataSource: RestDataSource<Container>;
  protected abstract readonly selectedEntityService: SelectedEntityService<Item, Container>;
  private entitySubscription = Subscription.EMPTY;

  canActivate(route: ActivatedRouteSnapshot): Observable<boolean> {
    const id = route.paramMap.get('id') ?? '';
    // `take(1)` makes this a single decision. Otherwise, data that arrives later would select the
    // entity again and restart the updates.
    return this.entityDataSource.getLastKnownDataObservable().pipe(
      take(1),
      map((known) => known ?? this.selectedEntityService.getContainer()),
      switchMap((known) => (this.selectEntityFromContainer(id, known) ? of(true) : this.retrieveAndSelectEntity(id))),
      tap((found) => {
        if (found) {
          this.initEntityPeriodicalUpdate(route);
        }
      }),
    );
  }

  /** Opens the list after the item has disappeared. */
  protected abstract onEntityListReRoute(route: ActivatedRouteSnapshot): void;

  private retrieveAndSelectEntity(id: string): Observable<boolean> {
    const isMissing = (error: unknown) => httpStatusOf(error) === HttpConstants.HTTP_STATUS_NOT_FOUND;
    // Any failure gives false, not just a 404, and so does a stream that ends without a value.
    return this.entityDataSource.getOnce({ skipDefaultErrorHandler: isMissing }).pipe(
      map((container) => this.selectEntityFromContainer(id, container)),
      catchError(() => of(false)),
      defaultIfEmpty(false),
    );
  }

  /**
   * If the container is undefined or lacks the id, the previous selection stays as it is.
   */
  private selectEntityFromContainer(id: string, container: Container | undefined): boolean {
    const entity = container?.getEntity(id);
    if (entity) {
      this.selectedEntityService.setSelected(entity);
      this.selectedEntityService.setContainer(container);
    }
    return !!entity;
  }

  private initEntityPeriodicalUpdate(route: ActivatedRouteSnapshot): void {
    this.entitySubscription.unsubscribe();
    const following = this.entityDataSource
      .getPeriodicallyNonNull()
      .subscribe((container) => this.selectedEntityService.setContainer(container));
    // Added to `following`, so that one `unsubscribe` ends both the updates and this watch on the
    // selection.
    following.add(
      this.selectedEntityService
        .getSelectedObservable()
        .pipe(filter((entity) => !entity))
        .subscribe(() => {
          // Stops first, so that the reply to the refresh doesn't reach `setContainer` through
          // this subscription.
          this.stopFollowing();
          this.entityDataSource.forceRefresh(false);
        }),
    );
    this.entitySubscription = following;
    this.selectedEntityService.entityLost = () => {
      // Stopping first also resets the callback and ends the watch on the selection. So the list
      // opens once, and clearing the selection later causes no refresh.
      this.stopFollowing();
      this.onEntityListReRoute(route);
    };
  }

  private stopFollowing(): void {
    this.selectedEntityService.entityLost = () => {};
    this.entitySubscription.unsubscribe();
  }
}

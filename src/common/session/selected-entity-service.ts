import { BehaviorSubject, distinctUntilChanged, filter, type Observable } from 'rxjs';
import { isTruthy } from '@common/vocabulary/is-truthy';

export interface Entity {
  readonly id: string;
}

/** A list that was read from the cloud. */
export interface EntityContainer<Item extends Entity> {
  getEntity(id: string): Item | undefined;
}

/** Holds the selected item of a list, and replaces it by the new record each time the list is read. */
export abstract class SelectedEntityService<Item extends Entity, Container extends EntityContainer<Item>> {
  private readonly selectedEntitySubject = new BehaviorSubject<Item | undefined>(undefined);
  private readonly entityContainerSubject = new BehaviorSubject<Container | undefined>(undefined);

  /** Called when the item is missing in a new list. */
  entityLost: () => void = () => {};

  /** Returns whether the selected object has changed. */
  setSelected(entity: Item | undefined): boolean {
    if (entity === this.getSelected()) {
      return false;
    }
    this.selectedEntitySubject.next(entity);
    return true;
  }

  clearSelected(): void {
    this.setSelected(undefined);
  }

  clear(): void {
    this.clearSelected();
    this.setContainer(undefined);
  }

  getSelected(): Item | undefined {
    return this.selectedEntitySubject.value;
  }

  getSelectedId(): string | undefined {
    return this.getSelected()?.id;
  }

  getSelectedObservable(): Observable<Item | undefined> {
    return this.selectedEntitySubject.asObservable();
  }

  getSelectedNonNullObservable(): Observable<Item> {
    return this.selectedEntitySubject.pipe(filter(isTruthy));
  }

  /** Emits only when another item is selected, not for new records of the same one. */
  getSelectedOnIdChange(): Observable<Item | undefined> {
    return this.selectedEntitySubject.pipe(distinctUntilChanged((one, other) => one?.id === other?.id));
  }

  /** Returns whether the container has changed. */
  setContainer(container: Container | undefined): boolean {
    if (container === this.getContainer()) {
      return false;
    }
    const selected = this.getSelected();
    if (container && selected) {
      const fresh = this.getEntityFromContainer(selected, container);
      if (fresh) {
        this.setSelected(fresh);
      } else {
        this.entityLost();
      }
    }
    this.entityContainerSubject.next(container);
    return true;
  }

  getEntityFromContainer(entity: Item, container: Container): Item | undefined {
    return container.getEntity(entity.id);
  }

  getContainer(): Container | undefined {
    return this.entityContainerSubject.value;
  }

  getContainerObservable(): Observable<Container | undefined> {
    return this.entityContainerSubject.asObservable();
  }

  getContainerNonNullObservable(): Observable<Container> {
    return this.entityContainerSubject.pipe(filter(isTruthy));
  }
}

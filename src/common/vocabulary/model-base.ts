import { cloneOf } from './clone-of';
import { isDeepEqual } from './deep-equal';

/** Base of the models that can be edited: two are equal when they would write the same body. */
export abstract class ModelBase {
  /** The record that the cloud stores for this model. */
  abstract prepareData(): object;

  /** The current values, to be changed while the original stays. */
  clone(): this {
    return cloneOf(this);
  }

  isEqual(other: ModelBase): boolean {
    return isDeepEqual(this.prepareData(), other.prepareData());
  }
}

import { cloneOf } from './clone-of';
import { isDeepEqual } from './deep-equal';

/** Base of the models that can be edited. Two models are equal if `prepareData` returns the same. */
export abstract class ModelBase {
  /** The record that is written to the cloud. */
  abstract prepareData(): object;

  /** A copy to edit, with the same values. */
  clone(): this {
    return cloneOf(this);
  }

  isEqual(other: ModelBase): boolean {
    return isDeepEqual(this.prepareData(), other.prepareData());
  }
}

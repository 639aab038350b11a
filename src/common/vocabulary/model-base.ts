import { isDeepEqual } from './deep-equal';
import { deepMerge } from './deep-merge';

/** Base of the models that can be edited: two are equal when they would write the same body. */
export abstract class ModelBase {
  /** The record that the cloud stores for this model. */
  abstract prepareData(): object;

  /** Lists are replaced whole. */
  static cloneCustomizer(held: unknown, incoming: unknown): unknown {
    return Array.isArray(held) && Array.isArray(incoming) ? [...incoming] : undefined;
  }

  /** The record for a clone: what the cloud sent, with everything that the model would write on top. */
  static mergeForClone<Data extends object>(source: Data, body: object): Data {
    return deepMerge(ModelBase.cloneCustomizer, source, body) as Data;
  }

  isEqual(other: ModelBase): boolean {
    return isDeepEqual(this.prepareData(), other.prepareData());
  }
}

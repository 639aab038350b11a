import { isNil } from './is-truthy';

/** A list as the cloud sends it. */
export interface ListReply<Data> {
  elements?: Data[] | null;
}

/** Some resources return a single record instead of a list with one record. */
export const isSingle = <Data extends object>(reply: ListReply<Data> | Data): reply is Data => 'id' in reply;

/**
 * Makes a model of each element of a list. Elements of which none can be made are left out, so that one faulty record
 * doesn't hide the others.
 */
export function modelsOf<Data, Model>(
  list: ListReply<Data> | (Data | null)[] | null | undefined,
  build: (data: Data) => Model,
): Model[] {
  const elements = Array.isArray(list) ? list : list?.elements;
  return (elements ?? []).flatMap((element) => {
    if (isNil(element)) {
      return [];
    }
    try {
      return [build(element)];
    } catch (error) {
      console.error('An element of a list is left out', error);
      return [];
    }
  });
}

import { isNil } from './is-truthy';

/** A list as the cloud sends it. */
export interface ListReply<Data> {
  elements?: Data[] | null;
}

/** Some resources answer a single record without a list around it. */
export const isSingle = <Data extends object>(reply: ListReply<Data> | Data): reply is Data => 'id' in reply;

/**
 * One model for each element of a list, also of one within a record. What can't be built is left out, so that one odd
 * record doesn't hide the others.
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

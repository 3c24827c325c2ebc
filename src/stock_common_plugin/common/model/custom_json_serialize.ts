import type { Id } from '@/toolkit/model';

type Values = readonly (Id | string | null)[];

/** Lists that the server takes as texts. Without a list there is no text. */
export const CustomJsonSerialize = {
  /** "[1,2]", for SKU ids. */
  toListJsonString: (values: Values | null) => values && `[${values.join(',')}]`,

  /** "[1, 2]", for attributes, warehouses and categories. */
  toListJson: (values: Values | null) => values && `[${values.join(', ')}]`,

  /** The same of all that are greater than 0. */
  toIntJsonString: (ids: readonly (Id | null)[]) =>
    `[${ids.filter((id) => id !== null && id > 0).join(', ')}]`,
};

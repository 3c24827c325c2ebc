/** How a goods is sold: by the piece, or by weight with three decimals. */
export enum MeasureType {
  count = 0,
  weight = 10,
}

/** How many decimals quantities of such goods can have. */
export const decimalsOf = (type: MeasureType | undefined) => (type === MeasureType.weight ? 3 : 0);

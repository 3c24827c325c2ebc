/** How a goods is sold: by the piece, or by weight with three decimals. */
export enum MeasureType {
  count = 0,
  weight = 10,
}

/** 2010 is "2.01": thousandths as the server writes them, in units. */
export const amountText = (thousandths: number) => String(thousandths / 1000);

/** 1990 is "19.9": fen as yuan. */
export const priceText = (fen: number) => String(fen / 100);

/** "2.01" is 2010. More than three decimals leave a part of a thousandth, which `moveStock` refuses. */
export const amountOf = (text: string | number | null | undefined) =>
  Math.round(Number(text ?? 0) * 1_000_000) / 1000;

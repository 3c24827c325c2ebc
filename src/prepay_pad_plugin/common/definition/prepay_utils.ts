/** Numbers have up to 18 digits and more, and their leading zeros count. */
export const PrepayUtils = {
  /** The last number of so many cards in a row: of 3 from "0098" it is "0100". Without a start or cards it is empty. */
  getEndCardNumber(start: string, cards: number): string {
    if (!start || cards === 0) return '';
    if (cards === 1) return start;
    return String(BigInt(start) + BigInt(cards - 1)).padStart(start.length, '0');
  },

  /** All numbers of a range, whose count comes in thousandths. */
  getAllCardNumber: (start: string, count: number): string[] =>
    Array.from({ length: Math.floor(count / 1000) }, (_, index) =>
      PrepayUtils.getEndCardNumber(start, index + 1),
    ),
};

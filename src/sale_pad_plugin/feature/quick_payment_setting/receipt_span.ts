const IN_A_ROW = 3;

/** How many places the last card takes: what the others leave of their row, or a row of its own. */
export const receiptSpan = (methods: number) => IN_A_ROW - (methods % IN_A_ROW);

const A_SECOND_TAP = 3000;

/** Prints for a page. The host is done before the paper is out: who sees none yet taps again, and wants only one. */
export class OncePrinter {
  private readonly _printedAt = new Map<string, number>();

  async print(paper: string, send: () => Promise<unknown>) {
    // Not by the clock: set back, it would stop the printing until it has caught up.
    const now = performance.now();
    if (now - (this._printedAt.get(paper) ?? Number.NEGATIVE_INFINITY) < A_SECOND_TAP) return;
    this._printedAt.set(paper, now);
    try {
      await send();
    } catch (error) {
      this._printedAt.delete(paper);
      throw error;
    }
  }
}

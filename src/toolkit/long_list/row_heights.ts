/** The heights of all rows of a list: measured where a row has been on the screen, else the same estimate. */
export class RowHeights {
  /** Only up to the last row that has been on the screen; 0 for those before it that have not. */
  private _measured: number[] = [];
  private _count = 0;
  private _isGuess = true;

  constructor(private _estimate: number) {}

  get estimate() {
    return this._estimate;
  }

  /** Rows have come or gone: so many in all now, and so many more than before above the row that stayed in view. */
  resize(count: number, above = 0) {
    if (above > 0) this._measured = [...new Array<number>(above).fill(0), ...this._measured];
    if (above < 0) this._measured.splice(0, -above);
    if (this._measured.length > count) this._measured.length = count;
    this._count = count;
  }

  /**
   * The first rows measured make the estimate. It stays from then on: a new one would move all rows.
   * Returns whether they have just done so.
   */
  measure(heights: Map<number, number>): boolean {
    if (heights.size === 0) return false;
    const wasGuess = this._isGuess;
    if (this._isGuess) {
      this._isGuess = false;
      this._estimate = Math.max(
        1,
        [...heights.values()].reduce((sum, height) => sum + height) / heights.size,
      );
    }
    for (const [index, height] of heights) {
      while (this._measured.length < index) this._measured.push(0);
      this._measured[index] = height;
    }
    return wasGuess;
  }

  /** How far the top of a row is from the top of the list. */
  offsetOf(index: number): number {
    const seen = Math.min(index, this._measured.length);
    let offset = (index - seen) * this._estimate;
    for (let at = 0; at < seen; at++) offset += this._measured[at] || this._estimate;
    return offset;
  }

  /** The row at a distance from the top of the list. */
  indexAt(offset: number): number {
    let bottom = 0;
    for (let index = 0; index < this._measured.length; index++) {
      bottom += this._measured[index] || this._estimate;
      if (bottom > offset) return index;
    }
    const further = Math.floor((offset - bottom) / this._estimate);
    return Math.max(0, Math.min(this._measured.length + further, this._count - 1));
  }
}

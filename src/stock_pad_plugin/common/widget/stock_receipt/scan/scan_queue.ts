/**
 * What is done with the scans of an order, one after the other. What edits copies of its lines takes a turn, too:
 * counted below it, a scan would be overwritten by these copies.
 */
export class ScanQueue {
  private _last: Promise<unknown> = Promise.resolve();
  private _waiting = 0;
  private _failed = 0;

  get isBusy() {
    return this._waiting > 0;
  }

  next<Result>(task: () => Promise<Result>): Promise<Result> {
    this._waiting++;
    const done = this._last.then(task);
    this._last = done
      .catch(() => {
        this._failed++;
      })
      .finally(() => {
        this._waiting--;
      });
    return done;
  }

  /** Ends when nothing is left, also of what comes meanwhile. False when something has failed. */
  async settled(): Promise<boolean> {
    const before = this._failed;
    while (this.isBusy) await this._last;
    return this._failed === before;
  }
}

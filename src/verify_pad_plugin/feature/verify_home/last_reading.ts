const ECHO_WITHIN = 1000;

/**
 * The code that was read last. Camera and gun may both read the one that a customer holds out: that is one use. Who
 * reads it twice with the gun means two.
 */
export class LastReading {
  private _last: { code: string; way: string; at: number } | null = null;

  /** Whether the other one has just read the code. */
  isEcho(code: string, way: string): boolean {
    const last = this._last;
    const at = Date.now();
    if (last?.code === code && last.way !== way && at - last.at < ECHO_WITHIN) return true;
    this._last = { code, way, at };
    return false;
  }
}

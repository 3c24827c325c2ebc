/**
 * Which lines of a table say what is wrong: a line does after a change of its amount, and no longer after another
 * one. Each table begins anew.
 */
export class ErrorMarks {
  private readonly _own = new Map<string, boolean>();

  constructor(private readonly _atFirst: boolean) {}

  isShown(uniqueId: string) {
    return this._own.get(uniqueId) ?? this._atFirst;
  }

  set(uniqueId: string, isShown: boolean) {
    this._own.set(uniqueId, isShown);
  }
}

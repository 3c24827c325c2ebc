/** Takes the system's back in place of closing. Returning false leaves it to what would happen otherwise. */
export type BackHandler = () => unknown;

export class BackHandlers {
  private readonly _handlers: BackHandler[] = [];

  /** The latest handler is asked first. Returns its remover. */
  add(handler: BackHandler) {
    this._handlers.push(handler);
    return () => {
      const at = this._handlers.lastIndexOf(handler);
      if (at >= 0) this._handlers.splice(at, 1);
    };
  }

  /** Whether one of them took it. */
  run() {
    return [...this._handlers].reverse().some((handler) => handler() !== false);
  }
}

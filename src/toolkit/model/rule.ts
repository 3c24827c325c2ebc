/** An id of the server. Ids beyond 2^53 are `bigint`, so that no digit is lost. */
export type Id = number | bigint;

/** JSON that cannot be read as what a model or a host reply says it is. */
export class ReadError extends TypeError {
  override name = 'ReadError';
}

/** Names the model and field for the error message; a text, or what only becomes one when reading fails. */
export type Where = string | { toString(): string };

/** How models are written: absent values are left out, or written as null. */
export interface WriteOptions {
  nulls?: boolean;
}

type Read = (value: unknown, where: Where) => unknown;
type Write = (value: never, options?: WriteOptions) => unknown;

/**
 * How one value is read from JSON and written back.
 * An absent or null value reads as null, unless the rule says otherwise (`or`, `required`).
 */
export class Rule<T> {
  constructor(
    private readonly _read: Read,
    private readonly _write: Write,
    /** What an absent value reads as; null when it must not be absent. */
    private readonly _absent: (() => T) | null,
    /** The key in the JSON object; null when it is the field's own name. */
    readonly jsonKey: string | null = null,
    /** Where else to look when the JSON object lacks that key. */
    readonly otherKey: string | null = null,
    private readonly _initial = _absent,
  ) {}

  read(value: unknown, where: Where): T {
    if (value !== null && value !== undefined) return this._read(value, where) as T;
    return this._absent ? this._absent() : fail(where, 'a value', value);
  }

  write(value: T, options?: WriteOptions): unknown {
    return value === null || value === undefined ? null : this._write(value as never, options);
  }

  get isRequired() {
    return this._absent === null;
  }

  /** The field of a new model before anyone sets it. */
  get initial(): T | undefined {
    return this._initial?.();
  }

  /** The same rule under another JSON key; with a second one, that is read where the first is missing. */
  key(jsonKey: string, otherKey: string | null = null): Rule<T> {
    return new Rule<T>(this._read, this._write, this._absent, jsonKey, otherKey, this._initial);
  }

  /** An absent value reads as `initial`; of a list, each gets its own. */
  or(initial: NonNullable<T>): Rule<NonNullable<T>> {
    const fresh = () => (Array.isArray(initial) ? (initial.slice() as typeof initial) : initial);
    return new Rule<NonNullable<T>>(this._read, this._write, fresh, this.jsonKey, this.otherKey);
  }

  /** A value of the wrong kind reads as an absent one: for what is only shown, or handed on. Stands last. */
  get lenient(): Rule<T> {
    const read: Read = (value, where) => {
      try {
        return this._read(value, where);
      } catch {
        return this.read(null, where);
      }
    };
    return new Rule<T>(read, this._write, this._absent, this.jsonKey, this.otherKey, this._initial);
  }

  /** An absent value is an error. A new model still begins as `or` said before. */
  get required(): Rule<NonNullable<T>> {
    const initial = this._initial as (() => NonNullable<T>) | null;
    return new Rule<NonNullable<T>>(this._read, this._write, null, this.jsonKey, this.otherKey, initial);
  }
}

export function rule<T>(
  read: (value: unknown, where: Where) => T,
  write: (value: T, options?: WriteOptions) => unknown = (value) => value,
): Rule<T | null> {
  return new Rule<T | null>(read, write as Write, () => null);
}

export function fail(where: Where, expected: string, value: unknown): never {
  const shown =
    typeof value === 'string' ? `"${value.slice(0, 40)}"` : value == null ? 'nothing' : typeof value;
  throw new ReadError(`${where}: expected ${expected}, got ${shown}`);
}

import { fail, type Rule, rule } from './rule';
import { isObject, list } from './rules';

// biome-ignore lint/suspicious/noExplicitAny: a table holds rules of any type
export type FieldTable = Record<string, Rule<any>>;
export type FieldValues<F extends FieldTable> = {
  -readonly [K in keyof F]: F[K] extends Rule<infer T> ? T : never;
};

export interface ModelBase {
  /** What the server gets: every field under its JSON key, absent ones as null. */
  toJson(): Record<string, unknown>;
  /** A new object with the same field values. */
  clone(): this;
}

export interface ModelClass<F extends FieldTable> {
  new (values?: Partial<FieldValues<F>>): ModelBase & FieldValues<F>;
  readonly fields: F;
  fromJson<T>(this: new () => T, json: unknown): T;
}

/** Stands for the values of a model whose fields the reader sets: a long list would notice setting each twice. */
const beingRead: Record<string, unknown> = {};

/**
 * The base class of a model: typed fields, a JSON reader and a JSON writer, all from one table.
 *
 *     class Shop extends model('Shop', { id: id.required, name: text.key('shop_name') }) {}
 *     const shop = Shop.fromJson(json);
 */
export function model<F extends FieldTable>(name: string, fields: F): ModelClass<F> {
  const entries = Object.entries(fields).map(([field, of]) => ({
    field,
    of,
    key: of.jsonKey ?? field,
    where: `${name}.${field}`,
  }));

  class Base {
    static readonly fields = fields;

    constructor(values: Record<string, unknown> = {}) {
      if (values === beingRead) return;
      const self = this as unknown as Record<string, unknown>;
      for (const { field, of } of entries) self[field] = values[field] ?? of.initial;
    }

    static fromJson(json: unknown) {
      const from = isObject(json) ? json : fail(name, 'an object', json);
      const made = new this(beingRead) as unknown as Record<string, unknown>;
      // By position: an iterator takes longer than all reading, in a list of thousands that comes once.
      for (let at = 0; at < entries.length; at++) {
        const entry = entries[at] as (typeof entries)[number];
        made[entry.field] = entry.of.read(from[entry.key], entry.where);
      }
      return made;
    }

    toJson() {
      const self = this as unknown as Record<string, unknown>;
      return Object.fromEntries(entries.map(({ field, of, key }) => [key, of.write(self[field])]));
    }

    clone() {
      return Object.assign(Object.create(Object.getPrototypeOf(this)), this);
    }
  }
  return Base as unknown as ModelClass<F>;
}

export interface ModelType<T> {
  new (): T & { toJson(): unknown };
  fromJson(json: unknown): unknown;
}

/**
 * A nested model. The class comes as a function, so that models may name each other.
 * A model that holds its own kind says so: `listOf((): ModelType<Category> => Category)`.
 */
export const modelOf = <T>(type: () => ModelType<T>): Rule<T | null> =>
  rule<T>(
    (value, where) => (isObject(value) ? (type().fromJson(value) as T) : fail(where, 'an object', value)),
    (value) => (value as { toJson(): unknown }).toJson(),
  );

export const listOf = <T>(type: () => ModelType<T>): Rule<T[] | null> =>
  list(modelOf(type).required) as Rule<T[] | null>;

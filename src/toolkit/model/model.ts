import { type Fields, Model } from './model_base';
import { fail, type Rule, rule, type WriteOptions } from './rule';
import { isObject, list, shownList } from './rules';

// biome-ignore lint/suspicious/noExplicitAny: a table holds rules of any type
export type FieldTable = Record<string, Rule<any>>;
export type FieldValues<F extends FieldTable> = {
  -readonly [K in keyof F]: F[K] extends Rule<infer T> ? T : never;
};

export interface ModelBase {
  /** What the server gets: each field under its JSON key. Absent ones are left out, or null with `{ nulls: true }`. */
  toJson(options?: WriteOptions): Record<string, unknown>;
  /** A copy that shares nothing with this one, of the same classes, with all fields. */
  copy(): this;
  /** For classes that must set something once all fields are read. */
  afterRead(): void;
}

interface ModelClass<F extends FieldTable, Base = ModelBase> {
  new (values?: Partial<FieldValues<F>>): Base & FieldValues<F>;
  readonly fields: F;
  fromJson<T>(this: new () => T, json: unknown): T;
}

export interface ParentClass<Parent = ModelBase> {
  new (values?: never): Parent;
  readonly fields: FieldTable;
}

/** Functions of the parent's class itself are there, too. */
type ExtendedClass<F extends FieldTable, P extends ParentClass> = ModelClass<F, InstanceType<P>> &
  Omit<P, keyof ModelClass<F>>;

/**
 * The base class of a model: typed fields, a JSON reader and a JSON writer, all from one table.
 *
 *     class Shop extends model('Shop', { id: id.required, name: text.key('shop_name') }) {}
 *     const shop = Shop.fromJson(json);
 *
 * A model can extend another one, with its fields and functions: `model('OnlineShop', { url: text }, Shop)`.
 */
export function model<F extends FieldTable>(name: string, fields: F): ModelClass<F>;
export function model<F extends FieldTable, P extends ParentClass>(
  name: string,
  fields: F,
  parent: P,
): ExtendedClass<Omit<P['fields'], keyof F> & F, P>;
export function model(modelName: string, ownFields: FieldTable, parent?: ParentClass): unknown {
  const fields: FieldTable = { ...parent?.fields, ...ownFields };
  const entries = Object.entries(fields).map(([field, of]) => ({
    field,
    of,
    key: of.jsonKey ?? field,
    otherKey: of.otherKey,
    where: `${modelName}.${field}`,
    isShared: isShared(of),
  }));
  class Extended extends ((parent as typeof Model | undefined) ?? Model) {
    static readonly fields = fields;
    static override readonly modelName = modelName;
    static override readonly entries = entries;
  }
  for (const [field, of] of Object.entries(ownFields)) {
    if (isShared(of)) (Extended.prototype as unknown as Fields)[field] = of.initial;
  }
  return Extended;
}

/**
 * Most fields of an order line are absent. An object with more than some 25 properties of its own takes ten times as
 * long to make and ten times the room, so what is absent stands on the prototype, but for lists that can grow.
 */
const isShared = (of: Rule<unknown>) =>
  !of.isRequired && (of.initial === null || typeof of.initial !== 'object');

export interface ModelType<T> {
  new (): T & { toJson(options?: WriteOptions): unknown };
  fromJson(json: unknown): unknown;
}

/**
 * A nested model. The class comes as a function, so that models may name each other.
 * A model that holds its own kind says so: `listOf((): ModelType<Category> => Category)`.
 */
export const modelOf = <T>(type: () => ModelType<T>): Rule<T | null> =>
  rule<T>(
    (value, where) => (isObject(value) ? (type().fromJson(value) as T) : fail(where, 'an object', value)),
    (value, options) => (value as { toJson(options?: WriteOptions): unknown }).toJson(options),
  );

export const listOf = <T>(type: () => ModelType<T>): Rule<T[] | null> =>
  list(modelOf(type).required) as Rule<T[] | null>;

/** For lists that are shown or chosen from, never for what is edited or sent back whole: see `shownList`. */
export const shownListOf = <T>(type: () => ModelType<T>): Rule<T[]> =>
  shownList(modelOf(type).required) as Rule<T[]>;

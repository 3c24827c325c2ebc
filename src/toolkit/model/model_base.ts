import { deepCopy } from './copy';
import { fail, type Rule, type WriteOptions } from './rule';
import { isObject } from './rules';

/** A field, and what reading it needs. */
export interface Entry {
  field: string;
  of: Rule<unknown>;
  key: string;
  otherKey: string | null;
  where: string;
  /** An absent value stands on the prototype. */
  isShared: boolean;
}

export type Fields = Record<string, unknown>;

/** Stands for the values of a model whose fields the reader sets: a long list would notice setting each twice. */
const beingRead: Fields = {};

/** What all models do, by the table of their fields. */
export class Model {
  static readonly modelName: string = 'Model';
  static readonly entries: readonly Entry[] = [];

  constructor(values: Fields = {}) {
    if (values === beingRead) return;
    const self = this as unknown as Fields;
    for (const { field, of, isShared } of new.target.entries) {
      const value = values[field] ?? null;
      if (value !== null || !isShared) self[field] = value ?? of.initial;
    }
  }

  static readonly fromJson = fromJson;

  toJson(options?: WriteOptions) {
    const self = this as unknown as Fields;
    const json: Fields = {};
    for (const { field, of, key } of (this.constructor as typeof Model).entries) {
      const value = of.write(self[field], options);
      if (value !== null || options?.nulls) json[key] = value;
    }
    return json;
  }

  copy() {
    return deepCopy(this);
  }

  afterRead() {}
}

function fromJson(this: typeof Model, json: unknown) {
  const from = isObject(json) ? json : fail(this.modelName, 'an object', json);
  const model = new this(beingRead);
  const made = model as unknown as Fields;
  const { entries } = this;
  // By position: an iterator takes longer than all reading, in a list of thousands that comes once.
  for (let at = 0; at < entries.length; at++) {
    const { field, of, key, otherKey, where, isShared } = entries[at] as Entry;
    const value = from[key] ?? (otherKey === null ? null : from[otherKey]);
    if (isShared && (value === null || value === undefined)) continue;
    made[field] = of.read(value, where);
  }
  model.afterRead();
  return model;
}

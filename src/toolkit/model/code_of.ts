import { fail, type Rule, rule } from './rule';

type Codes = Record<string, string | number>;

/** A numeric enumeration also has its names by their codes. */
const codesIn = (members: Codes) =>
  Object.keys(members)
    .filter((name) => Number.isNaN(Number(name)))
    .map((name) => members[name] as string | number);

/**
 * The member of an enumeration whose value this is. A code that isn't listed is an error, or reads as `unlisted`:
 * a member, or null.
 *
 *     type: codeOf(GoodsUnitType, GoodsUnitType.unknow),
 */
export function codeOf<E extends Codes>(members: E, unlisted?: E[keyof E] | null): Rule<E[keyof E] | null> {
  const codes = new Set<unknown>(codesIn(members));
  const types = new Set([...codes].map((code) => typeof code));
  return rule((value, where) => {
    if (codes.has(value)) return value as E[keyof E];
    if (unlisted !== undefined && types.has(typeof value)) return unlisted;
    return fail(where, `one of ${[...codes].join(', ')}`, value);
  }) as Rule<E[keyof E] | null>;
}

import { toCamelCase, toSnakeCase } from '../key_case';
import type { FieldTable } from './model';

function withKeys<F extends FieldTable>(fields: F, keysOf: (key: string) => [string, string?]): F {
  const changed = Object.entries(fields).map(([field, of]) => [
    field,
    of.key(...keysOf(of.jsonKey ?? field)),
  ]);
  return Object.fromEntries(changed) as F;
}

/** The fields' JSON keys are their names in snake_case: `skuId` is "sku_id". */
export const snakeKeys = <F extends FieldTable>(fields: F): F =>
  withKeys(fields, (key) => [toSnakeCase(key)]);

/** As where the server has both styles: each field is also read under its key in the other style. */
export const eitherKeys = <F extends FieldTable>(fields: F): F =>
  withKeys(fields, (key) => [key, key === toSnakeCase(key) ? toCamelCase(key) : toSnakeCase(key)]);

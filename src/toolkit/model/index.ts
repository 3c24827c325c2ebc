export { codeOf } from './code_of';
export { eitherKeys, snakeKeys } from './keys';
export {
  type FieldTable,
  type FieldValues,
  listOf,
  type ModelBase,
  type ModelType,
  model,
  modelOf,
  type ParentClass,
  shownListOf,
} from './model';
export { type Id, ReadError, Rule, rule, type Where, type WriteOptions } from './rule';
export {
  any,
  bool,
  id,
  idOrText,
  int,
  intOrText,
  isObject,
  list,
  number,
  parseInteger,
  record,
  shownList,
  text,
  toBool,
} from './rules';

export { codeOf } from './code_of';
export { eitherKeys, snakeKeys } from './keys';
export { listOf, type ModelBase, type ModelType, model, modelOf } from './model';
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
  text,
  toBool,
} from './rules';

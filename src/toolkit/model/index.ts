export { listOf, type ModelBase, type ModelType, model, modelOf } from './model';
export { type Id, ReadError, Rule, rule, type Where } from './rule';
export { any, bool, flag, id, int, isObject, list, number, parseInteger, record, text } from './rules';

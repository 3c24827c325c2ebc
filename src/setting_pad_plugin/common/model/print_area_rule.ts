/*
 * Models the shop's tables as areas that each hold their tables, read from snake-case keys. A
 * missing list becomes an empty one, so callers can loop without a check.
 */
import { id, listOf, model, snakeKeys, text } from '@/toolkit/model';

/** A table of the shop. */
export class TableList extends model(
  'TableList',
  snakeKeys({ tableCode: text, groupName: text, groupId: id, tableId: id }),
) {}

/** An area with its tables. */
export class TableGroupList extends model(
  'TableGroupList',
  snakeKeys({ groupName: text, groupId: id, tableList: listOf(() => TableList).or([]) }),
) {}

export class PrintAreaRule extends model(
  'PrintAreaRule',
  snakeKeys({ tableGroupList: listOf(() => TableGroupList).or([]) }),
) {}

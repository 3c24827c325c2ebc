import { id, int, model, snakeKeys, text } from '@/toolkit/model';

/** A group of goods, which the server calls a category. Pages hand a chosen one to each other as JSON. */
export class CommodityGroupingModel extends model(
  'CommodityGroupingModel',
  snakeKeys({
    itemCount: int,
    relateCode: text,
    level: int,
    origin: int,
    createdAt: int,
    categoryNo: text,
    type: int,
    version: int,
    isDelete: int,
    score: int,
    lpnId: id,
    updatedAt: int,
    groupId: id,
    parentId: id,
    name: text,
    id,
  }),
) {}

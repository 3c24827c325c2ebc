import { eitherKeys, id, int, listOf, model, modelOf, snakeKeys, text } from '@/toolkit/model';

export class GoodsGroupResponsePaginatedModel extends model(
  'GoodsGroupResponsePaginatedModel',
  eitherKeys(snakeKeys({ totalCount: int.required, page: int.required, pageSize: int.required })),
) {}

/** A goods group of a channel. */
export class GoodsGroupResponseItemModel extends model(
  'GoodsGroupResponseItemModel',
  eitherKeys(
    snakeKeys({
      channel: int,
      title: text.required,
      groupId: id.or(0),
      /** 1 for a yes, as in all of these. */
      hasChildren: int,
      visible: int.or(1),
      /** 0 for groups of the headquarters. */
      type: int.or(0),
    }),
  ),
) {}

export class GoodsGroupResponseModel extends model('GoodsGroupResponseModel', {
  paginator: modelOf(() => GoodsGroupResponsePaginatedModel).required,
  items: listOf(() => GoodsGroupResponseItemModel).or([]),
}) {}

/** A group below another one. */
export class GoodsGroupSubResponseItemModel extends model(
  'GoodsGroupSubResponseItemModel',
  eitherKeys(
    snakeKeys({
      channel: int.required,
      title: text.required,
      groupId: id.required,
      upperId: id.or(0),
      visible: int.or(1),
      type: int.or(0),
    }),
  ),
) {}

import { int, listOf, model, shownListOf, snakeKeys, text } from '@/toolkit/model';
import { KQTradeListDataModel } from './kq_trade_list_data_model';

/** How many orders stand under a tab or a chip. */
export class KQTradeListQuickSearchModel extends model(
  'KQTradeListQuickSearchModel',
  snakeKeys({ code: int, totalCount: int, name: text }),
) {}

/** One page of a list of orders. */
export class KQTradeListRequestResultModel extends model(
  'KQTradeListRequestResultModel',
  snakeKeys({
    total: int,
    pageNo: int,
    pageSize: int,
    data: shownListOf(() => KQTradeListDataModel),
    quickSearch: listOf(() => KQTradeListQuickSearchModel),
    waitShipCount: listOf(() => KQTradeListQuickSearchModel),
  }),
) {
  /** Under the name that all paged lists have it. */
  get items() {
    return this.data;
  }
}

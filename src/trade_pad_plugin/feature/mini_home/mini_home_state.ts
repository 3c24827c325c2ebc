import { loadsPages, opensRow } from '@/common_plugin/load';
import { model, text } from '@/toolkit/model';
import { reducerTable } from '@/toolkit/page_store';
import type { KQTradeListDataModel } from '@/trade_common_plugin/feature/order/model/list/kq_trade_list_data_model';
import { keepOpen } from '@/trade_common_plugin/feature/order/widget/list/open_order';
import { KQTradeListRequestModel } from '@/trade_common_plugin/feature/sale_order/kq_trade_list_request_model';
import { MiniPosOrderPresenter } from './mini_pos_order_presenter';

/** What the list is restricted to. */
export interface OrdersAsked {
  readonly searchField: string | null;
}

export const orderNoOf = ({ mainOrderInfo }: KQTradeListDataModel) => mainOrderInfo?.orderNo ?? '';

export const orders = loadsPages('orders', {
  ask: (_, { searchField }: OrdersAsked, pageNo) =>
    MiniPosOrderPresenter.getMiniPosOrderList(new KQTradeListRequestModel({ searchField, pageNo }), false),
  keyOf: orderNoOf,
});

/** The order that is shown beside the list. */
export const order = opensRow('order', orders, { choose: keepOpen });

const Arguments = model('KQTradeMiniPosOrderPage', { searchContent: text.key('ARGS_TRADE_SEARCH_CONTENT') });

export class KQTradeMiniPosOrderState extends Arguments {
  orders = orders.initial({ searchField: this.searchContent });
  order = order.initial();

  constructor(args: object) {
    super(Arguments.fromJson(args));
  }
}

export const miniHomeReducers = reducerTable<KQTradeMiniPosOrderState>(orders.reducers, order.reducers);

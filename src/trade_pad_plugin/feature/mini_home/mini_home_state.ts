import { loadsPages, opensRow } from '@/common_plugin/load';
import { text } from '@/toolkit/model';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  pageState,
  payload,
  reducerTable,
} from '@/toolkit/page_store';
import { TextEditingController } from '@/toolkit/text';
import type { KQTradeListDataModel } from '@/trade_common_plugin/feature/order/model/list/kq_trade_list_data_model';
import type { SubFilterChoices } from '@/trade_common_plugin/feature/order/model/list/sub_filter';
import { keepOpen } from '@/trade_common_plugin/feature/order/widget/list/open_order';
import { KQTradeListRequestModel } from '@/trade_common_plugin/feature/sale_order/kq_trade_list_request_model';
import { requestOf } from './mini_pos_order_list_sub_filter';
import { MiniPosOrderPresenter } from './mini_pos_order_presenter';

/** Which orders the list shows. */
interface OrdersAsked {
  readonly searchField: string | null;
  /** A scanned order is looked for among all; the filters count again afterwards. */
  readonly isScanned: boolean;
  readonly filters: SubFilterChoices;
  /** Those that the till has sold without network, and keeps. */
  readonly isOfflineData: boolean;
}

export const orderNoOf = ({ mainOrderInfo }: KQTradeListDataModel) => mainOrderInfo?.orderNo ?? '';

/** What the list is restricted to now. */
export const filtersOf = ({ isScanned, searchField, filters }: OrdersAsked) =>
  isScanned && searchField ? {} : filters;

/** Whether the till keeps orders that the server doesn't have yet; null, and all stays as it is, where it can't say. */
export async function lookForOfflineOrders({ dispatch }: EffectContext<unknown>) {
  const isLeft = await MiniPosOrderPresenter.hasOfflineOrder().catch(() => null);
  if (isLeft !== null) dispatch(KQTradeMiniPosOrderAction.toggleOrderDataTypeSwitchEntry(isLeft));
  return isLeft;
}

export const orders = loadsPages('orders', {
  ask(context, asked: OrdersAsked, pageNo) {
    if (pageNo === 1) void lookForOfflineOrders(context);
    const { searchField, isOfflineData } = asked;
    return MiniPosOrderPresenter.getMiniPosOrderList(
      new KQTradeListRequestModel({ searchField, pageNo, ...requestOf(filtersOf(asked)) }),
      isOfflineData,
    );
  },
  keyOf: orderNoOf,
  searched: 'searchField',
});

/** The order that is shown beside the list. */
export const order = opensRow('order', orders, { choose: keepOpen });

export class KQTradeMiniPosOrderState extends pageState('KQTradeMiniPosOrderPage', {
  searchContent: text.key('ARGS_TRADE_SEARCH_CONTENT'),
}) {
  orders = orders.initial({
    searchField: this.searchContent,
    isScanned: false,
    filters: {},
    isOfflineData: false,
  });
  order = order.initial();
  readonly search = new TextEditingController(this.searchContent ?? '');
  /** The till keeps orders that the server doesn't have yet. */
  hasOfflineOrders = false;
}

export const KQTradeMiniPosOrderAction = actionTypes('KQTradeMiniPosOrderAction', {
  toggleOrderDataTypeSwitchEntry: payload<boolean>(),
  changeDataSource: payload<{ isOffline: boolean }>(),
  search: payload<Pick<OrdersAsked, 'searchField' | 'isScanned'>>(),
  filter: payload<SubFilterChoices>(),
});

export const miniHomeReducers = reducerTable<KQTradeMiniPosOrderState>().on(
  KQTradeMiniPosOrderAction.toggleOrderDataTypeSwitchEntry,
  (state, hasOfflineOrders) => copyWith(state, { hasOfflineOrders }),
);

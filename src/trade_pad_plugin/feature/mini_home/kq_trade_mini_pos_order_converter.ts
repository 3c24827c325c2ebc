import {
  headerOf,
  paymentsOf,
  priceDescOf,
  quantityDescOf,
} from '@/trade_common_plugin/common/utils/order_row_texts';
import type {
  KQTradeListDataModel,
  KQTradeListItemInfo,
} from '@/trade_common_plugin/feature/order/model/list/kq_trade_list_data_model';
import type { KQTradeListOrderListItemViewModel } from '@/trade_common_plugin/feature/order/widget/list/order_row_view_model';

/** More lines of an order are in its detail. */
const LINES = 2;

const goodsOf = (item: KQTradeListItemInfo) => ({
  imgUrl: item.imgUrl,
  name: item.title,
  skuDesc: item.skuDesc,
  priceDesc: priceDescOf(item),
  numDesc: quantityDescOf(item) + item.unit,
  refundStateDesc: item.refundStateDesc,
});

/** An order as its row on a small device shows it. */
export const miniPosItemOf = ({
  mainOrderInfo,
  itemInfo,
  paymentInfo,
}: KQTradeListDataModel): KQTradeListOrderListItemViewModel => ({
  header: headerOf(mainOrderInfo, mainOrderInfo?.stateDesc ?? null),
  goods: itemInfo?.slice(0, LINES).map(goodsOf) ?? null,
  payments: paymentsOf(itemInfo, paymentInfo?.payment ?? null),
});

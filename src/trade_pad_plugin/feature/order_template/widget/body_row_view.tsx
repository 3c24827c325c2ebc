/*
 * Picks the component that draws a row by testing the row's class, one instanceof after the other,
 * and hands the row over whole. Kinds that can be tapped also get onEvent, which they call with an
 * event string or null; prices, order numbers and split lines go without it. The key comes from
 * the caller, because the elements end up side by side in its list.
 */
import type { ReactNode } from 'preact/compat';
import {
  BlockInfo,
  type BodyRow,
  SplitLine,
} from '@/trade_common_plugin/feature/order/model/body_row/body_row';
import { GoodsInfo } from '@/trade_common_plugin/feature/order/model/body_row/goods_info';
import { NormalInfo } from '@/trade_common_plugin/feature/order/model/body_row/normal_info';
import { OrderInfo } from '@/trade_common_plugin/feature/order/model/body_row/order_info';
import { OrderPriceInfo } from '@/trade_common_plugin/feature/order/model/body_row/order_price_info';
import { KQTradeDetailGoods } from './sections/kq_trade_detail_goods';
import { KQTradeDetailNormalInfo } from './sections/kq_trade_detail_normal_info';
import { KQTradeDetailPrice } from './sections/kq_trade_detail_price';
import {
  KQTradeDetailBlockInfo,
  KQTradeDetailOrderInfo,
  KQTradeDetailSeperator,
} from './sections/kq_trade_detail_texts';

/** The view of one section. Small devices show neither ways of paying nor texts of their own. */
export function bodyRowView(
  row: BodyRow,
  key: number,
  onEvent: (event: string | null) => unknown,
): ReactNode {
  if (row instanceof NormalInfo) return <KQTradeDetailNormalInfo key={key} info={row} onEvent={onEvent} />;
  if (row instanceof GoodsInfo) return <KQTradeDetailGoods key={key} goods={row} onEvent={onEvent} />;
  if (row instanceof OrderPriceInfo) return <KQTradeDetailPrice key={key} priceInfo={row} />;
  if (row instanceof OrderInfo) return <KQTradeDetailOrderInfo key={key} orderInfo={row} />;
  if (row instanceof BlockInfo) return <KQTradeDetailBlockInfo key={key} info={row} onEvent={onEvent} />;
  // A row of a class not tested above gives null, which Preact draws as nothing, so a new kind of
  // row stays invisible here until it gets its own branch.
  return row instanceof SplitLine ? <KQTradeDetailSeperator key={key} /> : null;
}

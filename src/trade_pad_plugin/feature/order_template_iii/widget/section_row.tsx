/*
 * Chooses the view for one row of an order's card by the class of its model. Rows that only show
 * something get just their data, while goods and boxes also get a callback that sends their event
 * on. A normal line gets the page state and the dispatcher itself, because it decides by privacy
 * and sends more than one kind of action.
 */
import type { Dispatch } from '@/toolkit/page_store';
import { GoodsView } from '@/trade_common_plugin/common/widget/goods_view';
import {
  BlockInfo,
  type BodyRow,
  SplitLine,
  TextInfo,
} from '@/trade_common_plugin/feature/order/model/body_row/body_row';
import { GoodsInfo } from '@/trade_common_plugin/feature/order/model/body_row/goods_info';
import { NormalInfo } from '@/trade_common_plugin/feature/order/model/body_row/normal_info';
import { OrderInfo } from '@/trade_common_plugin/feature/order/model/body_row/order_info';
import {
  OrderPayInfo,
  OrderPriceInfo,
} from '@/trade_common_plugin/feature/order/model/body_row/order_price_info';
import { OrderDetailAction } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_action';
import type { OrderDetailState } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_state';
import { OrderPayView, OrderPriceView } from './amount_views';
import { NormalView } from './normal_view';
import { BlockView, OrderInfoView, SplitView, TextInfoView } from './text_views';

interface Props {
  row: BodyRow;
  state: OrderDetailState;
  dispatch: Dispatch;
}

/** One row of a card, by its kind. */
export function SectionRow({ row, state, dispatch }: Props) {
  // Wraps the event, null included, as one action, so that the goods and box views needn't know
  // the dispatcher.
  const onEvent = (event: string | null) => dispatch(OrderDetailAction.eventHandle(event));
  // instanceof looks at the class, so a plain object with the same fields matches nothing. The
  // first match wins.
  if (row instanceof NormalInfo) return <NormalView info={row} state={state} dispatch={dispatch} />;
  if (row instanceof GoodsInfo) return <GoodsView goods={row} onEvent={onEvent} />;
  if (row instanceof OrderPriceInfo) return <OrderPriceView info={row} />;
  if (row instanceof OrderPayInfo) return <OrderPayView info={row} />;
  if (row instanceof OrderInfo) return <OrderInfoView info={row} />;
  if (row instanceof BlockInfo) return <BlockView info={row} onEvent={onEvent} />;
  if (row instanceof TextInfo) return <TextInfoView info={row} />;
  // A kind that none of the tests knows draws nothing instead of failing.
  return row instanceof SplitLine ? <SplitView /> : null;
}

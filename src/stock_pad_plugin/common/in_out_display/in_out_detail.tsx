/*
 * Lays out an opened order from top to bottom: header, refusal notice, basic facts and the table
 * of goods. What differs between pages comes from `display`, and whatever the clerk asks for
 * leaves through `dispatch`.
 */
import { useMemo } from 'preact/compat';
import { GoodsGrid } from '@/common_plugin/widget/goods_grid';
import { InOutOrderStatus } from '@/stock_common_plugin/feature/inout/model/in_out_order_status';
import { Basic } from '../widget/stock_receipt/detail/basic';
import { Goods } from '../widget/stock_receipt/detail/goods';
import { Header, Notice } from '../widget/stock_receipt/detail/sections';
import type { OpenOrder } from '../widget/stock_receipt/display_main/order_display_kind';
import type { InOutDisplay, InOutDisplayShop, Order } from './in_out_display';
import { goodsColumns } from './in_out_goods';
import { statusText } from './in_out_texts';

interface Props extends OpenOrder<Order, InOutDisplayShop> {
  display: InOutDisplay;
}

/**
 * The refusal reason is passed on only while the order is rejected, so one that still hangs on an
 * order in another status stays hidden.
 */
export function InOutDetail({ display, order, shop, dispatch, sideways }: Props) {
  const { isLotManageEnable } = shop;
  // The columns keep their identity until one of these three changes. The order needn't be among
  // them, since each cell reads from the line it is given.
  const columns = useMemo(
    () => goodsColumns(display, isLotManageEnable, dispatch),
    [display, isLotManageEnable, dispatch],
  );
  return (
    <>
      <Header title={statusText(order.status, display)} billNo={order.bizBillNo ?? ''} dispatch={dispatch} />
      <Notice text={order.status === InOutOrderStatus.rejected ? order.refusedReason : null} />
      <Basic items={display.basic(order, dispatch)} />
      <Goods title="商品信息" summary={display.summary(order)}>
        <GoodsGrid columns={columns} lines={order.goods ?? []} sideways={sideways} />
      </Goods>
    </>
  );
}

/*
 * Shows the goods picker next to an order and wraps its search, so that stock is looked up along
 * with the goods found. A kind may bring its own search; otherwise the library is used. The key is
 * made of the warehouses, so a change of them mounts the picker afresh.
 */
import type { SupplyReceiptBiz } from '@/stock_common_plugin/common/definition/receipt';
import { sendStockSearchGoodsDuration } from '@/stock_common_plugin/common/utils/event_tracker/event_tracker';
import type { Dispatch } from '@/toolkit/page_store';
import { fromLibrary } from '../goods_select/goods_select_state';
import { StockReceiptGoodsSelect } from '../goods_select/stock_receipt_goods_select';
import { warehousesOf } from '../line_stock';
import type { GoodsPicking } from './order_edit_kind';
import { type AnyOrder, OrderEditAction } from './order_edit_state';

interface Props {
  kind: GoodsPicking<AnyOrder> & { bizType: SupplyReceiptBiz };
  state: AnyOrder;
  dispatch: Dispatch;
}

/** The goods to choose from, beside the order. */
export function SelectPane({ kind, state, dispatch }: Props) {
  const { createGoodsRequest = fromLibrary, ...picker } = kind.picker?.(state) ?? {};
  return (
    <StockReceiptGoodsSelect
      key={warehousesOf(state)?.join()}
      abilityCode={kind.abilityCode}
      goodsList={state.goodsList}
      {...picker}
      createGoodsRequest={async (asked) => {
        const start = Date.now();
        // Null ids are dropped, but a list of only nulls becomes an empty one, which still takes
        // the awaited branch below; only a missing list does not.
        const warehouseIds = warehousesOf(state)?.filter((id) => id !== null);
        if (asked.pageNo === 1) state.tileStock.renew();
        const found = await createGoodsRequest({ ...asked, warehouseIds });
        if (warehouseIds) await state.tileStock.prepareForSender(state, found.items ?? []);
        else state.tileStock.prepare(state, found.items ?? []);
        // The time includes the wait for stock in the awaited branch.
        sendStockSearchGoodsDuration(Date.now() - start, kind.bizType);
        return found;
      }}
      onSpuSelect={(spu) => dispatch(OrderEditAction.onSpuSelect(spu))}
    />
  );
}

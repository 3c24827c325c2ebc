/*
 * Draws the bar that acts on the ticked goods of the stock list. It keeps no state of its own: the
 * count and the tick for all come from the page's state, and a press goes back as an action.
 */
import { KQButton, KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { Action } from '@/toolkit/page_store';
import { SelectAll } from '../../common/widget/select_all/select_all';
import style from './bulk_operation_bar.module.css';
import { goods, SellableStockAction, type StockProps } from './sellable_stock_state';

/** What can be done with all ticked goods. */
export function BulkOperationBar({ state, dispatch }: StockProps) {
  // Counts goods and not SKUs, unlike the limit on a selection: three goods of 20 SKUs show 已选 3,
  // and are still refused, as 60 is over 50.
  const count = state.goods.tickedItems.length;
  const button = (title: string, action: Action) => (
    <KQButton title={title} size="large" type="ghost" onPressed={() => dispatch(action)} />
  );
  return (
    <section className={style.bar}>
      <SelectAll
        title="全选"
        isSelectAll={state.isAllSelected}
        onChanged={(all) => dispatch(goods.tickAll(all))}
      >
        {count > 0 && <span className={style.count}>已选 {count}</span>}
      </SelectAll>
      {button('批量改库存', SellableStockAction.onBatchEditStock())}
      {button('打印', SellableStockAction.onPrint())}
      <button
        type="button"
        className={style.ratio}
        aria-label="查看渠道库存比例"
        {...usePress(() => dispatch(SellableStockAction.openRatioDialog()))}
      >
        <KQIcon icon={KQIcons.information} size={20} />
      </button>
    </section>
  );
}

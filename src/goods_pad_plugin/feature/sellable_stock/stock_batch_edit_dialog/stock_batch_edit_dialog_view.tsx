/*
 * Draws the batch dialog: buttons that set one figure for many SKUs, a long list of SKU rows, and
 * a foot to cancel or save. Rows and buttons work through actions, and the new state comes back as
 * props. A batch button first asks for a value on the stock keypad and dispatches it after that.
 * Saving goes out as an action whose effect closes the dialog, whereas cancelling closes it right
 * here, without ids.
 */
import { useRef } from 'preact/compat';
import type { SellableStockType } from '@/goods_common_plugin/feature/goods_manager/model/shop_stock_models';
import {
  KQButton,
  KQCupertinoPageScaffold,
  KQIcon,
  KQIcons,
  KQNavigationBar,
  usePress,
} from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import { closePage } from '@/toolkit/page_container';
import type { ViewProps } from '@/toolkit/page_store';
import { StockKeyboardOverlay } from '../../../common/widget/stock_keyboard/stock_keyboard_overlay';
import { SkuStockRow } from './sku_stock_row';
import {
  rowIdOf,
  StockBatchEditDialogAction,
  type StockBatchEditDialogState,
} from './stock_batch_edit_dialog_state';
import style from './stock_batch_edit_dialog_view.module.css';

/**
 * Typed as a Record, so a new SellableStockType without a title doesn't compile.
 */
const batchTitles: Record<SellableStockType, string> = {
  total: '批量改可售库存',
  plan: '批量改计划库存',
  spot: '批量改现货库存',
};

export function StockBatchEditDialogView({ state, dispatch }: ViewProps<StockBatchEditDialogState>) {
  // Besides holding the batch buttons, this element is the anchor for the keypad and for closing
  // the page.
  const buttons = useRef<HTMLDivElement>(null);
  const changeAll = async (type: SellableStockType) => {
    // Precision is 0 because one value goes to counted and weighed goods alike, and a batch entry
    // isn't cut to a whole number later, unlike that of a row. On null nothing is dispatched and
    // the entries stay as they are.
    const value = await StockKeyboardOverlay.show(buttons.current as Element, { precision: 0 });
    if (value !== null) dispatch(StockBatchEditDialogAction.batchUpdateByField({ type, value }));
  };
  const rows = rowsOf(state.items, rowIdOf, (sku) => (
    <SkuStockRow sku={sku} entered={state.enteredOf(sku)} columns={state.columns} dispatch={dispatch} />
  ));
  return (
    <KQCupertinoPageScaffold
      navigationBar={<KQNavigationBar title="批量改库存" hasClose />}
      foot={
        <>
          <KQButton
            title="取消"
            size="large"
            type="ghost"
            expanded
            onPressed={() => closePage(buttons.current)}
          />
          <KQButton
            title="保存"
            size="large"
            type="fill"
            expanded
            onPressed={() => dispatch(StockBatchEditDialogAction.submit())}
          />
        </>
      }
    >
      <div ref={buttons} className={style.buttons}>
        {state.batchTypes.map((type) => (
          <BatchButton key={type} title={batchTitles[type]} onTap={() => changeAll(type)} />
        ))}
      </div>
      <LongList rows={rows} />
    </KQCupertinoPageScaffold>
  );
}

const BatchButton = ({ title, onTap }: { title: string; onTap: () => unknown }) => (
  <button type="button" className={style.button} {...usePress(onTap)}>
    {title}
    <KQIcon icon={KQIcons.editStock} size={16} />
  </button>
);

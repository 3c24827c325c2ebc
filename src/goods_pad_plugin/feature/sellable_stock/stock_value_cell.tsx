/*
 * Shows one stock figure of a goods in the list and decides what a tap on it does. The checks run
 * in order: can it be edited, are the settings there, is there permission, has the goods several
 * SKUs. Past these, the keypad asks for a value and submitStock carries it off.
 */
import { useRef } from 'preact/compat';
import { decimalsOf } from '@/goods_common_plugin/feature/goods_manager/model/measure_type';
import type { ShopGoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/shop_goods_model';
import { NO_PERMISSION } from '@/qel_biz_menu_plugin';
import { KQIcon, KQIcons, KQToast, usePress } from '@/qelkitplugins_ui';
import { StockKeyboardOverlay } from '../../common/widget/stock_keyboard/stock_keyboard_overlay';
import { editedIn, type StockColumn } from './definition/stock_columns';
import { goods as list, SellableStockAction, type StockProps } from './sellable_stock_state';
import style from './stock_value_cell.module.css';

interface Props extends StockProps {
  column: StockColumn;
  value: string | null;
  goods: ShopGoodsModel;
}

/** A figure of stock. A tap changes it, or opens the SKUs that it is the sum of. */
export function StockValueCell({ column, value, goods, state, dispatch }: Props) {
  const figure = useRef<HTMLElement>(null);
  // While the settings load there is no type, so the cell is plain text without the edit icon and
  // takes no tap.
  const type = state.settings.isLoading ? null : editedIn(column, goods);
  const change = async () => {
    const cell = figure.current as Element;
    if (!type) return;
    // Which figures can be changed is known only with the settings: the next tap counts.
    if (!state.settings.value) return dispatch(SellableStockAction.askForSettings());
    if (!state.shopSettings.hasEditPermission) return KQToast.showError(cell, NO_PERMISSION);
    const { itemId } = goods;
    // With 3 SKUs the tap leads to the batch page. With 1, or with no count, the figure is changed
    // here.
    if ((goods.skuNum ?? 0) > 1)
      return dispatch(SellableStockAction.shouldJumpInToBatchEditPage({ itemId, type }));
    void dispatch(list.hold(goods));
    const typed = await StockKeyboardOverlay.show(cell, { precision: decimalsOf(goods.measureType) });
    if (typed !== null) await dispatch(SellableStockAction.submitStock({ itemId, type, value: typed }));
  };
  // A hook, so it must run before the early return below: whether there is a type can change from
  // one render to the next.
  const press = usePress(change);
  const content = (
    <>
      <span>{column.title}</span>
      <b ref={figure}>
        {value ?? '-'}
        {type && <KQIcon icon={KQIcons.editStock} size={16} />}
      </b>
    </>
  );
  if (!type) return <div className={style.cell}>{content}</div>;
  return (
    <button type="button" className={style.cell} {...press}>
      {content}
    </button>
  );
}

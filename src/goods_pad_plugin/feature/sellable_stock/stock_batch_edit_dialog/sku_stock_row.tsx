/*
 * Shows one SKU of the batch dialog: picture, name and a cell for each stock column. The figures
 * come from stockTexts, which lays the entered values over those that came and adds up the total
 * again, so a change in one cell can alter another: planned stock of 12 instead of 10, beside 60
 * outer and 28 spot, turns a total of 98 into 100. The row keeps nothing itself. A new value is
 * dispatched and comes back through `entered`.
 */
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import type { GoodsSkuModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_sku_model';
import { decimalsOf } from '@/goods_common_plugin/feature/goods_manager/model/measure_type';
import type { EnteredStock } from '@/goods_common_plugin/feature/goods_manager/model/shop_stock_models';
import { KQStepperView } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { editedIn, type StockColumn } from '../definition/stock_columns';
import { stockTexts } from './entered_stock';
import style from './sku_stock_row.module.css';
import { StockBatchEditDialogAction } from './stock_batch_edit_dialog_state';

interface Props {
  sku: GoodsSkuModel;
  entered: EnteredStock;
  columns: readonly StockColumn[];
  dispatch: Dispatch;
}

export function SkuStockRow({ sku, entered, columns, dispatch }: Props) {
  const texts = stockTexts(sku, entered);
  // The same figures with nothing entered. They tell the stepper whether a figure was missing from
  // the start, which `texts` can't tell once a value has been entered.
  const asItCame = stockTexts(sku, {});
  return (
    <div className={style.row}>
      <GoodsPicture url={sku.picture} size={80} />
      <div className={style.name}>
        <p className={style.title}>{sku.name}</p>
        {sku.specifications && <p className={style.note}>{sku.specifications}</p>}
        <p className={style.note}>{sku.barcode}</p>
      </div>
      {columns.map((column) => {
        // Without a type the figure can't be changed for this SKU and is plain text, with '-' for
        // a missing one.
        const type = editedIn(column, sku);
        const value = texts[column.type];
        return (
          <div key={column.type} className={style.stock} data-fixed={column.isFixed || undefined}>
            <p className={style.note}>{column.title}</p>
            {type ? (
              <KQStepperView
                type="Square"
                value={value ?? ''}
                allowEmpty={asItCame[column.type] === null && 'unknown'}
                minValue="0"
                maxValue="999999"
                decimalRange={decimalsOf(sku.pricingStrategy)}
                readOnly
                stepperHeight={44}
                minInputWidth={65}
                autoStretch
                onChanged={(next) =>
                  dispatch(StockBatchEditDialogAction.updateItemStock({ sku, type, value: next }))
                }
              />
            ) : (
              <b>{value ?? '-'}</b>
            )}
          </div>
        );
      })}
    </div>
  );
}

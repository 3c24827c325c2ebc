/*
 * Builds the columns of the goods grid and the cells that change something in place. Cells get
 * their row and dispatch, and send ticks, typed prices and typed stock as actions. Whether a row
 * is ticked comes through a context instead, so the columns need not be built anew for each tick.
 */
import { createContext, useContext } from 'preact/compat';
import { fixedText } from '@/common_plugin/utils/number_text';
import type { GoodsColumn } from '@/common_plugin/widget/goods_grid';
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { NumberKeyboardTextField } from '@/common_plugin/widget/number_keyboard_text_field/number_keyboard_text_field';
import type { GoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/goods_model';
import { CheckMark, usePress } from '@/qelkitplugins_ui';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { Dispatch, RowKey } from '@/toolkit/page_store';
import { SelectAll } from '../../../common/widget/select_all/select_all';
import style from './goods_columns.module.css';
import { GoodsManagerHomeAction, goods } from './goods_manager_home_state';
import { GoodsOperations } from './goods_operations';
import { MAX_PRICE, MAX_STOCK } from './quick_change';

/** All columns stand side by side on the smallest tablet; each gets a share of what a larger one has more. */
const smallest = 1024;

/** The keys of the ticked goods: a tick draws its own cell, and no other line. */
export const TickedGoods = createContext<ReadonlySet<RowKey>>(new Set());

export function goodsColumns(dispatch: Dispatch, isSelectAll: boolean): GoodsColumn<GoodsModel>[] {
  // On a screen 1280 wide this is 256, which makes the name column 152 + 76.8 = 228.8. Below 1024
  // it stays 0, so no column shrinks under its base width. The width is read when the columns are
  // built; resizing the window does not by itself build them again.
  const more = Math.max(0, window.innerWidth - smallest);
  return [
    {
      title: (
        <SelectAll
          title="商品"
          isSelectAll={isSelectAll}
          onChanged={(all) => dispatch(GoodsManagerHomeAction.selectAllGoods(all))}
        />
      ),
      width: 116,
      fixed: 'left',
      cell: (goods) => <SelectGoods goods={goods} dispatch={dispatch} />,
    },
    { title: '', width: 152 + more * 0.3, fixed: 'left', cell: (goods) => <Name goods={goods} /> },
    { title: '状态', width: 66, cell: ({ isDisplay }) => (isDisplay === 1 ? '已上架' : '已下架') },
    {
      title: '分组',
      width: 88 + more * 0.2,
      cell: ({ categoryName }) => <p className={style.line}>{categoryName}</p>,
    },
    { title: '规格数', width: 68 + more * 0.1, cell: ({ skuSize }) => skuSize ?? 0 },
    {
      title: '价格(元)',
      width: 120 + more * 0.2,
      cell: (goods) => <Price goods={goods} dispatch={dispatch} />,
    },
    { title: '库存', width: 112, cell: (goods) => <Stock goods={goods} dispatch={dispatch} /> },
    {
      title: '操作',
      width: 172,
      fixed: 'right',
      cell: (goods) => <GoodsOperations goods={goods} dispatch={dispatch} />,
    },
  ];
}

interface CellProps {
  goods: GoodsModel;
  dispatch: Dispatch;
}

/**
 * The prop is renamed to row because the body needs the imported goods, with its keyOf and tick.
 */
function SelectGoods({ goods: row, dispatch }: CellProps) {
  // The ticks are keys, not rows, so a row object that a reload has replaced is still found.
  const isTicked = useContext(TickedGoods).has(goods.keyOf(row));
  return (
    <button
      type="button"
      aria-pressed={isTicked}
      aria-label={row.title ?? ''}
      className={style.select}
      {...usePress(() => dispatch(goods.tick(row)))}
    >
      <CheckMark value={isTicked} />
      <GoodsPicture url={row.imageUrl} size={60} />
    </button>
  );
}

const Name = ({ goods }: Pick<CellProps, 'goods'>) => (
  <div className={style.name}>
    <p>{goods.title}</p>
    <p>{goods.barCode}</p>
  </div>
);

function Price({ goods: row, dispatch }: CellProps) {
  const price = StockNumberConvert.toPriceStrForShow(row.price, 2);
  // Goods with a skuSize above 0 show their price as plain text; a field is offered where it is 0
  // or missing.
  if (row.skuSize) return price;
  // Compared as numbers, since the text may differ for the same price: 13 typed over 13.00 sends
  // nothing. Null sends nothing either.
  const change = (typed: string | null) =>
    typed !== null &&
    Number(typed) !== Number(price) &&
    dispatch(GoodsManagerHomeAction.goodsQuickChangePrice({ goods: row, typed }));
  return (
    <NumberKeyboardTextField
      label="价格"
      value={price}
      maxValue={MAX_PRICE}
      precision={2}
      onOpened={() => dispatch(goods.hold(row))}
      onDismiss={change}
    />
  );
}

function Stock({ goods: row, dispatch }: CellProps) {
  const precision = row.isWeighed ? 3 : 0;
  // The model counts stock in thousandths: 2500 is 2.5, given three decimals for weighed goods and
  // none for others. Without a summary the stock counts as 0.
  const stock = fixedText((row.stockSummary?.offlineStock ?? 0) / 1000, precision);
  if (row.skuSize) return stock;
  // Here null alone is dropped; unlike in Price, an amount equal to the one shown is dispatched
  // too.
  const change = (typed: string | null) =>
    typed !== null && dispatch(GoodsManagerHomeAction.goodsQuickChangeStock({ goods: row, typed }));
  return (
    <NumberKeyboardTextField
      label="库存"
      value={stock}
      maxValue={MAX_STOCK}
      precision={precision}
      onOpened={() => dispatch(goods.hold(row))}
      onDismiss={change}
    />
  );
}

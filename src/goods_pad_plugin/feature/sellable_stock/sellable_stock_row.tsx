/*
 * Draws one goods of the stock list: its picture and name, the stock by channel, and a cell for
 * each column that the shop shows. The columns come from the shop's settings, and the row picks
 * the matching text of the goods by the type of the column. A press on the goods dispatches a
 * tick, while the state and dispatch are handed on to the cells.
 */
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import type { ShopGoodsModel } from '@/goods_common_plugin/feature/goods_manager/model/shop_goods_model';
import { SellableStockChannel } from '@/goods_common_plugin/feature/shop_sellable_stock/definition/sellable_stock_channel';
import { CheckMark, usePress } from '@/qelkitplugins_ui';
import type { StockColumn } from './definition/stock_columns';
import style from './sellable_stock_row.module.css';
import { goods as list, type StockProps } from './sellable_stock_state';
import { StockValueCell } from './stock_value_cell';

interface Props extends StockProps {
  /**
   * The list's loader is imported as list, because goods is the single row here.
   */
  goods: ShopGoodsModel;
}

/**
 * Has an entry for each type a column can have, so a new type won't compile without its text. Spot
 * depends on the goods: with outside stock the inner figure is shown, otherwise the plain one.
 */
const stockTexts = (goods: ShopGoodsModel): Record<StockColumn['type'], string | null> => ({
  total: goods.totalStockNumStr,
  outer: goods.outerStockNumStr,
  plan: goods.innerPlanStockNumStr,
  spot: goods.hasOutStock ? goods.innerSpotStockNumStr : goods.spotStockNumStr,
});

export function SellableStockRow({ goods, state, dispatch }: Props) {
  const texts = stockTexts(goods);
  return (
    <div className={style.row}>
      <Goods goods={goods} state={state} dispatch={dispatch} />
      <Channels goods={goods} />
      {state.shopSettings.columns.map((column) => (
        <StockValueCell
          key={column.type}
          column={column}
          value={texts[column.type]}
          goods={goods}
          state={state}
          dispatch={dispatch}
        />
      ))}
    </div>
  );
}

/** Can be ticked, unless it was searched for. */
function Goods({ goods, state, dispatch }: Props) {
  // Called ahead of the early return for a search, so that the hooks run in the same order whether
  // or not a keyword is set.
  const press = usePress(() => dispatch(list.tick(goods)));
  const isTicked = state.goods.isTicked(goods);
  const content = (
    <>
      <GoodsPicture url={goods.imageUrl} size={80} />
      <span className={style.name}>
        <span>{goods.title}</span>
        <small>规格：{goods.skuNum ?? 0}</small>
      </span>
    </>
  );
  // Goes by the keyword that the list was asked with, and not by what stands in the search box.
  if (state.goods.asked.keyword) return <div className={style.goods}>{content}</div>;
  return (
    <button type="button" aria-pressed={isTicked} className={style.goods} {...press}>
      <CheckMark value={isTicked} />
      {content}
    </button>
  );
}

/**
 * The safety stock belongs to the goods and not to a channel, so it is added under the offline
 * channel alone. A missing name or figure shows as a dash, while a stock of "0" is kept.
 */
const Channels = ({ goods }: { goods: ShopGoodsModel }) => (
  <dl className={style.channels}>
    {goods.channelStocks?.map(({ channel, channelName, totalStockNumStr }) => (
      <div key={channel}>
        <dt>{channelName ?? '-'}：</dt>
        <dd>{totalStockNumStr ?? '-'}</dd>
        {channel === SellableStockChannel.OFFLINE.id && (
          <>
            <dt>-安全库存：</dt>
            <dd>{goods.safeStockNumStr ?? '-'}</dd>
          </>
        )}
      </div>
    ))}
  </dl>
);

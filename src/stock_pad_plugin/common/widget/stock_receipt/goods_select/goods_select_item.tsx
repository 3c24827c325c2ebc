/*
 * Draws one goods as a tile with its name, number and stock, or the reason why it cannot be picked
 * in place of the stock. A press either hands the goods and the tile element to the page or shows
 * that reason.
 */
import { createContext, useContext } from 'preact/compat';
import { KQIcon, KQIcons, KQToast, usePress } from '@/qelkitplugins_ui';
import { StockNumberConvert } from '@/stock_common_plugin/common/utils/convert/stock_number_convert';
import type { GoodsSpuModel } from '@/stock_common_plugin/feature/select_goods/model/goods_spu_model';
import style from './goods_select.module.css';
import type { GoodsSelectState } from './goods_select_state';

/** The goods that the order has. Only the tiles are drawn again when it changes. */
export const SelectedGoods = createContext<ReadonlySet<GoodsSpuModel['spuId']>>(new Set());

interface Props {
  spu: GoodsSpuModel;
  props: GoodsSelectState['props'];
}

/** One goods to pick. */
export function GoodsSelectItem({ spu, props }: Props) {
  const isSelected = useContext(SelectedGoods).has(spu.spuId);
  const { unavailableText, stockText, badgeOf } = props.current;
  // The server's tag comes first, and the page is asked only where that is empty. An empty text
  // from either counts as available.
  const unavailable = spu.unavailableTag || unavailableText?.(spu);
  const stock = stockText?.(spu) ?? StockNumberConvert.toAmountStr(spu.stockNum);
  // The button is not disabled, since a press has to tell the reason. The handler is looked up at
  // the press, so it is the page's latest one even if the tile was not drawn again.
  const press = usePress(({ currentTarget }) =>
    unavailable ? KQToast.show(currentTarget, unavailable) : props.current.onSpuSelect(spu, currentTarget),
  );
  return (
    <button
      type="button"
      className={style.tile}
      aria-pressed={isSelected}
      data-unavailable={!!unavailable || undefined}
      {...press}
    >
      <b>{spu.name}</b>
      <span>{spu.spuNo}</span>
      <span>{unavailable || `库存：${stock} ${spu.unit ?? ''}`}</span>
      {isSelected &&
        (badgeOf ? (
          <span className={style.badge}>{badgeOf(spu)}</span>
        ) : (
          <KQIcon icon={KQIcons.selected} size={24} className={style.mark} />
        ))}
    </button>
  );
}

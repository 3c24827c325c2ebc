/*
 * Heads the stock edit page with the picture, name and stock line of the chosen SKU. While there
 * is none, a dash stands for the name and the stock line is empty.
 */
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import style from './goods_info.module.css';
import type { ShopStockProps } from './shop_stock_edit_state';

/** "库存 98 (店外供货 60 + 店内计划 10 + 店内现货 28)": its parts only where the shop tells them apart. */
function stockLine({ state: { sku }, goods: { headerConfig } }: ShopStockProps) {
  if (!sku) return null;
  // Parts that don't apply are falsy and filtered out. If none is left, the brackets go too, as in
  // "库存 98".
  const parts = [
    sku.hasOutStock && `店外供货 ${sku.outerStockStr ?? '-'}`,
    headerConfig.planStock && `店内计划 ${sku.innerPlanStockStr ?? '-'}`,
    headerConfig.spotStock && `店内现货 ${sku.innerSpotStockStr ?? '-'}`,
  ].filter(Boolean);
  return `库存 ${sku.stockNumStr ?? '-'}${parts.length > 0 ? ` (${parts.join(' + ')})` : ''}`;
}

export const GoodsInfo = (props: ShopStockProps) => (
  <header className={style.info}>
    <GoodsPicture url={props.state.sku?.picture ?? null} size={72} />
    <div>
      <h1>{props.state.sku?.name ?? '—'}</h1>
      <p>{stockLine(props)}</p>
    </div>
  </header>
);

/*
 * Draws one line of an order's goods from texts that are already formatted: picture, name with
 * specification and buyer's note, then price and number.
 */
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import type { KQTradeListOrderListItemGoodsViewModel } from '../order_row_view_model';
import style from './goods_line.module.css';

export function GoodsLine({ goods }: { goods: KQTradeListOrderListItemGoodsViewModel }) {
  // The specification and the note take no room when empty. The last text on the right has one
  // place for two states: a refund replaces the delivery status, which shows only when there is no
  // refund text.
  const { imgUrl, name, skuDesc, buyerMemoDesc, priceDesc, numDesc } = goods;
  return (
    <div className={style.line}>
      <GoodsPicture url={imgUrl} size={60} />
      <div className={style.name}>
        <p className={style.title}>{name}</p>
        {skuDesc && <p className={style.spec}>{skuDesc}</p>}
        {buyerMemoDesc && (
          <p className={style.memo}>
            商品备注：<em>{buyerMemoDesc}</em>
          </p>
        )}
      </div>
      <div className={style.price}>
        <p>{priceDesc}</p>
        <small>{numDesc}</small>
        {goods.refundStateDesc ? (
          <small className={style.refund}>{goods.refundStateDesc}</small>
        ) : (
          <small>{goods.deliveryStatusDesc}</small>
        )}
      </div>
    </div>
  );
}

/*
 * Draws one line of goods: picture, title and other texts, prices, and below them the operations.
 * The whole line sends its own event when tapped, while the texts and operations get the same
 * onEvent for theirs, so everything reaches the page through one callback.
 */
import { GoodsPicture } from '@/common_plugin/widget/goods_picture/goods_picture';
import { usePress } from '@/qelkitplugins_ui';
import {
  GoodsOperations,
  type OnGoodsEvent,
  OtherInfoLine,
  PriceItem,
} from '@/trade_common_plugin/common/widget/goods_parts';
import type { GoodsInfo } from '@/trade_common_plugin/feature/order/model/body_row/goods_info';
import style from './kq_trade_detail_goods.module.css';

/** A line of goods with its prices one below the other. */
export function KQTradeDetailGoods({ goods, onEvent }: { goods: GoodsInfo; onEvent: OnGoodsEvent }) {
  // Only null leaves the line without a press handler; an empty string still counts as an event
  // and would be sent. The lists of texts and prices may be missing, and then nothing is drawn for
  // them.
  const { imageUrl, title, otherInfos, rightPriceInfos, operations, event } = goods;
  return (
    <div {...usePress(event !== null && (() => onEvent(event)))}>
      <div className={style.goods}>
        <GoodsPicture url={imageUrl} size={62} />
        <div className={style.name}>
          <p>{title}</p>
          {otherInfos?.map((info, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: texts without an id
            <OtherInfoLine key={index} info={info} onEvent={onEvent} />
          ))}
        </div>
        <div className={style.prices}>
          {rightPriceInfos?.map((price, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: texts without an id
            <PriceItem key={index} price={price} />
          ))}
        </div>
      </div>
      <GoodsOperations operations={operations} onEvent={onEvent} />
    </div>
  );
}

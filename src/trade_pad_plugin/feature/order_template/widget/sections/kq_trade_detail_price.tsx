/*
 * Draws an amount with an optional second text below it. Where popoverData is there, the amount's
 * box gets an arrow and a press handler that opens the popover beside it; the title stays outside
 * that box.
 */
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import { AmountText } from '@/trade_common_plugin/common/widget/amount_text';
import { showPricePopover } from '@/trade_common_plugin/common/widget/price_popover';
import {
  OrderPriceFontSize,
  type OrderPriceInfo,
} from '@/trade_common_plugin/feature/order/model/body_row/order_price_info';
import style from './kq_trade_detail_price.module.css';

/** An amount of the order; a tap says how it comes about, where that is known. */
export function KQTradeDetailPrice({ priceInfo }: { priceInfo: OrderPriceInfo }) {
  const { title, content, subInfo, popoverData, needHighlight, contentFontSize } = priceInfo;
  // Made once and placed in one of two spots: after subInfo if there is one, else after the
  // amount. With "￥141.90" and a null subInfo it follows the amount.
  const arrow = popoverData && <KQIcon icon={KQIcons.right} size={14} />;
  // The popover is anchored to currentTarget, the box that holds the handler, not to the text
  // inside it that was hit.
  const press = usePress(popoverData && ((event) => void showPricePopover(event.currentTarget, popoverData)));
  return (
    <div className={style.price}>
      <span className={style.title}>{title}</span>
      <div className={style.amount} {...press}>
        {content !== null && (
          <p>
            <AmountText
              text={content}
              isHighlighted={needHighlight}
              isBig={contentFontSize === OrderPriceFontSize.Big}
            />
            {subInfo === null && arrow}
          </p>
        )}
        {subInfo !== null && (
          <p className={style.sub}>
            {subInfo}
            {arrow}
          </p>
        )}
      </div>
    </div>
  );
}

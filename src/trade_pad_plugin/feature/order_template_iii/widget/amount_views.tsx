/*
 * Draws prices and payments by one shared line, AmountLine, so both open the same popover and
 * format amounts alike. A payment adds the wide layout and, if extraContent isn't null, a
 * struck-through amount passed as children.
 */
import type { ReactNode } from 'preact/compat';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import { getPriceInfoColor } from '@/trade_common_plugin/common/utils/price_info_color';
import { AmountText } from '@/trade_common_plugin/common/widget/amount_text';
import { showPricePopover } from '@/trade_common_plugin/common/widget/price_popover';
import {
  type OrderPayInfo,
  OrderPriceFontSize,
  type OrderPriceInfo,
} from '@/trade_common_plugin/feature/order/model/body_row/order_price_info';
import style from './amount_views.module.css';

/** A part of the price. */
export const OrderPriceView = ({ info }: { info: OrderPriceInfo }) => <AmountLine info={info} />;

/** What was paid in one way, and in brackets what it would have been. */
export const OrderPayView = ({ info }: { info: OrderPayInfo }) => (
  <AmountLine info={info} isWide>
    {info.extraContent !== null && (
      <small>
        （<s>{info.extraContent}</s>）
      </small>
    )}
  </AmountLine>
);

interface Props {
  /**
   * Either kind will do, since only fields that both have are read from it.
   */
  info: OrderPriceInfo | OrderPayInfo;
  /** The title stands at the left edge, else before the amount. */
  isWide?: boolean;
  /**
   * Drawn inside the button after the amount, so a tap there opens the popover too. They appear
   * even when content is null.
   */
  children?: ReactNode;
}

/**
 * Without popoverData the button is disabled and has no arrow, but the arrow's span stays in
 * place. The colour applies to the title, not to the amount. An isWide of false or undefined
 * leaves the data-wide attribute out altogether.
 */
function AmountLine({ info, isWide, children }: Props) {
  const { title, content, color, popoverData, needHighlight, contentFontSize } = info;
  // The popover is anchored to the whole button, whichever part of it was tapped.
  const press = usePress(popoverData && ((event) => void showPricePopover(event.currentTarget, popoverData)));
  return (
    <div className={style.line} data-wide={isWide || undefined}>
      <span style={{ color: getPriceInfoColor(color) }}>{title}</span>
      <button type="button" className={style.amount} disabled={!popoverData} {...press}>
        <span>
          {content !== null && (
            <AmountText
              text={content}
              isHighlighted={needHighlight}
              isBig={contentFontSize === OrderPriceFontSize.Big}
              isWhole
            />
          )}
          {children}
        </span>
        <span className={style.arrow}>{popoverData && <KQIcon icon={KQIcons.right} size={18} />}</span>
      </button>
    </div>
  );
}

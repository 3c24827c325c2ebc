/*
 * Draws the plainer rows of an order: a list of titles with their contents, a box of text that may
 * be tapped, and a dividing line. The titles in one list serve as keys, so they have to differ
 * from each other.
 */
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { BlockInfo } from '@/trade_common_plugin/feature/order/model/body_row/body_row';
import type { OrderInfo } from '@/trade_common_plugin/feature/order/model/body_row/order_info';
import style from './kq_trade_detail_texts.module.css';

/** Numbers and times, one below the other. */
export const KQTradeDetailOrderInfo = ({ orderInfo }: { orderInfo: OrderInfo }) => (
  <dl className={style.numbers}>
    {orderInfo.orderInfos?.map(({ title, content }) => (
      <div key={title}>
        <dt>{title}</dt>
        <dd>{content}</dd>
      </div>
    ))}
  </dl>
);

interface BlockProps {
  info: BlockInfo;
  /**
   * Called with the box's own event, and only when that isn't null; without one the box has
   * neither a press handler nor an arrow.
   */
  onEvent: (event: string | null) => unknown;
}

/** A blue box that leads somewhere. */
export const KQTradeDetailBlockInfo = ({ info: { content, desc, event }, onEvent }: BlockProps) => (
  <div className={style.block} {...usePress(event !== null && (() => onEvent(event)))}>
    <div>
      {content !== null && <p>{content}</p>}
      {desc !== null && <small>{desc}</small>}
    </div>
    {event !== null && <KQIcon icon={KQIcons.right} size={16} />}
  </div>
);

export const KQTradeDetailSeperator = () => <hr className={style.line} />;

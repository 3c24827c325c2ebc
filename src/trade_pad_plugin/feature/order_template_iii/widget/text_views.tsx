/*
 * Holds the plain rows of an order's card: pairs of label and value, a box, a divider and a
 * heading. They draw what the model holds and keep no state. Two of them react to a press: a pair
 * may copy its value, and a box hands its event to whoever drew it.
 */
import { copyText } from '@/common_plugin/utils/copy_text';
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { BlockInfo, TextInfo } from '@/trade_common_plugin/feature/order/model/body_row/body_row';
import type {
  OrderInfo,
  SingleOrderInfo,
} from '@/trade_common_plugin/feature/order/model/body_row/order_info';
import style from './text_views.module.css';

/** Numbers and times, two in a line. */
export const OrderInfoView = ({ info }: { info: OrderInfo }) => (
  <dl className={style.numbers}>
    {info.orderInfos?.map((one, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: two may have the same title
      <Pair key={index} info={one} />
    ))}
  </dl>
);

/**
 * A component of its own, because usePress is a hook and can't be called inside a map over a list
 * whose length may change.
 */
function Pair({ info: { title, content, operation } }: { info: SingleOrderInfo }) {
  const copy = usePress(
    operation?.code === 'click_copy' && ((event) => copyText(event.currentTarget, content ?? '', '已复制')),
  );
  return (
    <div {...copy}>
      <dt>{title}</dt>
      <dd>{content}</dd>
    </div>
  );
}

interface BlockProps {
  info: BlockInfo;
  /**
   * Gets a string, never null: BlockView calls it only when the box has an event.
   */
  onEvent: (event: string) => unknown;
}

/** A grey box that may lead somewhere. */
export const BlockView = ({ info: { content, desc, event }, onEvent }: BlockProps) => (
  <div className={style.block} {...usePress(event !== null && (() => onEvent(event)))}>
    <div>
      <p>{content}</p>
      <small>{desc}</small>
    </div>
    {event !== null && <KQIcon icon={KQIcons.right} size={18} />}
  </div>
);

export const SplitView = () => <hr className={style.split} />;

export const TextInfoView = ({ info }: { info: TextInfo }) => <h3 className={style.heading}>{info.title}</h3>;

/*
 * Draws the pieces that make up a line of goods: its price texts, the lines below its name and its
 * buttons. A tap does nothing by itself here: the event text of what was tapped goes up through
 * onEvent, and the caller decides what follows. The event of a link first passes through
 * locatedEvent together with the tapped element, while that of an operation goes up unchanged.
 */
import { KQButton } from '@/qelkitplugins_ui';
import type { GoodsButton, OtherInfo, PriceInfo } from '../../feature/order/model/body_row/goods_info';
import { locatedEvent } from '../utils/order_event';
import { getPriceInfoColor } from '../utils/price_info_color';
import style from './goods_parts.module.css';
import { TapButton } from './tap_button';

export type OnGoodsEvent = (event: string) => unknown;

/** One price text of a goods line. */
export const PriceItem = ({ price: { content, color, needUnderline } }: { price: PriceInfo }) => (
  <span
    className={style.price}
    style={{ color: getPriceInfoColor(color) }}
    data-color={color}
    data-former={needUnderline || undefined}
  >
    {content}
  </span>
);

/** A line below the name of the goods: a text, tags, links. */
export function OtherInfoLine({ info, onEvent }: { info: OtherInfo; onEvent: OnGoodsEvent }) {
  // Only a null title is left out; an empty one still gets its span. A button without an event
  // becomes bold text that can't be tapped.
  const { title, tags, buttons } = info;
  return (
    <div className={style.other}>
      {title !== null && <span>{title}</span>}
      {tags?.map((tag) => (
        <em key={tag}>{tag}</em>
      ))}
      {buttons?.map(({ title: text, event }) =>
        event ? (
          <TapButton key={text} onTap={(button) => onEvent(locatedEvent(event, button))}>
            {text}
          </TapButton>
        ) : (
          <b key={text}>{text}</b>
        ),
      )}
    </div>
  );
}

interface OperationsProps {
  /**
   * Null and an empty list both draw nothing, not even the surrounding div.
   */
  operations: readonly GoodsButton[] | null;
  onEvent: OnGoodsEvent;
}

/** What can be done with the line. */
export const GoodsOperations = ({ operations, onEvent }: OperationsProps) =>
  operations?.length ? (
    <div className={style.operations}>
      {operations.map(({ title, event }, index) => (
        <KQButton
          // biome-ignore lint/suspicious/noArrayIndexKey: two buttons may have the same title
          key={index}
          title={title ?? ''}
          size="small"
          type="ghost"
          onPressed={() => event && onEvent(event)}
        />
      ))}
    </div>
  ) : null;

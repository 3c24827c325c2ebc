import { usePress } from '@/qelkitplugins_ui';
import type { KQTradeListOrderListItemViewModel } from '../order_row_view_model';
import { FulfillBlock, type FulfillEvents } from './fulfill_block';
import { GoodsLine } from './goods_line';
import style from './order_row.module.css';
import { OrderRowHeader } from './order_row_header';
import { PrintCountWidget } from './print_count_widget';

export interface OrderRowLook {
  /** As on a tablet; else as on a phone. Default: true. */
  isPad?: boolean;
  /** A marked row is blue, in place of a blue frame. */
  withBgStyle?: boolean;
  /** Rows are ticked, in place of opened. */
  isMultiSelectMode?: boolean;
}

interface Props extends OrderRowLook, FulfillEvents {
  item: KQTradeListOrderListItemViewModel;
  isMarked: boolean;
  onTap: () => unknown;
}

/** An order in a list: what it is, how it gets to the buyer, its goods, and what was paid. */
export function OrderRow(props: Props) {
  const { item, isMarked, onTap, isPad = true, withBgStyle, isMultiSelectMode = false } = props;
  const { header, fulfill, goods, payments } = item;
  return (
    <article
      className={style.row}
      data-phone={!isPad || undefined}
      data-flat={withBgStyle || undefined}
      aria-current={(isMarked && !isMultiSelectMode) || undefined}
      aria-label={header?.orderNo ?? undefined}
      {...usePress(onTap)}
    >
      <PrintCountWidget printCount={header?.printTimes ?? 0} />
      {header && (
        <OrderRowHeader
          header={header}
          isPad={isPad}
          tick={isMultiSelectMode ? { value: isMarked, onChanged: onTap } : null}
        />
      )}
      {fulfill && <FulfillBlock {...props} fulfill={fulfill} encryptStr={item.encryptStr} isPad={isPad} />}
      {goods?.map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the lines of an order don't change places
        <GoodsLine key={index} goods={line} />
      ))}
      <p className={style.payments}>
        {payments.map(({ text, fontSize, isBold }) => (
          <span key={text} style={{ fontSize }} data-bold={isBold || undefined}>
            {text}
          </span>
        ))}
      </p>
    </article>
  );
}

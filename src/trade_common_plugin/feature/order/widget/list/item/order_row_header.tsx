/*
 * Draws the top of an order's row: the sale way, the time, the number and the status, with a
 * checkbox when rows are ticked. On a phone the order number moves to a second line of its own,
 * with a button to copy it.
 */
import { KQCheckBoxV3 } from '@/qelkitplugins_ui';
import { CopyButton } from '../../../../../common/widget/copy_button';
import { SmallTag } from '../../../../../common/widget/small_tag';
import type { KQTradeListOrderListItemHeaderViewModel } from '../order_row_view_model';
import style from './order_row_header.module.css';

interface Props {
  header: KQTradeListOrderListItemHeaderViewModel;
  isPad: boolean;
  /** Only where rows are ticked. */
  tick: { value: boolean; onChanged: () => unknown } | null;
}

export function OrderRowHeader({ header, isPad, tick }: Props) {
  // The filter drops absent parts before joining, so no separator is left over. With the time
  // 10:24 and the number E1 a tablet shows "10:24 ｜ E1", a phone only "10:24".
  const { saleWayDesc, createTime, orderNo, statusDesc, isModifyLogistics } = header;
  return (
    <header className={style.header}>
      <div className={style.line}>
        {tick && <KQCheckBoxV3 aria-label={orderNo ?? '订单'} {...tick} />}
        {saleWayDesc && <SmallTag text={saleWayDesc} />}
        <span className={style.numbers}>
          {[createTime, isPad ? orderNo : null].filter(Boolean).join(' ｜ ')}
        </span>
        <strong>{statusDesc}</strong>
      </div>
      {!isPad && orderNo && (
        <div className={style.line}>
          {orderNo}
          <CopyButton text={orderNo} />
          {isModifyLogistics && <em>收货信息变更</em>}
        </div>
      )}
    </header>
  );
}

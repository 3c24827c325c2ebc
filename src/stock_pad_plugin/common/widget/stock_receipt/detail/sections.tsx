/*
 * Draws the status line, the notice and the parcel line of an order from plain props. They keep no
 * state: a tap on the number or the parcel becomes an `OrderDisplayAction` for the given
 * `dispatch`, and the effects of the page do the rest.
 */
import { KQIcon, KQIcons, usePress } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { OrderDisplayAction } from '../../../definition/order_display_action';
import style from './sections.module.css';

interface HeaderProps {
  /** Mostly the order's status. */
  title: string;
  billNo: string;
  /** Given: the number can be copied. */
  dispatch?: Dispatch;
}

/**
 * `CopiedNumber` is defined further down, which works because it is read only when `Header`
 * renders.
 */
export const Header = ({ title, billNo, dispatch }: HeaderProps) => (
  <div className={style.header}>
    <strong className={style.status}>{title}</strong>
    {dispatch ? <CopiedNumber billNo={billNo} dispatch={dispatch} /> : billNo}
  </div>
);

/**
 * The label names the action, as the visible text is nothing but the number.
 */
const CopiedNumber = ({ billNo, dispatch }: { billNo: string; dispatch: Dispatch }) => (
  <button
    type="button"
    className={style.number}
    aria-label={`复制 ${billNo}`}
    {...usePress(() => dispatch(OrderDisplayAction.onCopyBizBillNo(billNo)))}
  >
    {billNo}
    <span className={style.copy} />
  </button>
);

/** Such as why the order was rejected; nothing without a text. */
export const Notice = ({ text }: { text?: string | null }) =>
  text ? (
    <p className={style.notice}>
      <KQIcon icon={KQIcons.information} size={16} />
      {text}
    </p>
  ) : null;

/**
 * A missing text leaves its place empty, while the line stays and can still be pressed. The action
 * is sent without any of these texts.
 */
interface LogisticsProps {
  companyName?: string | null;
  orderNo?: string | null;
  latestTime?: string | null;
  latestStatus?: string | null;
  dispatch: Dispatch;
}

/** Where the parcel is. */
export const LogisticsItem = ({
  companyName,
  orderNo,
  latestTime,
  latestStatus,
  dispatch,
}: LogisticsProps) => (
  <button
    type="button"
    className={style.logistics}
    {...usePress(() => dispatch(OrderDisplayAction.onLogisticsDetail()))}
  >
    <span>
      {companyName} {orderNo}
    </span>
    <span className={style.time}>{latestTime}</span>
    <span className={style.place}>{latestStatus}</span>
    <KQIcon icon={KQIcons.right} size={16} />
  </button>
);

/*
 * Draws the strip at the top of an order, with its information and one or two buttons. Whether it
 * is expanded is kept here alone, so it starts folded on each mount; everything else a tap does
 * goes out as an action through dispatch.
 */
import { useState } from 'preact/compat';
import { KQButton, usePress } from '@/qelkitplugins_ui';
import type { Dispatch } from '@/toolkit/page_store';
import { ItemMoreAction } from '../edit/cells';
import style from './edit_main.module.css';
import type { OrderEditLink, StockReceiptEditBasicInfo } from './order_edit_kind';
import { OrderEditBasicAction } from './order_edit_state';

interface Props {
  /**
   * Text is shown as it stands. Rows are keyed by their label, so no two rows of one order may
   * share a label.
   */
  info: string | readonly StockReceiptEditBasicInfo[];
  link?: OrderEditLink;
  dispatch: Dispatch;
}

/** What the order is about, in one line; a tap shows all of it. */
export function StockReceiptEditHeader({ info, link, dispatch }: Props) {
  const [expanded, setExpanded] = useState(false);
  return (
    <div className={style.header} {...usePress(() => setExpanded(!expanded))}>
      <p className={style.info} data-expanded={expanded || undefined}>
        {typeof info === 'string'
          ? info
          : info.map((row) => <BasicInfo key={row.label} {...row} dispatch={dispatch} />)}
      </p>
      {link && <HeaderButton title={link.title} onPressed={() => dispatch(link.action)} />}
      <HeaderButton title="修改单据信息" onPressed={() => dispatch(OrderEditBasicAction.onModifyBasic())} />
    </div>
  );
}

const HeaderButton = (props: { title: string; onPressed: () => unknown }) => (
  <KQButton {...props} size="normal" type="text" />
);

/**
 * A row with an action shows its value as a button that dispatches it; without one the value is
 * plain text.
 */
const BasicInfo = ({
  label,
  value,
  action,
  dispatch,
}: StockReceiptEditBasicInfo & { dispatch: Dispatch }) => (
  <span className={style.value}>
    {label}：{action ? <ItemMoreAction title={value} onPressed={() => dispatch(action)} /> : value}
  </span>
);

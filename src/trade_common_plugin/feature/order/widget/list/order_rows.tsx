/*
 * Draws the orders of a list as rows in a `LongList` and opens masked buyer data on demand. An
 * opened order is written back into the list through `dispatch`, so the row is drawn again from
 * the list's own state. Events of a row go to the owner by way of `receive`, which first has the
 * data decrypted if the event needs them.
 */
import { useRef, useState } from 'preact/compat';
import { ListPosition, LongList, rowsOf } from '@/toolkit/long_list';
import type { Anchor } from '@/toolkit/page_container';
import { decrypt, withAddress } from '../../../privacy/decrypt';
import type { KQTradeListDataModel } from '../../model/list/kq_trade_list_data_model';
import { OrderRow } from './item/order_row';
import type { KQTradeListProps } from './kq_trade_list_component';
import style from './kq_trade_list_component.module.css';
import type { DeliveryViewModel } from './order_row_view_model';

type Order = KQTradeListDataModel;
/**
 * `of` holds the orders to draw, while `orders` gives their keys, compares them and builds the
 * updates.
 */
type Props = Omit<KQTradeListProps, 'of'> & { of: readonly Order[] };

export function OrderRows(props: Props) {
  const { of, orders, dispatch, itemOf, isMarked, onSelectItem, onReceiveItemEvent } = props;
  const { isPad, withBgStyle, isMultiSelectMode, isPrivacyInfoDisplayVisible } = props;

  // The anchor for a decryption that starts from an event, where no button is handed over as it is
  // for the eye.
  const list = useRef<HTMLDivElement>(null);
  const [position] = useState(() => new ListPosition());
  // New orders may come with this drawing: who aims at one below them would hit another.
  position.restWhatMoves();
  /** Null when there is nothing to show. */
  const showAddress = async (anchor: Anchor, order: Order, failure?: string) => {
    // Null covers both a failure, which `decrypt` has already told the clerk, and a clerk who has
    // left. The list stays as it is then.
    const info = await decrypt(anchor, order.encryptStr ?? '', failure);
    if (!info) return null;
    // Loaded anew meanwhile, the row may say more by now.
    const inRow = (row: Order) => (orders.isSame(row, order) ? withAddress(row, info) : row);
    // The rows are matched when the update runs, not when the request began, because the list may
    // have changed during the wait.
    dispatch(orders.update((rows) => rows.map(inRow)));
    return withAddress(order, info);
  };
  /** Who calls the buyer needs the number. */
  const receive = async (order: Order, event: string, delivery: DeliveryViewModel) => {
    // An order that was opened before has a null `encryptStr`, so it goes straight on without
    // another request.
    const isMasked = event === 'contact_buyer' && order.encryptStr;
    const shown = isMasked ? await showAddress(list.current, order, '手机号解密失败，请重新操作') : order;
    // When decrypting gave null, the event is dropped and the owner isn't called.
    return shown && onReceiveItemEvent?.(shown, event, delivery);
  };

  return (
    <div ref={list} className={withBgStyle ? undefined : style.cards}>
      <LongList
        rowHeight={260}
        position={position}
        rows={rowsOf(of, orders.keyOf, (order) => (
          <OrderRow
            item={itemOf(order)}
            isMarked={isMarked(order)}
            isPad={isPad}
            withBgStyle={withBgStyle}
            isMultiSelectMode={isMultiSelectMode}
            onTap={() => onSelectItem(order)}
            onReceiveItemEvent={(event, delivery) => receive(order, event, delivery)}
            onShowPrivacyInfo={
              isPrivacyInfoDisplayVisible ? (button) => showAddress(button, order) : undefined
            }
          />
        ))}
      />
    </div>
  );
}

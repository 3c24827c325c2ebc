import type { ReactNode } from 'preact/compat';
import { type LoadedPages, LoadedView } from '@/common_plugin/load';
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { KQButton, KQEmptyView } from '@/qelkitplugins_ui';
import { LongList, rowsOf } from '@/toolkit/long_list';
import type { Dispatch } from '@/toolkit/page_store';
import type { KQTradeListDataModel } from '../../model/list/kq_trade_list_data_model';
import { OrderRow, type OrderRowLook } from './item/order_row';
import style from './kq_trade_list_component.module.css';
import type { DeliveryViewModel, KQTradeListOrderListItemViewModel } from './order_row_view_model';

type Order = KQTradeListDataModel;

/** What stands around the list, from top to bottom; the last three share a line. */
interface Slots {
  navigationBar?: ReactNode;
  noticeBar?: ReactNode;
  mainFilter?: ReactNode;
  searchBar?: ReactNode;
  sortFilter?: ReactNode;
  typeFilter?: ReactNode;
  subFilter?: ReactNode;
}

interface Props extends Slots, OrderRowLook {
  /** The field of the state: `state.orders`. */
  of: LoadedPages<unknown, Order>;
  dispatch: Dispatch;
  keyOf: (order: Order) => string;
  /** The texts of an order's row. */
  itemOf: (order: Order) => KQTradeListOrderListItemViewModel;
  /** The open order, or the ticked ones. */
  isMarked: (order: Order) => boolean;
  onSelectItem: (order: Order) => unknown;
  onReceiveItemEvent?: (order: Order, event: string, delivery: DeliveryViewModel) => unknown;
  /** Left out where the clerk may not see the buyer's data. */
  onShowPrivacyInfo?: (order: Order) => unknown;
  /** Prints the pick tickets of all ticked orders. */
  onRequestBatchPrintPickTicket?: () => unknown;
  emptyText?: string;
}

/** A list of orders with its filters. The page decides what a tap does. */
export function KQTradeListComponent(props: Props) {
  const { of, dispatch, isMultiSelectMode, onRequestBatchPrintPickTicket: print } = props;
  return (
    <section className={style.list}>
      {props.navigationBar ?? props.noticeBar}
      {props.mainFilter}
      {props.searchBar}
      <div className={style.filters}>
        {props.sortFilter}
        {props.typeFilter}
        <div className={style.subFilter}>{props.subFilter}</div>
      </div>
      <div className={style.rows}>
        <LoadedView
          of={of}
          dispatch={dispatch}
          empty={<KQEmptyView assetType="data" title={props.emptyText ?? '暂无数据'} />}
        >
          {(orders) => <Rows {...props} orders={orders} />}
        </LoadedView>
      </div>
      {isMultiSelectMode && print && (
        <div className={style.foot}>
          <KQButton
            title="批量打印拣货小票"
            size="large2x"
            type="ghost"
            onPressed={() => batchPrint(print)}
          />
        </div>
      )}
    </section>
  );
}

function batchPrint(print: () => unknown) {
  const eventParam = { biz_type: 'batch_print', type: 'comfirm_print' };
  void EventTracker.trackEvent('retail_common_click', { eventParam, type: 'custom' });
  return print();
}

function Rows({ orders, keyOf, itemOf, isMarked, ...props }: Props & { orders: readonly Order[] }) {
  const { isPad, withBgStyle, isMultiSelectMode, onSelectItem, onReceiveItemEvent, onShowPrivacyInfo } =
    props;
  return (
    <div className={withBgStyle ? undefined : style.cards}>
      <LongList
        rowHeight={260}
        rows={rowsOf(orders, keyOf, (order) => (
          <OrderRow
            item={itemOf(order)}
            isMarked={isMarked(order)}
            isPad={isPad}
            withBgStyle={withBgStyle}
            isMultiSelectMode={isMultiSelectMode}
            onTap={() => onSelectItem(order)}
            onReceiveItemEvent={(event, delivery) => onReceiveItemEvent?.(order, event, delivery)}
            onShowPrivacyInfo={onShowPrivacyInfo && (() => onShowPrivacyInfo(order))}
          />
        ))}
      />
    </div>
  );
}

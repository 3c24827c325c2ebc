import type { ReactNode } from 'preact/compat';
import { type LoadedPages, LoadedView } from '@/common_plugin/load';
import { QelEventBus } from '@/common_plugin/qel_event_bus';
import { EventTracker } from '@/common_plugin/service/channel/event_tracker';
import { KQButton, KQEmptyView } from '@/qelkitplugins_ui';
import type { Action, ActionType, Dispatch, RowKey } from '@/toolkit/page_store';
import type { KQTradeListDataModel } from '../../model/list/kq_trade_list_data_model';
import { OrderDetailAction } from '../detail_iii/order_detail_action';
import type { OrderRowLook } from './item/order_row';
import style from './kq_trade_list_component.module.css';
import type { DeliveryViewModel, KQTradeListOrderListItemViewModel } from './order_row_view_model';
import { OrderRows } from './order_rows';

type Order = KQTradeListDataModel;

interface OrderLoader {
  reload: ActionType;
  keyOf(order: Order): RowKey;
  isSame(order: Order, other: Order | null): boolean;
  update(change: (rows: Order[]) => Order[]): Action;
}

/** What stands above the list, from top to bottom; the last three share a line. */
interface Slots {
  mainFilter?: ReactNode;
  searchBar?: ReactNode;
  sortFilter?: ReactNode;
  typeFilter?: ReactNode;
  subFilter?: ReactNode;
}

export interface KQTradeListProps extends Slots, OrderRowLook {
  /** The field of the state: `state.orders`. */
  of: LoadedPages<unknown, Order>;
  dispatch: Dispatch;
  /** What loads it, as `loadsPages` made it. */
  orders: OrderLoader;
  /** The texts of an order's row. */
  itemOf: (order: Order) => KQTradeListOrderListItemViewModel;
  /** The open order, or the ticked ones. */
  isMarked: (order: Order) => boolean;
  onSelectItem: (order: Order) => unknown;
  /** Something is to be done about one of the order's deliveries, such as "view_delivery". */
  onReceiveItemEvent?: (order: Order, event: string, delivery: DeliveryViewModel) => unknown;
  /** The clerk may open the buyer's address. */
  isPrivacyInfoDisplayVisible?: boolean;
  /** Prints the pick tickets of all ticked orders. */
  onRequestBatchPrintPickTicket?: () => unknown;
  emptyText?: string;
}

/** A list of orders with its filters. The page decides what a tap does. */
export function KQTradeListComponent(props: KQTradeListProps) {
  const { of, dispatch, isMultiSelectMode, onRequestBatchPrintPickTicket: print } = props;
  /** Who pulls the list down wants to see the open order anew, too. */
  const refresh: Dispatch = (action) => {
    if (action.type === props.orders.reload) QelEventBus.eventBus.fire(OrderDetailAction.reload());
    return dispatch(action);
  };
  return (
    <section className={style.list}>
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
          dispatch={refresh}
          empty={<KQEmptyView assetType="data" title={props.emptyText ?? '暂无数据'} />}
        >
          {(rows) => <OrderRows {...props} of={rows} />}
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

import { type Loaded, type LoadedPages, loadsPages, opensRow } from '@/common_plugin/load';
import { RetailLogChannel } from '@/common_plugin/service/channel/retail_log_channel';
import { rule } from '@/toolkit/model';
import {
  actionTypes,
  copyWith,
  type EffectContext,
  pageState,
  payload,
  reducerTable,
} from '@/toolkit/page_store';
import { FocusNode, TextEditingController } from '@/toolkit/text';
import { FulfillOrderService } from '@/trade_common_plugin/feature/fulfill_order/fulfill_order_service';
import type { KQTradeListDataModel } from '@/trade_common_plugin/feature/order/model/list/kq_trade_list_data_model';
import type { KQTradeListQuickSearchModel } from '@/trade_common_plugin/feature/order/model/list/kq_trade_list_request_result_model';
import type { DeliveryViewModel } from '@/trade_common_plugin/feature/order/widget/list/order_row_view_model';
import { type FulfillChoices, fulfillRequestOf } from '../filter/fulfill_request_handler';
import { shop } from './fulfill_shop';

export const fulfillNoOf = ({ fulfillOrder }: KQTradeListDataModel) => fulfillOrder?.fulfillNo ?? '';

/** What stands above the list. */
interface Counts {
  chips: { readonly of: string; readonly items: readonly KQTradeListQuickSearchModel[] } | null;
  waitShipCount: readonly KQTradeListQuickSearchModel[] | null;
}

interface Opening {
  order: Loaded<KQTradeListDataModel | null>;
  orders: LoadedPages<unknown, KQTradeListDataModel, Counts>;
  isTicking: boolean;
  calling: Set<CourierCall>;
}

/** A courier has been called for a pack, or called off for a whole order. */
export interface CourierCall {
  readonly orderNo: string;
  readonly packId: string | null;
  /** The last `run` of the list that may not know of it. */
  unknownUntil: number;
}

/** The order that is open tells support what the clerk was working on. */
export function logWithOpen(text: string, { order: { asked } }: Opening) {
  void RetailLogChannel.info('fulfill_order_home_log', `${text}${asked ? fulfillNoOf(asked) : ''}`);
}

function forgetKnownCalls({ calling, orders: { run } }: Opening) {
  for (const call of calling) if (run > call.unknownUntil) calling.delete(call);
}

export const orders = loadsPages('orders', {
  async ask(context: EffectContext<Opening>, choices: FulfillChoices, pageNo) {
    if (pageNo === 1) logWithOpen('_onListRefresh,fulfillNo : ', context.state);
    const reply = await FulfillOrderService.fulfilOrderSearch(fulfillRequestOf(choices, pageNo));
    logWithOpen('_searchOrders, get  result fulfillNo : ', context.state);
    const { items, quickSearch, waitShipCount } = reply;
    // The server need not say again what it has said with the page before.
    const before = context.state.orders.reply;
    return {
      items,
      chips: quickSearch ? { of: choices.tab.identifier, items: quickSearch } : (before?.chips ?? null),
      waitShipCount: waitShipCount ?? before?.waitShipCount ?? null,
    };
  },
  keyOf: fulfillNoOf,
  searched: 'searchField',
});

/** What is open beside the list. Who ticks orders opens none by that. */
export const order = opensRow('order', orders, {
  choose({ state }: EffectContext<Opening>, rows) {
    if (rows.length > 0) logWithOpen('_searchOrders, before select fulfillNo : ', state);
    if (!state.orders.error) forgetKnownCalls(state);
    return state.order.asked ?? (state.isTicking ? null : rows[0]);
  },
  async ask({ state }, row) {
    logWithOpen('_selectItemAtIndex, fulfillNo :', state);
    return row;
  },
});

const code = rule((value) => (Number.isInteger(value) ? (value as number) : null));

export class FulfillOrderHomeState extends pageState('FulfillOrderHomePage', {
  /** Names the tab to open, in place of the one that has the most to do. */
  expressType: code.key('express_type'),
  /** The chip below it. */
  expressTab: code.key('express_tab'),
  showPrintDiagnosis: rule((value) => value === true)
    .or(false)
    .key('retail_print_diagnostic_entrance'),
}) {
  shop = shop.initial();
  orders = orders.idle();
  order = order.initial();
  readonly search = new TextEditingController();
  readonly searchFocus = new FocusNode();
  /** A tap ticks an order, to print its pick ticket with those of others. */
  isTicking = false;
  /** Orders have changed while the clerk was ticking some. */
  isOutdated = false;
  readonly calling = new Set<CourierCall>();
}

export interface RowEvent {
  row: KQTradeListDataModel;
  event: string;
  delivery: DeliveryViewModel;
}

export const FulfillHomeAction = actionTypes('FulfillHomeAction', {
  /** The clerk wants to see others. */
  choose: payload<Partial<FulfillChoices>>(),
  openTab: payload<FulfillChoices['tab']>(),
  /** Something is to be done about a delivery of an order, such as "delivery_recall". */
  onReceiveItemEvent: payload<RowEvent>(),
  /** Orders have changed. */
  refresh: payload(),
  reloadUnlessTicking: payload(),
  /** A code was scanned. */
  onSearch: payload<string | null>(),
  /** Starts or ends the printing of many pick tickets. */
  onBatchPrintPickTicketClicked: payload<boolean>(),
  onCheckItemSelectCount: payload<KQTradeListDataModel>(),
  onRequestBatchPrintPickTicket: payload(),
  setTicking: payload<boolean>(),
});

export const fulfillHomeReducers = reducerTable<FulfillOrderHomeState>().on(
  FulfillHomeAction.setTicking,
  (state, isTicking) => copyWith(state, { isTicking }),
);

/*
 * Decides which sale order events the app handles itself. Split tickets and some exchange records
 * open pages by their route, an event without a code gets an operation that does nothing, and
 * undefined leaves the rest to the caller.
 */
import { openPage } from '@/toolkit/page_container';
import { paramsOf } from '@/trade_common_plugin/common/utils/order_event';
import { GoodsInfo } from '@/trade_common_plugin/feature/order/model/body_row/goods_info';
import type { OrderOperation } from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';

const openPrintSubOrderPage =
  (printType: string): OrderOperation =>
  ({ anchor, state: { orderNo, detail } }) => {
    const sections = detail.value?.body.sections ?? [];
    // A section counts as goods by its first row alone; the next line then drops rows of other
    // kinds in it, such as a divider.
    const rows = sections.filter(([first]) => first instanceof GoodsInfo).flat();
    const listData = rows.flatMap((row) => (row instanceof GoodsInfo ? row.toJson() : []));
    return openPage(anchor, '//trade/print_goods_select', { listData, printType, orderNo });
  };

const openExchanges: OrderOperation = ({ anchor, state: { orderNo } }) =>
  openPage(anchor, '//trade/new_exchange_goods_list_v2', { order_no: orderNo });

/** What the app does for events of which the code alone doesn't tell. */
export function saleOrderOperationOf(event: string): OrderOperation | undefined {
  // Looked for anywhere in the event's text, before its code is read.
  const printType = ['print_order_sub_merge', 'print_order_sub_split'].find((type) => event.includes(type));
  if (printType) return openPrintSubOrderPage(printType);
  const params = paramsOf(event);
  const code = params.get('code');
  // An empty operation and not undefined, since undefined would let the event go on to the host.
  if (!code) return () => {};
  // Exchanges of the first kind stand on the host's page.
  const isOurs = code === 'exchange_record' && params.get('exchangeType') !== '1';
  return isOurs ? openExchanges : undefined;
}

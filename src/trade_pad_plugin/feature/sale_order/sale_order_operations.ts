import { openPage } from '@/toolkit/page_container';
import { GoodsInfo } from '@/trade_common_plugin/feature/order/model/body_row/goods_info';
import type {
  OrderOperation,
  OrderOperations,
} from '@/trade_common_plugin/feature/order/widget/detail_iii/order_detail_page';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import { HandleCodeManager } from '../order_template_iii/handle_code/handle_code_manager';

const openPrintSubOrderPage =
  (printType: string): OrderOperation =>
  ({ anchor, state: { orderNo, detail } }) => {
    const sections = detail.value?.body.sections ?? [];
    const goods = sections.filter(([first]) => first instanceof GoodsInfo).flat() as GoodsInfo[];
    const listData = goods.map((line) => line.toJson());
    return openPage(anchor, '//trade/print_goods_select', { listData, printType, orderNo });
  };

/** Known by a part of the event: its code may have more to it. */
export function printsSubOrder(event: string): OrderOperation | undefined {
  const printType = ['print_order_sub_merge', 'print_order_sub_split'].find((type) => event.includes(type));
  return printType ? openPrintSubOrderPage(printType) : undefined;
}

/** Exchanges of the first kind stand on the host's page. */
const openExchanges: OrderOperation = ({ anchor, state: { orderNo } }, params) =>
  params.exchangeType === '1'
    ? TradeChannel.handle(`operation?${new URLSearchParams(params)}`, { biz: 'SALE_ORDER', orderNo })
    : openPage(anchor, '//trade/new_exchange_goods_list_v2', { order_no: orderNo });

export const saleOrderOperations: OrderOperations = {
  ...HandleCodeManager,
  exchange_record: openExchanges,
};

import { callServer } from '@/qel_net_plugin';
import { eitherKeys, listOf, model, snakeKeys, toBool } from '@/toolkit/model';
import type { AllotOrderType } from '../model/allot_enum';
import { AllotOrder, AllotOrderPage, checkConfigOf } from '../model/allot_order';
import { AllotOrderGoods } from '../model/allot_order_goods';

const CheckSwitches = model(
  'AllotCheckSwitches',
  eitherKeys(snakeKeys({ allotCheckSwitch: toBool, allotGroupCheckSwitch: toBool })),
);

class Lines extends model('AllotOrderLines', { items: listOf(() => AllotOrderGoods).required }) {}

const search: Record<AllotOrderType, string> = {
  apply: 'korvex.retail.search.biz.stockallot.api/1.0.0/search',
  receive: 'korvex.retail.transfer.search.in/1.0.0',
  out: 'korvex.retail.transfer.search.out/1.0.0',
};

/** Transfers between stores. Their review and their end are in `StockAllotService`. */
export const AllotService = {
  /** Who reviews new transfers. */
  allotCheckType: () =>
    callServer('korvex.retail.stock.scm.warehouse.config.api/1.0.0/queryifneedcheck', {}, (result) => {
      const { allotCheckSwitch, allotGroupCheckSwitch } = CheckSwitches.fromJson(result);
      return checkConfigOf(allotCheckSwitch, allotGroupCheckSwitch);
    }),

  allotOrderSearch: (type: AllotOrderType, request: Record<string, unknown>) =>
    callServer(search[type], request, AllotOrderPage.fromReply),

  /** The transfer without its lines. */
  allotOrderDetail: (biz_bill_no: string) =>
    callServer(
      'korvex.retail.stock.biz.stockallot.api/1.0.0/queryone',
      { biz_bill_no, show_item: false },
      (result) => AllotOrder.fromJson(result),
    ),

  /** One page of its lines, to be shown, sent or received. */
  allotOrderGoods: (biz_bill_no: string, page_no: number, page_size = 50): Promise<AllotOrderGoods[]> =>
    callServer(
      'korvex.retail.stock.search.interorder.items/1.0.0/search',
      { biz_bill_no, page_no, page_size },
      (result) => Lines.fromJson(result).items.map((line) => line.setUpAllotDefaultMultiUnitFromOrder()),
    ),
};

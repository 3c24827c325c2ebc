/*
 * Runs searches, a send and a detail query against the demo host, to check that sending a
 * fulfilment shows in later answers. The order of the calls matters: the first search yields the
 * number to send, and the second send has to fail because the first took effect.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { TradeChannel } from '../../module/channel/trade_channel';
import type { KQTradeListDataModel } from '../order/model/list/kq_trade_list_data_model';
import { FulfilOrderSearchRequest } from './fulfil_order_search_request';
import { FulfillOrderService } from './fulfill_order_service';

const search = (request: Partial<FulfilOrderSearchRequest>) =>
  FulfillOrderService.fulfilOrderSearch(new FulfilOrderSearchRequest(request));

/**
 * The dash keeps the result a text when the row or its number is missing.
 */
const numberOf = (row: KQTradeListDataModel | undefined) => row?.fulfillOrder?.fulfillNo ?? '-';

it('what has been sent is no longer to be sent, and its goods have left the store', async () => {
  const counter = demoHost();
  const toSend = { expressType: 2, quickSearch: 91 };
  const before = await search(toSend);
  // Four of the fields are defaults of the request model; those neither set nor defaulted are
  // absent.
  expect(await counter.sent('korvex.retail.trademanager.fulfillorder.search/1.0.0')).toEqual([
    {
      page_no: 1,
      page_size: 20,
      display_quick_search: 1,
      from_order_shipment: 1,
      express_type: 2,
      quick_search: 91,
    },
  ]);
  const fulfillNo = numberOf(before.data?.[0]);
  await TradeChannel.handle('operation?code=send', { biz: 'FULFILL_ORDER', fulfillNo });
  const after = await search(toSend);
  // One fulfilment was sent, so the total and the count under code 2 both fall from 45 to 44.
  expect([before.total, after.total]).toEqual([45, 44]);
  expect(after.waitShipCount?.[0]).toMatchObject({ code: 2, totalCount: 44 });
  const detail = await FulfillOrderService.getSaleOrderDetailAPI(fulfillNo);
  expect(detail.header?.title).toBe('已发货');
  await expect(
    TradeChannel.handle('operation?code=send', { biz: 'FULFILL_ORDER', fulfillNo }),
  ).rejects.toThrow('该发货单已发货');
});

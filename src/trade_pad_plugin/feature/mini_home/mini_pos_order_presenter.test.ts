/*
 * Follows one order that was sold without network: it is read from the till as a list row and as a
 * detail, then found on the server after the upload. All steps share one demo host, so their order
 * matters.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { KQTradeListRequestModel } from '@/trade_common_plugin/feature/sale_order/kq_trade_list_request_model';
import { TradeChannel } from '@/trade_common_plugin/module/channel/trade_channel';
import { miniPosItemOf } from './kq_trade_mini_pos_order_converter';
import { MiniPosOrderPresenter } from './mini_pos_order_presenter';

const { getMiniPosOrderList, getMiniPosOrderDetail, hasOfflineOrder } = MiniPosOrderPresenter;
const request = new KQTradeListRequestModel({});

it('reads what the till has sold without network, until the host has uploaded it', async () => {
  const counter = demoHost();
  await counter.set('offline', true);
  // Without network the upload ends in false, not in an error, and the till keeps the order.
  expect(await TradeChannel.syncOfflineOrderInfo()).toBe(false);
  const { data } = await getMiniPosOrderList(request, true);
  const [chocolate] = (data ?? []).map(miniPosItemOf);
  expect(chocolate).toMatchObject({
    header: { statusDesc: '交易成功' },
    goods: [{ name: '黑巧克力 100g', priceDesc: '￥20.64', numDesc: '2块' }],
  });
  const orderNo = chocolate?.header?.orderNo ?? '';
  const detail = await getMiniPosOrderDetail(orderNo, true);
  // 25.80 at 160% is 41.28, the same as the list's two pieces at 20.64.
  expect(JSON.stringify(detail?.body.sections)).toContain('¥25.80x160%');
  // A number that the till doesn't keep gives null, where a failure would reject.
  expect(await getMiniPosOrderDetail('LX0', true)).toBeNull();

  // A text in place of a code takes no order away.
  await counter.alter('retail_trade_channel/get_offline_orders', (orders: string) =>
    orders.replaceAll(/"(status|type|promotionType)":-?\d+/g, '"$1":"later"'),
  );
  expect((await getMiniPosOrderList(request, true)).data).toHaveLength(data?.length ?? 0);

  await counter.set('offline', false);
  await TradeChannel.syncOfflineOrderInfo();
  expect(await hasOfflineOrder()).toBe(false);
  const online = await getMiniPosOrderList(request, false);
  // The number survives the upload, so the same one opens the detail from the server below.
  expect(online.data?.[0]?.mainOrderInfo?.orderNo).toBe(orderNo);
  expect((await getMiniPosOrderDetail(orderNo, false))?.header?.title).toBe('交易成功');
});

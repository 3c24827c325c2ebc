/*
 * Fills free-text fields of channel calls and server requests with one marker string, has a demo
 * host record what is sent, and checks that the marker reaches the host with each call but is
 * absent from the tracked events. The order matters: the link is connected through the measuring
 * messenger and the tracker is started before the first call, and the events are read after the
 * last one.
 */
import { expect, it, onTestFinished } from 'vitest';
import { RetailHomeChannel } from '@/common_plugin/service/channel/retail_home_channel';
import { RetailShopCartChannel } from '@/common_plugin/service/channel/retail_shop_cart_channel';
import { demoHost } from '@/counter/demo_host';
import { RelationService } from '@/member_common_plugin/common/service/relation_service';
import { RetailMemberChannel } from '@/member_pad_plugin/common/channel/retail_member_channel';
import { MemberEditService } from '@/member_pad_plugin/feature/member_edit/service/member_edit_service';
import { ChannelConfig } from '@/qelkit_apm/qel_apm_config';
import { ChannelTracker, QelApmBinaryMessenger } from '@/qelkit_apm/tracker/channel_tracker';
import { RetailSaleTelephoneChannel } from '@/sale_pad_plugin/feature/telephone/definition/retail_sale_telephone_channel';
import { connectHost, hostTransport } from '@/toolkit/host_link';
import { FulfilOrderSearchRequest } from '@/trade_common_plugin/feature/fulfill_order/fulfil_order_search_request';
import { FulfillOrderService } from '@/trade_common_plugin/feature/fulfill_order/fulfill_order_service';
import { KQTradeListRequestModel } from '@/trade_common_plugin/feature/sale_order/kq_trade_list_request_model';
import { SaleOrderService } from '@/trade_common_plugin/feature/sale_order/sale_order_service';

/** Stands for whatever may be in these fields. */
const SECRET = '王海涛';

it('measures calls without codes, and without what tells who a customer is', async () => {
  const counter = demoHost();
  connectHost(new QelApmBinaryMessenger(hostTransport()));
  ChannelTracker.start(Object.assign(new ChannelConfig(), { enable: true }));
  // The tracker keeps its config outside this test, so a fresh one takes the place of the enabled
  // one at the end, whether the test passed or failed.
  onTestFinished(() => ChannelTracker.start(new ChannelConfig()));

  // Goes out below as a JSON string, so here the marker lies in text within an argument and not in
  // a field of its own.
  const coupon = { encrypted_code: SECRET, coupon_price: 6800 };
  const member = {
    name: SECRET,
    birthday: SECRET,
    weixin: SECRET,
    remark: SECRET,
    attribute_value_list: [{ attribute_id: 105, value: SECRET }],
  };
  // Only relation_name carries the marker. The ids and the relation type are plain values that the
  // last check doesn't look for.
  const relation = {
    uid: 3001,
    relation_uid: 3002,
    relation_name: SECRET,
    relation_type_name: '妈妈',
    id: null,
  };
  const found = { code: SECRET, data: { voucher: SECRET, verifyCode: SECRET } };
  const booking = {
    operationStatus: 'newBooking',
    bookingPhone: SECRET,
    bookingName: SECRET,
    sex: 1,
    bookingTime: '',
  };
  // Each key must be the name under which the host records the call: channel and method, or API
  // and version. The values are functions, so nothing is sent until the loop has set an answer.
  const calls: Record<string, () => Promise<unknown>> = {
    'retail_home_channel/openModal': () => RetailHomeChannel.openModal('//sample/item', found),
    'retail_shopcart_channel/addGroupCouponInfo': () =>
      RetailShopCartChannel.goToAaddGroupCouponInfo(SECRET, JSON.stringify([coupon])),
    'retail_sale_telephone_channel/operationStatusKey': () =>
      RetailSaleTelephoneChannel.operationStatusHandler(booking),
    'retail_member_pad_channel/notify_member_info_created': () =>
      RetailMemberChannel.notifyMemberInfoCreated({ mobileStr: SECRET, name: SECRET }),
    'korvex.retail.api.scrm.member.bymobile.create/1.0.1': () => MemberEditService.createMember(member),
    'korvex.retail.trade.scrm.customer.update/1.0.1': () => MemberEditService.updateMember(member),
    'korvex.retail.scrm.add.customerRelation/1.0.0': () =>
      RelationService.createOrUpdateMemberRelation(relation),
    'korvex.retail.trademanager.fulfillorder.search/1.0.0': () =>
      FulfillOrderService.fulfilOrderSearch(new FulfilOrderSearchRequest({ searchField: SECRET })),
    'korvex.retail.trademanager.order.list.search/1.0.1': () =>
      SaleOrderService.orderSearch(new KQTradeListRequestModel({ searchField: SECRET })),
  };
  for (const [name, call] of Object.entries(calls)) {
    // Set before the call starts, so that the host has a reply ready when it is asked.
    await counter.answer(name, null);
    // Whether the answer can be read makes no difference here.
    await call().catch(() => {});
    // Proves that the marker really went out. Without this, the last check would also pass for a
    // call that had never carried it.
    expect(JSON.stringify(await counter.sent(name))).toContain(SECRET);
  }
  const measured = await counter.sent('qel_eventtracker_plugin/trackEvent');
  // Nine calls must give nine events. The count also keeps the next check honest, since an empty
  // list would contain no marker either.
  expect(measured).toHaveLength(Object.keys(calls).length);
  expect(JSON.stringify(measured)).not.toContain(SECRET);
});

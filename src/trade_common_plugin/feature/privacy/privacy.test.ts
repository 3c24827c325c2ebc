/*
 * Checks how masked buyer data are opened, in a list and in an order's detail, against the demo
 * host. Orders come from its search, are decrypted by `decrypt`, and the result is put in by
 * `withAddress` or `withPrivacyInfo`. Both are expected to leave their input masked or to be
 * undone by a reload. The table at the end feeds made-up answers to pin down how a single line is
 * put together.
 */
import { expect, it, vi } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { startPage } from '@/toolkit/page_store';
import { OrderDetail } from '../order/model/detail/order_detail';
import { OrderDetailAction } from '../order/widget/detail_iii/order_detail_action';
import { orderDetailPage } from '../order/widget/detail_iii/order_detail_page';
import { KQTradeListRequestModel } from '../sale_order/kq_trade_list_request_model';
import { SaleOrderService } from '../sale_order/sale_order_service';
import { decrypt, withAddress } from './decrypt';
import { withPrivacyInfo } from './show_privacy';

/**
 * Must equal the name that the order service calls, or the failures and answers set up here would
 * not reach it.
 */
const DECRYPT = 'korvex.retail.trademanager.query.decryptBackInfo/2.0.0';

/** The latest order that is brought to a member. */
async function delivery() {
  // The search gives a list, of which the first is taken. An empty one throws below, so that a
  // change in the demo data is not mistaken for a fault in decrypting.
  const request = new KQTradeListRequestModel({ expressType: 2, orderState: 100 });
  const order = (await SaleOrderService.orderSearch(request)).data?.[0];
  if (!order) throw new Error('The demo shop has delivered nothing.');
  return order;
}

it('opens the address of an order in a list, and says when it could not', async () => {
  const counter = demoHost();
  const order = await delivery();
  // Concerns the first `decrypt` below; the second one, for the same order, is expected to
  // succeed.
  await counter.fail(DECRYPT);
  expect(await decrypt(null, order.encryptStr ?? '', '手机号解密失败，请重新操作')).toBeNull();
  expect(await counter.toasts()).toEqual(['手机号解密失败，请重新操作']);
  const info = await decrypt(null, order.encryptStr ?? '');
  const shown = info && withAddress(order, info);
  expect(shown).toMatchObject({
    encryptStr: null,
    orderAddressInfo: { deliveryStreet: expect.stringMatching(/路/) },
  });
  // `withAddress` writes into an object nested in its copy. This would fail if the copy shared
  // that object with the order in the list.
  expect(order.orderAddressInfo?.deliveryStreet).toBe('****');
});

const Detail = orderDetailPage({
  view: () => null,
  load: ({ orderNo }) => SaleOrderService.getSaleOrderDetailAPI(orderNo),
  order: ({ orderNo }) => ({ biz: 'SALE_ORDER', orderNo }),
  operations: {},
});

// Goes through a running page: load, open, reload. The page asks for the clear data by an action,
// so the effect behind it is tested as well.
it('opens all that is masked in a detail, until it is loaded anew', async () => {
  demoHost();
  const { mainOrderInfo } = await delivery();
  const page = startPage(Detail, { orderNo: mainOrderInfo?.orderNo });
  await vi.waitFor(() => expect(page.state.detail.value).not.toBeNull());
  // Read anew at each call, because the detail in the state is replaced and not changed in place.
  // The first three lines of the first section are the buyer, the receiver and the address.
  const people = () => page.state.detail.value?.body.sections[0]?.slice(0, 3);
  const masked = people();
  expect(JSON.stringify(masked)).toContain('****');
  await page.dispatch(OrderDetailAction.showPrivacyInfo());
  // The empty `buttons` show that the eye is gone once there is nothing left to open.
  expect(people()).toMatchObject([
    { key: 'buyer_info', content: expect.stringMatching(/^\S{2,3} 138\d{8}$/), buttons: [] },
    { key: 'receiver', content: expect.stringMatching(/^\S{2,3} 138\d{8}$/) },
    { key: 'receiver_address', content: expect.stringMatching(/^西湖区.*\d+ 号/) },
  ]);
  await page.dispatch(page.state.detail.reload());
  expect(people()).toEqual(masked);
});

// With four parts in `content_split` the first two go around the text, giving '[陈静 138]'. With
// three they are ignored, and a missing name leaves no space before '138'. A known key without
// data becomes empty, while 'remark', which has no clear text, keeps its '***'.
it.each([
  ['buyer_info', ['[', ']', '', ''], { buyer_info: { name: '陈静', buyer_phone: '138' } }, '[陈静 138]'],
  ['buyer_info', ['[', ']', ''], { buyer_info: { buyer_phone: '138' } }, '138'],
  ['receiver_address', null, {}, ''],
  ['remark', null, {}, '***'],
])('a line of %j around %j reads %j as %j', async (key, content_split, info, text) => {
  const counter = demoHost();
  const sections = [[{ type: 'normalInfo', key, content: '***', content_split }]];
  const detail = OrderDetail.fromJson({ body: { sections } });
  // The empty objects come first so that a case can replace them; `withPrivacyInfo` reads inside
  // both parts.
  await counter.answer(DECRYPT, { buyer_info: {}, order_address_info: {}, ...info });
  const opened = await decrypt(null, 'PRIV-1');
  expect(opened && withPrivacyInfo(detail, opened).body.sections).toMatchObject([[{ content: text }]]);
});

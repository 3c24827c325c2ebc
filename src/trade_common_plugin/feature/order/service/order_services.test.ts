/*
 * Runs the order services against a demo host and checks both ends: what the services make of the
 * answers and, where it matters, the bodies that went out. Each test creates its host before it
 * calls a service. `sent` gives the requests to one endpoint, and `set` changes a setting between
 * two calls.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import { KQTradeListRequestModel } from '../../sale_order/kq_trade_list_request_model';
import { SaleOrderService } from '../../sale_order/sale_order_service';
import { GoodsInfo } from '../model/body_row/goods_info';
import { OrderCommonService, SubOnlineStockMode } from './order_common_service';

/**
 * The type is taken from the model's constructor, so a filter that the model doesn't know fails to
 * compile.
 */
const search = (values: ConstructorParameters<typeof KQTradeListRequestModel>[0] = {}) =>
  SaleOrderService.orderSearch(new KQTradeListRequestModel(values));

it('finds what came back whole, and sends only what was chosen', async () => {
  const counter = demoHost();
  const { data, total } = await search({ orderState: 99, buyWay: 201 });
  expect(total).toBe(5);
  // `toMatchObject` compares the length of lists, too: each order found must have exactly one line
  // of goods.
  for (const { itemInfo } of data ?? []) expect(itemInfo).toMatchObject([{ refundStateDesc: '退款成功' }]);
  // Page 1 and the size of 20 were not given above, so they are defaults. A second request, or an
  // unset filter sent as null, would fail here.
  expect(await counter.sent('korvex.retail.trademanager.order.list.search/1.0.1')).toEqual([
    { page_no: 1, page_size: 20, order_state: 99, buy_way: 201 },
  ]);
});

it('marks an order with stars, and prints tickets of the chosen lines', async () => {
  const counter = demoHost();
  const orderNo = (await search()).data?.[0]?.mainOrderInfo?.orderNo ?? '';
  expect(await SaleOrderService.addStar(orderNo, 3)).toBe(true);
  const { header, body } = await SaleOrderService.getSaleOrderDetailAPI(orderNo);
  expect(header?.starNum).toBe(3);
  const goods = body.sections.flat().find((row) => row instanceof GoodsInfo);
  // The id is sent as text. Had no goods row been found, it would be "undefined" and fail the
  // pattern below.
  await SaleOrderService.subOrderPrint([2], [String(goods?.itemId)], orderNo);
  const [sent] = await counter.sent('korvex.retail.printer.api.service.print/1.0.0');
  // Nineteen digits are more than a JavaScript number holds exactly, which ends at
  // 9007199254740991, with sixteen. An id that had passed through a number could come out changed.
  expect(sent).toMatchObject({ item_id_list: [expect.stringMatching(/^\d{19}$/)], biz_type: 'OrderSub' });
  expect(await SaleOrderService.checkPrintConfiguration()).toMatchObject({ is_success: true });
});

it("reads the shop's settings for orders", async () => {
  const counter = demoHost();
  // A function rather than one promise, as each call has to ask again after a setting was changed.
  const settings = () =>
    Promise.all([
      OrderCommonService.getPrivacyDisplayInfoConfig(),
      OrderCommonService.getSubOnlineStockMode(),
      OrderCommonService.queryProcessSettingConfig(),
    ]);
  expect(await settings()).toEqual([false, SubOnlineStockMode.independent, true]);
  await counter.set('trade_user_privacy_info_display', '1');
  await counter.set('sub_online_stock_model', '3');
  await counter.set('processSetting', false);
  expect(await settings()).toEqual([true, SubOnlineStockMode.dependOnOfflineStoreOrWarehouse, false]);
  // A number is no yes, and a mode that nobody knows is none.
  await counter.set('trade_user_privacy_info_display', 1);
  await counter.set('sub_online_stock_model', '9');
  expect(await settings()).toEqual([false, SubOnlineStockMode.unknown, false]);
  // The stock mode goes through `String` before it is compared, so the number 2 finds the member
  // '2'. The privacy switch is compared with '1' directly, which is why the number 1 didn't count
  // above.
  await counter.set('sub_online_stock_model', 2);
  expect(await settings()).toEqual([false, SubOnlineStockMode.dependOnHqStore, false]);
  const [asked] = await counter.sent('korvex.shop.configs.get/1.0.1');
  expect(asked).toMatchObject({ lpn_id: 41000 });
});

it('lists the shops that process and ship, the closed ones only when asked for', async () => {
  demoHost();
  const names = async (statuses: string[]) => {
    const shops = await OrderCommonService.getprocessshopList(statuses);
    return shops.map(({ storeStatus }) => storeStatus);
  };
  expect(new Set(await names(['try', 'valid', 'protect']))).toEqual(new Set(['try', 'valid', 'protect']));
  // The service sends an empty list as null, which restricts nothing, so closed shops come along.
  expect(await names([])).toContain('close');
  const first = await OrderCommonService.getShipperList(null);
  const second = await OrderCommonService.getShipperList(null, 2);
  // A full first page has 100 shops, the page size of the service. That the second one starts with
  // another name shows that the page number has an effect.
  expect([first.length, second[0]?.name === first[0]?.name]).toEqual([100, false]);
});

/*
 * Takes the app's manufacturing service, and its quick way, through whole orders against the demo
 * shop. After most steps the tests compare the stock of the platter and of the apples it is made
 * of, since a booking must move both or neither. Orders JG0001 to JG0003 come with the demo shop;
 * others are made from tenPlatters. Stock is in thousandths of a unit, while the amounts that the
 * app sends are texts in whole units.
 */
import { expect, it } from 'vitest';
import { demoHost } from '@/counter/demo_host';
import {
  ManufactureOrderStatus,
  ManufactureOrderType,
} from '@/stock_common_plugin/feature/manufacture/model/manufacture_enum';
import { ManufactureOrderDetail } from '@/stock_common_plugin/feature/manufacture/model/manufacture_order_detail';
import { ManufactureOrderSearchRequest } from '@/stock_common_plugin/feature/manufacture/model/manufacture_request';
import { updateMaterialsGoodsByProducts } from '@/stock_common_plugin/feature/manufacture/model/materials';
import { ManufactureService } from '@/stock_common_plugin/feature/manufacture/service/manufacture_service';
import { ManufactureShotCutCreateEffect } from '@/stock_common_plugin/feature/manufacture/widget/shot_cut/manufacture_shot_cut_create_effect';
import { boms } from './boms';
import { goods, nameOf } from './goods';
import { MANUFACTURE_STATUS, manufactureOrders } from './manufacture_orders';
import { stockOf } from './stock_of';

const HERE = 41001;
const [APPLES, CRACKERS] = [800001, 800020];
const CREATE = 'korvex.retail.stock.create.manufactureorder/1.0.1';
const platter = () => goods.rows.find((good) => nameOf(good) === '水果拼盘') ?? expect.fail('no platter');
/**
 * A dash is what the app sends for an empty cell, here for nothing lost.
 */
const made = (amountStr: string) => [{ skuId: platter().id, amountStr, lossAmountStr: '-' }];
const open = (billNo: string) => ManufactureService.queryManufactureOrderDetail(billNo, HERE);
/**
 * Platters first, apples second; later expectations rely on this order.
 */
const stocks = () => [stockOf(HERE, platter().id), stockOf(HERE, APPLES)];

/** Ten platters, for which the clerk has chosen the first bill of materials. */
async function tenPlatters() {
  const product = await ManufactureService.queryProductAndBom(platter().skuNo);
  // The amount must be set before the materials are worked out from it: ten platters take 2 units
  // of apples.
  product.appManufactureAmountActual = 10;
  return { products: [product], materials: updateMaterialsGoodsByProducts([product]) };
}

it('what is made comes into stock, and its materials leave it, once', async () => {
  const counter = demoHost();
  expect(stocks()).toEqual([5000, 42_500]);
  const order = new ManufactureOrderDetail({
    orderType: ManufactureOrderType.manufactureComplete,
    ...(await tenPlatters()),
  });
  // Sets the start and end that the next line reads. The order has then ended already, so the
  // server books it on creation.
  order.resetBusinessTimeRange();
  const { products, materials, businessTime: start, businessEndTime: end } = order;
  const send = () =>
    ManufactureService.createOrUpdateManufactureOrder({
      ...{ warehouseId: HERE, start: start ?? 0, end: end ?? 0 },
      ...{ products: products ?? [], materials: materials ?? [] },
    });
  // The server does the work but its reply is lost, so the app cannot know whether the order
  // exists.
  await counter.lose(CREATE);
  await expect(send()).rejects.toThrow('网络');
  const billNo = await send();
  // Sent twice, booked once: 5000 + 10,000 platters and 42,500 - 2000 apples.
  expect(stocks()).toEqual([15_000, 40_500]);
  expect((await counter.sent(CREATE))[0]).toMatchObject({
    products: [{ sku_id: platter().id, bom_biz_no: 'PF0001', plan_in_stock_str: '10' }],
    materials: [{ sku_id: APPLES, stand_out_stock: '2', actual_out_stock_str: '2' }],
  });
  // Read back, the same amounts are numbers in thousandths, and the product offers both of its
  // bills of materials.
  expect(await open(billNo)).toMatchObject({
    status: ManufactureOrderStatus.finished,
    products: [{ appManufactureAmount: 10_000, appProductBom: { bomNo: 'PF0001' }, productBoms: [{}, {}] }],
    materials: [{ skuId: APPLES, actualOutStock: 2000 }],
  });
});

it('the quick way does the same, and sends nothing without a bill of materials', async () => {
  const counter = demoHost();
  const { newOrder, commitOrderData } = ManufactureShotCutCreateEffect;
  const order = newOrder();
  // Crackers have no bill of materials, so the order must fail before anything is sent.
  order.products = [await ManufactureService.queryProductAndBom(goods.get(CRACKERS).skuNo)];
  await expect(commitOrderData(order)).rejects.toThrow('暂无配方，无法加工');
  expect(await counter.sent(CREATE)).toEqual([]);

  Object.assign(order, await tenPlatters());
  await commitOrderData(order);
  expect(stocks()).toEqual([15_000, 40_500]);

  const [product] = order.products ?? [];
  if (!product) expect.fail('no product');
  // 1000 platters need 200 units of apples, and only 40.5 are there.
  product.appManufactureAmountActual = 1000;
  // The materials do not follow the product by themselves and have to be worked out again.
  order.materials = updateMaterialsGoodsByProducts([product]);
  // The anchors demand this message and nothing around it.
  await expect(commitOrderData(order)).rejects.toThrow(/^库存不足$/);
  // Neither side has moved: the platters must not come in when the apples cannot go out.
  expect(stocks()).toEqual([15_000, 40_500]);
});

it('a plan waits, is booked as it is made, and can be copied when its recipe is no longer used', async () => {
  demoHost();
  const listed = async (status: ManufactureOrderStatus) => {
    const { data } = await ManufactureService.manufactureSearch(ManufactureOrderSearchRequest(1, { status }));
    return data?.map(({ bizBillNo }) => bizBillNo);
  };
  const { waiting, exception, finished, closed } = ManufactureOrderStatus;
  expect([await listed(waiting), await listed(exception)]).toEqual([['JG0001'], ['JG0002']]);
  const { products: planned } = await open('JG0001');
  await ManufactureService.manufactureOrderUpdatePart('JG0001', HERE, made('5'), planned ?? []);
  // Five platters finish the order, because a product counts as finished once something is booked
  // for it. By the recipe they take 1000 of apples, but this order was given slightly more than
  // the standard, so 1025 leave the stock.
  expect([await listed(finished), stocks()]).toEqual([['JG0001'], [10_000, 41_475]]);
  // The interrupted order goes by the other request, which sends its lines as a JSON text. Four
  // more platters take 900 of apples.
  await ManufactureService.manufactureOrderReComplete('JG0002', HERE, made('4'), []);
  expect([await listed(exception), stocks()]).toEqual([[], [14_000, 40_575]]);

  const copy = () =>
    ManufactureService.queryManufactureOrderDetail('JG0001', HERE, { useOriginMaterials: false });
  // With useOriginMaterials off, the materials come from the recipe for the planned amount and not
  // from the order.
  expect(await copy()).toMatchObject({ materials: [{ skuId: APPLES, standOutStock: 4000 }] });
  // Once the recipe is disabled, the copy loses its choice and its materials, and only the other
  // recipe is on offer.
  boms.get(1).isEnabled = false;
  expect(await copy()).toMatchObject({
    products: [{ appProductBom: null, productBoms: [{ bomNo: 'PF0002' }] }],
    materials: [],
  });

  const { products, materials } = await tenPlatters();
  // A start in the future keeps the order waiting, so nothing is booked and cancelling has nothing
  // to give back.
  const tomorrow = Date.now() + 86_400_000;
  const times = { warehouseId: HERE, start: tomorrow, end: tomorrow + 1000 };
  const billNo = await ManufactureService.createOrUpdateManufactureOrder({ ...times, products, materials });
  await ManufactureService.manufactureCancel(billNo, '不做了', HERE);
  expect([await listed(closed), stocks()]).toEqual([[billNo], [14_000, 40_575]]);
});

it('five more after the first five are made, too; when the first reply got lost, only if the clerk says so', async () => {
  const counter = demoHost();
  const { products } = await open('JG0001');
  // Unless told otherwise, this sends the products as they were first opened, even after the order
  // has changed.
  const makeFive = (of = products) =>
    ManufactureService.manufactureOrderUpdatePart('JG0001', HERE, made('5'), of ?? []);
  await counter.lose('korvex.retail.stock.manufactureorder.update.part/1.0.0');
  await expect(makeFive()).rejects.toThrow('网络');
  // The first five were booked although the app saw an error.
  expect(stocks()).toEqual([10_000, 41_475]);
  // Another server may keep a product open until all of it is made.
  const order = manufactureOrders.get(1);
  // Opened again by hand: booking has set the finish time, and a finished product would be
  // refused.
  Object.assign(order.products[0] ?? {}, { finishedAt: null });
  order.status = MANUFACTURE_STATUS.partFinished;
  const { products: left } = await open('JG0001');
  // The answer is chosen before the call that asks. Another five after a lost reply may be a
  // repeat, so the clerk must decide; declining books nothing.
  counter.press('取消');
  await expect(makeFive(left)).rejects.toThrow('未提交');
  expect(stocks()).toEqual([10_000, 41_475]);
  counter.press('仍要提交');
  await makeFive(left);
  // Confirmed, the next five are booked at the same rate: another 1025 of apples leave.
  expect(stocks()).toEqual([15_000, 40_450]);
  // The page that still shows the order as it was sends the first five again.
  await makeFive();
  expect(stocks()).toEqual([15_000, 40_450]);
});

it('a finished product is not made again while its order goes on', async () => {
  demoHost();
  const finish = async () => {
    // The order is read anew each time, so the second attempt knows of the first and is no mere
    // repeat of it.
    const { products } = await open('JG0003');
    return ManufactureService.manufactureOrderUpdatePart('JG0003', HERE, made('8'), products ?? []);
  };
  await finish();
  const then = stocks();
  // The app puts the product's name before the message that the server gives for its SKU.
  await expect(finish()).rejects.toThrow('水果拼盘：已加工完成');
  expect(stocks()).toEqual(then);
});

it('a group brings the products that have a word in their names', async () => {
  demoHost();
  const found = await ManufactureService.searchManufacturGroupsDetail(1, '拼盘');
  expect(found.map(({ toGoodsSpuModel }) => toGoodsSpuModel)).toMatchObject([
    { name: '水果拼盘', skus: [{ skuId: platter().id }] },
  ]);
});
